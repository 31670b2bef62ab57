using Korvalith.Engine.Scene;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

internal sealed class NoAdsOfferPage : IGalleryPage
{
    public string Name => "no-ads-offer";

    public void Build(Stage stage)
    {
        var views = ShopPage.Show(stage).Resolve<IViewController>();
        Engine.Motion.Tweens.Delayed(0.5f, views.ShowView<NoAdsOfferWindowPresenter>);
    }
}
