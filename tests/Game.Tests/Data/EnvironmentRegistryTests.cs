/*
 * Checks how the registries for products, ad units and analytics merge a donor through
 * UpdateEnvironmentData, and what each merge writes to the log. xUnit creates the class anew for
 * each test, so every test records its own log and disposes it at the end.
 */
using Korvalith.Game.Analytics.Platforms;
using Korvalith.Game.Store.Ads.Units;
using Korvalith.Game.Store.Products;
using Korvalith.Game.Tests.Core;

namespace Korvalith.Game.Tests.Data;

/// <summary>A build takes the keys of its environment from a donor, and keeps what the donor lacks.</summary>
public sealed class EnvironmentRegistryTests : IDisposable
{
    private readonly RecordedLog _log = new();

    public void Dispose() => _log.Dispose();

    [Fact]
    public void ProductsTakeTheirStoreIds()
    {
        // The chest costs hard currency, so it appears neither among the items nor in the report.
        // gold1 has no counterpart in the donor: it keeps its own id as SKU and is logged as an
        // error.
        var products = new IAPSettingsRegistry([
            new() { Id = "gold1", PurchaseCurrencyType = CurrencyType.Real },
            new() { Id = "gold2", PurchaseCurrencyType = CurrencyType.Real },
            new() { Id = "chest", PurchaseCurrencyType = CurrencyType.Hard }], [], [], []);
        products.UpdateEnvironmentData(new SKUDataRegistry(new SKUData { Id = "gold2", SKU = "com.test.gold2" }));
        Assert.Equal(["gold1", "com.test.gold2"], products.GetItems().Select(product => product.SKU));
        Assert.Contains("[Error]gold1 sku loading was FAILED\ngold2 sku was SUCCESSFULLY loaded", _log.Lines.Single());
    }

    [Fact]
    public void AdUnitsAreReplacedOnlyByThoseOfTheirPlatform()
    {
        var units = new MediationRegistry();
        // A donor without ad units still hands over its environment name, while the unit "local"
        // stays.
        units.UpdateEnvironmentData(new MediationPlatformDataRegistry("TEST"));
        Assert.Equal(("TEST", "local"), (units.Environment, units.GetItems().Single().Id));
        units.UpdateEnvironmentData(new MediationPlatformDataRegistry("PROD", new MediationInfo { AdUnits = [new AdUnitData { AndroidId = "u1" }] }));
        Assert.NotNull(units.GetById("u1"));
    }

    [Fact]
    public void AnalyticsKeysStayOutOfTheLog()
    {
        var services = new AnalyticsRegistry();
        services.UpdateEnvironmentData(new AnalyticsPlatformDataRegistry("PROD", new AnalyticsPlatformData { Platform = AnalyticsPlatform.Flurry, AndroidSDKKey = "secret" }));
        // A platform the donor doesn't list yields null instead of an exception.
        Assert.Equal(("secret", null), (services.SDKKey(AnalyticsPlatform.Flurry), services.SDKKey(AnalyticsPlatform.Singular)));
        Assert.DoesNotContain(_log.Lines, line => line.Contains("secret"));
    }
}
