using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Store.Products;
using Korvalith.Game.Store.Slots;

namespace Korvalith.Game.Store.Purchases;

/// <summary>What every rule that sells something of the shop works with.</summary>
public sealed class ShopCounter(
    SignalBus signals, StoreItemSettingsRegistry items, StoreService store, IAPSettingsRegistry products, RandomGroupStoreSlotInventory offers)
{
    public SignalBus Signals { get; } = signals;

    public StoreService Store { get; } = store;

    public StoreItemSettings? FindItem(string? id) => items.GetById(id);

    /// <summary>Names what the row's product buys. A special offer is a different product whenever its slot changes.</summary>
    public string GetIapSku(StoreItemSettings item) =>
        item.StoreType == StoreTypes.SpecialOffer ? offers.GetModelById(item.ItemId)?.GroupId ?? "" : item.Id;

    public IAPSettings? FindProduct(StoreItemSettings item) => FindProduct(GetIapSku(item));

    public IAPSettings? FindProduct(string payloadId) => products.FindByPayload(payloadId);

    /// <summary>Real money buys the product in the platform's store; everything else is known by what the row sells.</summary>
    /// <returns>Nothing for a row without a product.</returns>
    public string? GetItemId(StoreItemSettings item) =>
        item.PurchaseCurrencyType == CurrencyType.Real ? FindProduct(item)?.SKU : item.ItemId;
}
