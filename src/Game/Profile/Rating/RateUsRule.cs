/*
 * Opens the rating window after the first prestige and leads on from the player's answer.
 * Initialize subscribes to the signals; a prestige reset arms a watch on concert updates, and
 * Check ends that watch once it asks. A submitted rating opens the high or the low window, and the
 * signal for a high rating opens the market page.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile.Rating;

/// <summary>Asks for a rating once: in the second label, when the player has come further than in the first.</summary>
public sealed class RateUsRule(
    SignalBus signals, IViewController views, PlayerAttention attention, IDevice device, GameConfig config, ConcertService concerts, PrestigeService prestige)
    : IGameRule, IInitializable
{
    private const int MAX_CONCERTS_PASSED = 11;

    /// <summary>By index, so the fourth star.</summary>
    private const int LowestHighRating = 3;

    private int _targetConcert = int.MinValue;

    public void Initialize()
    {
        signals.Subscribe<RateUsSignals.HandleHighRatingSubmit>(() => device.OpenUrl(config.MarketUrl));
        signals.Subscribe<PrestigeSignals.PrestigeResetRequest>(Arm);
        signals.Subscribe<RateUsSignals.InternalRateSubmitted>(answer =>
        {
            if (answer.Rating >= LowestHighRating)
            {
                views.ShowView<RateUsHighRateWindowPresenter>();
            }
            else
            {
                views.ShowView<RateUsLowRateWindowPresenter>();
            }
        });
    }

    private void Arm()
    {
        // Any other count arms nothing, so later prestiges don't bring the question back.
        if (prestige.TotalPrestigeTimes.CurrentValue == 1)
        {
            _targetConcert = concerts.MaxCompletedConcertNumber + 1;
            signals.Subscribe<ConcertSignals.ConcertUpdated>(Check);
        }
    }

    private void Check()
    {
        // With 7 as the highest completed concert the target is 8, and the question comes at level
        // 8. With 15 the target would be 16, but level 11 triggers it first.
        if (concerts.ConcertLevel >= MAX_CONCERTS_PASSED || concerts.ConcertLevel == _targetConcert)
        {
            // Ends the watch before asking, so further updates can't request the window again.
            signals.Unsubscribe<ConcertSignals.ConcertUpdated>(Check);
            attention.WhenFree(views.ShowView<RateUsWindowPresenter>, Errand.Offer);
        }
    }
}
