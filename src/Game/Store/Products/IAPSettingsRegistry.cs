using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Registries;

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

/// <summary>Every shop item that costs real money is a product; the local store knows it by the item's id until an environment brings its own.</summary>
public sealed class IAPSettingsRegistry(StoreItemSettings[] shop) : EnvironmentRegistryListBase<SKUDataRegistry, IAPSettings>(
    [.. shop.Where(item => item.PurchaseCurrencyType == CurrencyType.Real).Select(item => new IAPSettings { Id = item.Id, Name = item.Title, SKU = item.Id, PayloadId = item.Id })])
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
}
