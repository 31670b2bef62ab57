/*
 * Turns a shop row into a grant that credits a currency, reports the change to analytics and then
 * celebrates it. BasePurchaseCurrencyRule fixes that order in PayloadAction, while the departments
 * supply the gain, the event name and the celebration. Serve or TryDeliver of the base rule
 * fetches the grant and Deliver runs it, so building a grant credits nothing yet.
 */
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Purchases;

/// <summary>Sells packs of a currency, and celebrates them.</summary>
public abstract class BasePurchaseCurrencyRule(ShopCounter counter, CurrencyService currencies) : BasePurchaseShopRule(counter)
{
    /// <summary>What analytics calls the purchase.</summary>
    protected abstract string SourceEvent { get; }

    protected override Func<string>? PayloadAction(StoreItemSettings item)
    {
        // An item id that gives Nope yields no grant, so Serve logs an error and TryDeliver
        // answers false.
        var type = item.ItemId.ToEnum(CurrencyType.Nope);
        return type == CurrencyType.Nope ? null : () =>
        {
            // Both values are taken before anything changes. With 100 owned and a gain of 50, the
            // event below reports 100 and 150. The gain must also precede Celebrate, which for
            // hard coins sets the flag that GetGain reads.
            var (old, gain) = (currencies.GetCurrency(type), GetGain(item));
            currencies.AddBufferCurrency(type, gain);
            Signals.Fire(new AnalyticsSignals.SendEventRequest(
                new ChangedCurrencyEvent(type, old.ToString(), (old + gain).ToString(), SourceEvent)));
            Celebrate(item, type, gain);
            return item.ItemId;
        };
    }

    protected abstract Currency GetGain(StoreItemSettings item);

    protected abstract void Celebrate(StoreItemSettings item, CurrencyType type, Currency gain);
}

/// <summary>The first purchase of each pack gives twice as much.</summary>
public sealed class PurchaseShopHardCoinsRule(ShopCounter counter, CurrencyService currencies, IViewController views)
    : BasePurchaseCurrencyRule(counter, currencies)
{
    public override StoreTypes StoreType => StoreTypes.HardCoins;

    protected override string SourceEvent => nameof(InAppPurchaseEvent);

    /// <summary>
    /// The row's own id, not the currency, decides whether this is a first purchase, so each pack
    /// has its own bonus.
    /// </summary>
    protected override Currency GetGain(StoreItemSettings item) =>
        GameDataHelper.CalculateHardCoinsAmount(item.Amount, Store.IsPurchasedOnceById(item.Id));

    protected override void Celebrate(StoreItemSettings item, CurrencyType type, Currency gain)
    {
        Signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_DONATE));
        views.ShowView<AfterPurchaseWindowPresenter, AfterPurchaseWindowPresenter.Data>(new(type, gain, SourceType.LocalShop));
        // Set before the views are told to update, so a card that reads the flag then finds the
        // pack already bought.
        Store.SetPurchasedOnce(item.Id);
        Signals.Fire<SignalsToView.UpdateShopItemsView>();
    }
}

/// <summary>Cash keeps pace with the songs.</summary>
public sealed class PurchaseShopSpecialCoinsRule(ShopCounter counter, CurrencyService currencies, IViewController views, SongService songs)
    : BasePurchaseCurrencyRule(counter, currencies)
{
    public override StoreTypes StoreType => StoreTypes.SpecialCoins;

    protected override string SourceEvent => nameof(GamePurchaseEvent);

    /// <summary>
    /// The income of the last song is read when the grant runs, and the row's amount scales it.
    /// </summary>
    protected override Currency GetGain(StoreItemSettings item) => GameDataHelper.CalculateCashByConcert(songs.LastSongIncome, item.Amount);

    protected override void Celebrate(StoreItemSettings item, CurrencyType type, Currency gain)
    {
        Signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_DONATE));
        views.ShowView<AfterPurchaseWindowPresenter, AfterPurchaseWindowPresenter.Data>(new(type, gain, SourceType.LocalShop));
    }
}

/// <summary>Sells what the events of the season are played with.</summary>
public sealed class PurchaseIGECurrencyRule(ShopCounter counter, CurrencyService currencies, IViewController views)
    : BasePurchaseCurrencyRule(counter, currencies)
{
    public override StoreTypes StoreType => StoreTypes.InGameEventCurrency;

    protected override string SourceEvent => nameof(InAppPurchaseEvent);

    /// <summary>
    /// The row's amount is the gain as it stands, with no bonus and no song income.
    /// </summary>
    protected override Currency GetGain(StoreItemSettings item) => new(item.Amount);

    protected override void Celebrate(StoreItemSettings item, CurrencyType type, Currency gain)
    {
        views.ShowView<AfterTicketsPurchaseWindowPresenter, AfterTicketsPurchaseWindowPresenter.Data>(
            new(type, gain, SourceType.LocalShop, item.Id));
        Signals.Fire<SignalsToView.UpdateShopItemsView>();
    }
}
