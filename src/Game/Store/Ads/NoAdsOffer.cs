/*
 * Delivers the purchase of the no-ads status and shows the offer on its shelf.
 * PurchaseShopNoAdsOfferRule grants the status, or delivers a gold pack to a player who already
 * has it. NoAdsOfferItemView redraws itself from NoAdsService on each status change, bonus request
 * and passing second. Its card opens the explaining window, its price button buys, and its gold
 * button requests the daily bonus.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Store.Purchases;
using Korvalith.Game.Store.Shop;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Texts;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Ads;

/// <summary>Sells the game free of ads. Who has it and pays again, as late payments can make happen, gets gold for his money.</summary>
public sealed class PurchaseShopNoAdsOfferRule(
    ShopCounter counter, NoAdsService noAds, IViewController views, StoreItemSettingsRegistry shop, PurchaseShopHardCoinsRule gold)
    : BasePurchaseShopRule(counter)
{
    public override StoreTypes StoreType => StoreTypes.NoAdsOffer;

    protected override bool IsOneOfAKind => true;

    /// <summary>
    /// Only builds the function; the status is read when that runs, so it is the one at delivery
    /// that counts.
    /// </summary>
    protected override Func<string>? PayloadAction(StoreItemSettings item) => () =>
    {
        // Tested from left to right, and all three must hold. If the player has the status but no
        // pack fits or its delivery fails, the code below grants the status again, which clears
        // the cooldowns and makes each bonus due at once.
        if (noAds.HasNoAdsStatus.CurrentValue && FindGoldWorth(item) is { } pack && gold.TryDeliver(pack.Id))
        {
            return item.ItemId;
        }

        Signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_DONATE));
        noAds.GrantNoAdsStatus();
        Signals.Fire(new AnalyticsSignals.SendEventRequest(new NoAdsPurchaseEvent()));
        views.HideView<NoAdsOfferWindowPresenter>();
        views.ShowView<AfterNoAdsWindowPresenter>();
        return item.ItemId;
    };

    /// <summary>
    /// Finds the cheapest gold pack that costs no less than the offer. With an offer at 5 and packs
    /// at 2, 6 and 10 it is the one at 6; if all cost less, the result is null.
    /// </summary>
    private StoreItemSettings? FindGoldWorth(StoreItemSettings item) => shop.GetItems()
        .Where(pack => pack.StoreType == StoreTypes.HardCoins && pack.PurchasePrice >= item.PurchasePrice).MinBy(pack => pack.PurchasePrice);
}

/// <summary>The same offer on its shelf. A tap beside the price explains it; whoever has it finds his daily gold here.</summary>
public sealed class NoAdsOfferItemView : BaseShopItemView
{
    private readonly ShowViewButtonCommand _explain = new(nameof(NoAdsOfferWindowPresenter));
    private readonly ApplyCurrencyNoAdsBonusButtonCommand _takeGold = new();
    /// <summary>
    /// Written by UpdateView and read by the time view that Initialize binds to it.
    /// </summary>
    private readonly ReactiveProperty<float> _untilGold = new();
    private NoAdsService _noAds = null!;
    private ButtonWithPriceView _price = null!;
    private Node _owned = null!;
    private Node _waiting = null!;
    private TimeView _time = null!;

    protected override AbstractButtonCommand CardCommand => _explain;

    [Inject]
    public void Construct(NoAdsService noAds, SignalBus signals)
    {
        _noAds = noAds;
        // The status changes what is shown, the request ends the due state, and the seconds move
        // the countdown. The status emits while subscribing, so UpdateView runs within Construct
        // and needs the nodes from Template by then.
        Life.Add(Observable.Merge(
            noAds.HasNoAdsStatus.AsUnitObservable(),
            signals.GetStream<NoAdsSignals.ApplyCurrencyNoAdsBonusRequest>().AsUnitObservable(),
            signals.GetStream<GameSignals.SecondPassed>().AsUnitObservable()).Subscribe(_ => UpdateView()));
    }

    public override void Initialize(StoreTypes storeType, StoreItemSettings item)
    {
        base.Initialize(storeType, item);
        _price.BindToPrice(item.PurchaseCurrencyText, item.PurchasePrice);
        _time.Bind(_untilGold);
        // Template gives the button the picture of hard currency; the settings decide which
        // currency it really pays. The button needs a child named Icon for this.
        _takeGold.Node.Find("Icon")!.Need<Image>().Sprite = ViewConfig.GetImageForCurrency(_noAds.NoAdsCurrencyBonusType);
    }

    protected override string TitleKey(StoreItemSettings item) => "noAdsTitle";

    public override void UpdateView()
    {
        // A due bonus implies the status, so just one of three shows at the bottom right: the
        // price without the status, the gold button when the bonus is due, or the countdown while
        // it isn't.
        var (isOwned, isDue) = (_noAds.HasNoAdsStatus.CurrentValue, _noAds.IsEligibleNoAdsCurrencyBonus());
        _price.Node.SetActive(!isOwned);
        _owned.SetActive(isOwned);
        _takeGold.Node.SetActive(isDue);
        _waiting.SetActive(isOwned && !isDue);
        _untilGold.Value = _noAds.GetNoAdsCurrencyBonusCooldown();
    }

    protected override Sprite? FindIcon(StoreItemSettings item) => Art.Find("ui/no_ads");

    [Template]
    private static Node Template()
    {
        // Created first, because the nodes below are stored in its fields and its commands are
        // attached to the buttons.
        var view = new NoAdsOfferItemView();
        return view.Banner(
            Kit.Text(TextLook.Name.Left.Sized(36), "noAdsText", wrap: true).Fill(366, 150, 40, 96),
            Kit.PriceButton(ButtonLook.Lime, out view._price, view.PurchaseItemButtonCommand).BottomRight(36, 24),
            Kit.Text(TextLook.Heading.Left.In(Palette.Lime), "noAdsOwned").Sized(330, 80).BottomLeft(366, 36).Out(out view._owned),
            Kit.Button(ButtonLook.Teal, "takeReward", "currency/Hard").Sized(340, 116).BottomRight(36, 24).With(view._takeGold),
            Kit.TimeTag(out view._time).BottomRight(36, 38).Out(out view._waiting));
    }
}
