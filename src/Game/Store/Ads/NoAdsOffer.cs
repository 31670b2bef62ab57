using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Store.Purchases;
using Korvalith.Game.Store.Shop;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Ads;

/// <summary>Sells the game free of ads.</summary>
public sealed class PurchaseShopNoAdsOfferRule(ShopCounter counter, NoAdsService noAds, IViewController views) : BasePurchaseShopRule(counter)
{
    public override StoreTypes StoreType => StoreTypes.NoAdsOffer;

    protected override Func<string>? PayloadAction(StoreItemSettings item) => () =>
    {
        Signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_DONATE));
        noAds.GrantNoAdsStatus();
        Signals.Fire(new AnalyticsSignals.SendEventRequest(new NoAdsPurchaseEvent()));
        views.HideView<NoAdsOfferWindowPresenter>();
        return item.ItemId;
    };
}

/// <summary>The same offer on its shelf. A tap beside the price explains it.</summary>
public sealed class NoAdsOfferItemView : BaseShopItemView
{
    private readonly ShowViewButtonCommand _explain = new(nameof(NoAdsOfferWindowPresenter));
    private ButtonWithPriceView _price = null!;
    private Node _owned = null!;

    protected override AbstractButtonCommand CardCommand => _explain;

    [Inject]
    public void Construct(NoAdsService noAds) => Life.Add(noAds.HasNoAdsStatus.Subscribe(isOwned =>
    {
        _price.Node.SetActive(!isOwned);
        _owned.SetActive(isOwned);
    }));

    public override void Initialize(StoreTypes storeType, StoreItemSettings item)
    {
        base.Initialize(storeType, item);
        Title.Id = "noAdsTitle";
        _price.BindToPrice(item.PurchaseCurrencyText, item.PurchasePrice);
    }

    protected override Sprite? FindIcon(StoreItemSettings item) => Art.Find("ui/no_ads");

    [Template]
    private static Node Template()
    {
        var view = new NoAdsOfferItemView();
        return view.Banner(
            Kit.Text(TextLook.Name.Left.Sized(36), "noAdsText", wrap: true).Fill(366, 150, 40, 96),
            Kit.PriceButton(ButtonLook.Lime, out view._price, view.PurchaseItemButtonCommand).BottomRight(36, 24),
            Kit.Text(TextLook.Heading.In(Palette.Lime), "noAdsOwned").Sized(400, 80).BottomRight(36, 30).Out(out view._owned));
    }
}
