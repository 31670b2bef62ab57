/*
 * Shows the offer window with either a buy button at its price or a note that the player owns the
 * status. Template builds both, and Show picks one each time the window opens, after reading the
 * status and the store's row. The window grants nothing itself: it only binds the purchase command
 * to the item.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Ads;

/// <summary>Says what the game free of ads brings, and sells it.</summary>
public sealed class NoAdsOfferWindowPresenter : AnimatedPopUpView
{
    private readonly PurchaseItemButtonCommand _buy = new();
    private StoreService _store = null!;
    private NoAdsService _noAds = null!;
    private RealPriceButton _price = null!;
    private Node _owned = null!;

    [Inject]
    public void Construct(StoreService store, NoAdsService noAds) => (_store, _noAds) = (store, noAds);

    public override void Show()
    {
        var isOwned = _noAds.HasNoAdsStatus.CurrentValue;
        // Looked up at each opening, so price and id are those the store holds at that time. The
        // first row of this type counts.
        if (_store.StoreItemSettingses.FirstOrDefault(row => row.StoreType == StoreTypes.NoAdsOffer) is { } offer)
        {
            _price.Bind(offer.PurchaseCurrencyText, offer.PurchasePrice);
            _buy.Bind(StoreTypes.NoAdsOffer, offer.Id);
        }

        // Set before the base class shows the window, so it doesn't open with the wrong one of the
        // two.
        _buy.Node.SetActive(!isOwned);
        _owned.SetActive(isOwned);
        base.Show();
    }

    [Template]
    private static Node Template()
    {
        var view = new NoAdsOfferWindowPresenter();
        // The turning rays are 1100 high in a panel of 430, so ClipRect cuts them off at its edge.
        // The buy button and the owned note both lie at the bottom, as they are never visible
        // together.
        return Kit.PopUp(Kit.WindowFrame(
            "noAdsTitle",
            Kit.Panel(Surface.InsetDark).AcrossTop(430).With(new ClipRect()).Holding(
                Kit.Picture("ui/rays", Palette.Gold.WithAlpha(0.35f)).Sized(1100, 1100).Center().With(new TurningView()),
                Kit.Icon("ui/no_ads", 300).Center()),
            Kit.Text(TextLook.Body.Sized(42), "noAdsText", wrap: true).AcrossTop(270, 460, 10),
            Kit.Button(ButtonLook.Lime, Kit.MoneyTag(TextLook.Button, out var price).Fill(20, 26, 20, 14)).Sized(480, 144).Bottom()
                .With(view._buy, view._price = new RealPriceButton(price)),
            Kit.Text(TextLook.Heading.In(Palette.Lime), "noAdsOwned").AcrossBottom(100, 20).Out(out view._owned)).Sized(960, 1170)).With(view);
    }
}
