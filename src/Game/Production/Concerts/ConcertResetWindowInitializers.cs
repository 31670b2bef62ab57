/*
 * Prepares the second-chance window in one of two ways, with or without a video ad. The factory
 * picks the initializer for the given ads behaviour, and its Setup sets the text and binds what
 * the button leads to: ConcertService begins the time limit anew, then the window is hidden.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Concerts;

public sealed class ConcertResetWindowPresenterInitializerFactory(IContainer container)
    : AdsBehaviourFactory<IAdsViewInitializer<ConcertResetAdWindowPresenter>, AdsConcertResetWindowPresenterInitializer, NoAdsConcertResetWindowPresenterInitializer>(container);

public sealed class AdsConcertResetWindowPresenterInitializer(ConcertService concerts, IViewController views) : IAdsViewInitializer<ConcertResetAdWindowPresenter>
{
    public AdsBehaviourType AdsBehaviourType => AdsBehaviourType.Ads;

    public void Setup(ConcertResetAdWindowPresenter view)
    {
        view.ManagerText.Id = LocalizationConstants.Ads.EXTEND_CONCERT_ADS;
        view.AdSignalButton.Bind(AdType.ExtendConcertTimeVideo, () =>
        {
            // The concert may have ended during the ad, and its offer with it.
            if (views.IsViewShowing(typeof(ConcertResetAdWindowPresenter)))
            {
                // Comes before hiding, so that whoever reacts to the closing finds the time limit
                // already begun anew.
                concerts.ResetTimer();
                views.HideView(view);
            }
        });
    }
}

public sealed class NoAdsConcertResetWindowPresenterInitializer(ConcertService concerts, IViewController views, NoAdsService noAds)
    : IAdsViewInitializer<ConcertResetAdWindowPresenter>
{
    public AdsBehaviourType AdsBehaviourType => AdsBehaviourType.NoAds;

    public void Setup(ConcertResetAdWindowPresenter view)
    {
        view.ManagerText.Id = LocalizationConstants.Ads.EXTEND_CONCERT_NO_ADS;
        view.AdSignalButton.Bind(AdType.ExtendConcertTimeVideo, () =>
        {
            concerts.ResetTimer();
            // Kept by NoAdsService for this ad type, apart from the cooldown that ResetTimer sets
            // inside ConcertService.
            noAds.RestartAdsBonusCooldown(AdType.ExtendConcertTimeVideo);
            views.HideView(view);
        });
    }
}
