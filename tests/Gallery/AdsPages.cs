/*
 * Gallery pages show the no-ads offer, the thanks after buying it and the shop card of an owner.
 * The first two start from the shop page and open a window over it through the view controller,
 * while the card is spawned from the pool onto a bare shelf.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

internal sealed class NoAdsOfferPage : IGalleryPage
{
    public string Name => "no-ads-offer";

    public void Build(Stage stage)
    {
        var views = ShopPage.Show(stage).Resolve<IViewController>();
        // Half a second passes before the offer opens over the shop.
        Engine.Motion.Tweens.Delayed(0.5f, views.ShowView<NoAdsOfferWindowPresenter>);
    }
}

internal sealed class AfterNoAdsPage : IGalleryPage
{
    public string Name => "no-ads-thanks";

    public void Build(Stage stage) => ShopPage.Show(stage).Resolve<IViewController>().ShowView<AfterNoAdsWindowPresenter>();
}

/// <summary>The card of somebody who has it, with the gold of the day.</summary>
internal sealed class NoAdsShelfPage : IGalleryPage
{
    public string Name => "no-ads-shelf";

    public void Build(Stage stage)
    {
        var shelf = new Node("Shelf").Sized(1077, 400).Center();
        var game = KitStage.Show(stage, shelf);
        // The status is granted before the card is initialized, so the card is set up for an
        // owner.
        game.Resolve<NoAdsService>().GrantNoAdsStatus();
        var card = game.Resolve<GeneralPool>().Spawn<NoAdsOfferItemView>(shelf, StoreTypes.NoAdsOffer);
        card.Node.Fill();
        card.Initialize(StoreTypes.NoAdsOffer, game.Resolve<StoreItemSettingsRegistry>().GetItems().First(item => item.StoreType == StoreTypes.NoAdsOffer));
    }
}
