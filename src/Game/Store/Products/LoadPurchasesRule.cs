using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Purchases;
using R3;

namespace Korvalith.Game.Store.Products;

/// <summary>
/// Opens the shop: with the progress what the game's currencies buy, and once the platform's store is open also what costs real money,
/// at the prices of that store.
/// </summary>
public sealed class LoadPurchasesRule(
    SignalBus signals,
    ShopCounter counter,
    IIAPStoreService platformStore,
    CurrencyService currencies,
    StoreSettings settings,
    StoreItemSettingsRegistry items,
    StoreSlotSettingsRegistry slots,
    GameOfferSettingsRegistry gameOffers,
    CurrencyOfferSettingsRegistry currencyOffers) : IGameRule, IInitializable, IDisposable
{
    /// <summary>Buttons compare prices with the wallet, and what the player can pay outside the game is for the store to find out.</summary>
    private const int EnoughRealMoney = 99_999_999;

    private readonly CompositeDisposable _life = [];
    private bool _isPlatformOpen;

    private StoreService Store => counter.Store;

    public void Initialize()
    {
        _life.Add(signals.GetStream<ProgressSignals.LoadPlayerData>().Subscribe(_ => OnLoad()));
        _life.Add(signals.GetStream<ProgressSignals.GameDataLoaded>().Where(_ => Store.StoreItemSettingses.Count > 0).Subscribe(_ => ReloadShop()));
    }

    public void Dispose() => _life.Dispose();

    private void OnLoad()
    {
        currencies.SetWalletCurrency(CurrencyType.Real, new Currency(EnoughRealMoney));
        if (Store.StoreItemSettingses.Count == 0)
        {
            ReloadShop();
            _life.Add(platformStore.InitializeResultSubject.Subscribe(_ => { }, result =>
            {
                if (result.IsSuccess)
                {
                    _isPlatformOpen = true;
                    ReloadShop();
                }
            }));
        }
    }

    private void ReloadShop()
    {
        if (!_isPlatformOpen)
        {
            Store.SetStoreItemSettings(items.GetItems().Where(item => item.PurchaseCurrencyType != CurrencyType.Real));
            return;
        }

        PriceSpecialOffers();
        Store.SetStoreItemSettings(Price("STORE ITEM", items.GetItems().Where(item => settings.StoreItemIds.Contains(item.Id)), counter.GetIapSku));
        Store.SetGameOfferSettings(Price("GAME OFFER", gameOffers.GetItems().Where(offer => settings.GameOfferIds.Contains(offer.Id)), offer => offer.Id));
        Store.SetCurrencyOfferSettings(Price("CURRENCY OFFER", currencyOffers.GetItems(), pack => pack.Id));
    }

    /// <param name="what">Names them in the log.</param>
    /// <param name="wanted">What is for sale.</param>
    /// <param name="payloadIdOf">Names what the product buys.</param>
    /// <returns>What can be sold, at the prices of the platform's store. Real money buys only what is a product, and comes last.</returns>
    private T[] Price<T>(string what, IEnumerable<T> wanted, Func<T, string> payloadIdOf)
        where T : IPricedSettings
    {
        T[] sold =
        [
            .. wanted.Where(row => row.PriceType != CurrencyType.Real || counter.FindProduct(payloadIdOf(row)) is not null)
                .OrderBy(row => row.PriceType == CurrencyType.Real),
        ];
        var report = new List<string>();
        foreach (var row in sold)
        {
            var product = FindInStore(payloadIdOf(row));
            var currency = product?.IsoCurrencyCode ?? "";
            row.PriceAmount = (double?)product?.Price ?? row.PriceAmount;
            row.PriceText = currency;
            report.Add(string.Create(CultureInfo.InvariantCulture, $"<{row.Id}> = {currency}{row.PriceAmount:0.##}"));
        }

        new Log().IAP($"{what} {string.Join(", ", report)}").PrintLog();
        return sold;
    }

    // Their slots change what they offer, so every group needs its price beforehand.
    private void PriceSpecialOffers()
    {
        var groups = items.GetItems().Where(item => item.StoreType == StoreTypes.SpecialOffer)
            .SelectMany(item => slots.GetById(item.ItemId)?.GroupIds ?? []);
        foreach (var group in groups)
        {
            if (counter.FindProduct(group) is { } product && FindInStore(group) is { } inStore)
            {
                product.LocalPrice = (float)inStore.Price;
            }
        }
    }

    private StoreProduct? FindInStore(string payloadId) =>
        counter.FindProduct(payloadId) is { } product ? platformStore.Products?.FirstOrDefault(inStore => inStore.Sku == product.SKU) : null;
}
