using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Purchases;
using Korvalith.Game.Store.Products;

namespace Korvalith.Game.Store.Purchases;

/// <summary>What every rule that sells something of the shop works with.</summary>
public sealed class ShopCounter(SignalBus signals, StoreItemSettings[] items, StoreService store, IAPSettingsRegistry products)
{
    public SignalBus Signals { get; } = signals;

    public StoreService Store { get; } = store;

    public StoreItemSettings? FindItem(string? id) => items.GetSettings(id);

    /// <summary>Real money buys the product in the platform's store; everything else is known by what the row sells.</summary>
    /// <returns>Nothing for a row without a product.</returns>
    public string? GetItemId(StoreItemSettings item) =>
        item.PurchaseCurrencyType == CurrencyType.Real ? products.FindByPayload(item.Id)?.SKU : item.ItemId;
}
