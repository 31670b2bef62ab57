using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Store.Products;

/// <summary>A product of the platform's store and what it buys in the game.</summary>
public sealed class IAPSettings : IRegistryData
{
    public string Id { get; init; } = "";

    public string Name { get; init; } = "";

    /// <summary>The product's id in the store.</summary>
    public string SKU { get; set; } = "";

    /// <summary>A shop item, a group of special offers, a game offer or a currency offer.</summary>
    public string PayloadId { get; init; } = "";

    /// <summary>The price as the store tells it.</summary>
    public float LocalPrice { get; set; }
}

public sealed class SKUData : IRegistryData
{
    public string Id { get; init; } = "";

    public string SKU { get; init; } = "";
}

/// <summary>The product ids of one environment.</summary>
public sealed class SKUDataRegistry(params SKUData[] items) : RegistryListBase<SKUData>(items);

/// <summary>
/// Everything that costs real money is a product. The local store knows it by the id of what it buys until an environment brings its own.
/// </summary>
public sealed class IAPSettingsRegistry(
    StoreItemSettings[] shop, StoreSlotSettings[] slots, GameOfferSettings[] offers, CurrencyOfferSettings[] packs)
    : EnvironmentRegistryListBase<SKUDataRegistry, IAPSettings>([.. Payloads(shop, slots, offers, packs).Distinct().Select(id => new IAPSettings { Id = id, Name = id, SKU = id, PayloadId = id })])
{
    /// <summary>The product that buys something in the game.</summary>
    public IAPSettings? FindByPayload(string payloadId) => Array.Find(RegistryItems, product => product.PayloadId == payloadId);

    public override void UpdateEnvironmentData(SKUDataRegistry donorDataRegistry)
    {
        var report = "";
        foreach (var product in RegistryItems)
        {
            var donor = donorDataRegistry.GetById(product.Id);
            product.SKU = donor?.SKU ?? product.SKU;
            report += donor is null ? $"[Error]{product.Id} sku loading was FAILED\n" : $"{product.Id} sku was SUCCESSFULLY loaded\n";
        }

        new Log().IAP(report).PrintLog();
    }

    private static IEnumerable<string> Payloads(
        StoreItemSettings[] shop, StoreSlotSettings[] slots, GameOfferSettings[] offers, CurrencyOfferSettings[] packs)
    {
        var real = Array.FindAll(shop, item => item.PurchaseCurrencyType == CurrencyType.Real);
        return
        [
            .. real.Where(item => item.StoreType != StoreTypes.SpecialOffer).Select(item => item.Id),
            .. real.Where(item => item.StoreType == StoreTypes.SpecialOffer).SelectMany(item => slots.GetSettings(item.ItemId)?.GroupIds ?? []),
            .. offers.Where(offer => offer.PriceCurrencyType == CurrencyType.Real).Select(offer => offer.Id),
            .. packs.Select(pack => pack.Id),
        ];
    }
}
