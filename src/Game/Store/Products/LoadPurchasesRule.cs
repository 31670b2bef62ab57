using Korvalith.Game.Data.Registries;
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Production.Purchases;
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

        PublishItems();
        PublishGameOffers();
        PublishCurrencyOffers();
    }

    private void PublishItems()
    {
        var wanted = items.GetItems().Where(item => settings.StoreItemIds.Contains(item.Id)).ToArray();
        StoreItemSettings[] published =
        [
            .. wanted.Where(item => item.PurchaseCurrencyType != CurrencyType.Real),
            .. wanted.Where(item => item.PurchaseCurrencyType == CurrencyType.Real && counter.FindProduct(item) is not null),
        ];
        var report = new List<string>();
        foreach (var item in published)
        {
            var product = FindInStore(counter.GetIapSku(item));
            item.PurchasePrice = (double?)product?.Price ?? item.PurchasePrice;
            item.PurchaseCurrencyText = product?.IsoCurrencyCode ?? "";
            report.Add(Tell(item.Id, item.PurchaseCurrencyText, item.PurchasePrice));
        }

        PriceSpecialOffers();
        Store.SetStoreItemSettings(published);
        Print("STORE ITEM", report);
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

    private void PublishGameOffers()
    {
        var wanted = gameOffers.GetItems().Where(offer => settings.GameOfferIds.Contains(offer.Id)).ToArray();
        GameOfferSettings[] published =
        [
            .. wanted.Where(offer => offer.PriceCurrencyType != CurrencyType.Real),
            .. wanted.Where(offer => offer.PriceCurrencyType == CurrencyType.Real && counter.FindProduct(offer.Id) is not null),
        ];
        var report = new List<string>();
        foreach (var offer in published)
        {
            var product = FindInStore(offer.Id);
            offer.Price = (double?)product?.Price ?? offer.Price;
            offer.PurchaseCurrencyText = product?.IsoCurrencyCode ?? "";
            report.Add(Tell(offer.Id, offer.PurchaseCurrencyText, offer.Price));
        }

        Store.SetGameOfferSettings(published);
        Print("GAME OFFER", report);
    }

    private void PublishCurrencyOffers()
    {
        var published = Array.FindAll(currencyOffers.GetItems(), offer => counter.FindProduct(offer.Id) is not null);
        var report = new List<string>();
        foreach (var offer in published)
        {
            var product = FindInStore(offer.Id);
            offer.PurchasePrice = (float?)product?.Price ?? offer.PurchasePrice;
            offer.CurrencyText = product?.IsoCurrencyCode ?? "";
            report.Add(Tell(offer.Id, offer.CurrencyText, offer.PurchasePrice));
        }

        Store.SetCurrencyOfferSettings(published);
        Print("CURRENCY OFFER", report);
    }

    private StoreProduct? FindInStore(string payloadId) =>
        counter.FindProduct(payloadId) is { } product ? platformStore.Products?.FirstOrDefault(inStore => inStore.Sku == product.SKU) : null;

    private static string Tell(string id, string currency, double price) => string.Create(CultureInfo.InvariantCulture, $"<{id}> = {currency}{price:0.##}");

    private static void Print(string what, List<string> report) => new Log().IAP($"{what} {string.Join(", ", report)}").PrintLog();
}
