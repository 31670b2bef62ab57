/*
 * Listens to the purchase and ad counters from Initialize until Dispose and turns three milestones
 * into analytics events. Each goes through SendOnce, which asks the analytic service whether the
 * event type was recorded before and, if not, records it and fires a SendEventRequest on the
 * signal bus.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Statistics;
using R3;

namespace Korvalith.Game.Analytics;

/// <summary>Reports a player's first purchase for real money, and the tenth and twentieth ad of the first day, each once.</summary>
public sealed class AnalyticsRule(StatisticService statistics, TimeService time, SignalBus signals, AnalyticService analytics) : IGameRule, IInitializable, IDisposable
{
    /// <summary>
    /// Seconds of game time, the limit itself included: an ad at 86,398 counts and one at 86,399
    /// doesn't.
    /// </summary>
    private const long FirstDayEnd = 86_398;

    private readonly CompositeDisposable _life = [];

    public void Initialize()
    {
        _life.Add(statistics.InAppPurchasesDone.Where(count => count == 1).Subscribe(_ => SendOnce<FirstInAppPurchaseEvent>()));
        _life.Add(statistics.AdsWatched.Where(_ => time.GameNowTotalSeconds <= FirstDayEnd).Subscribe(OnAdsWatched));
    }

    public void Dispose() => _life.Dispose();

    private void OnAdsWatched(int count)
    {
        switch (count)
        {
            case 10:
                SendOnce<RewardAds10WatchedInFirstDayEvent>();
                break;
            case 20:
                SendOnce<RewardAds20WatchedInFirstDayEvent>();
                break;
        }
    }

    private void SendOnce<T>()
        where T : GameEvent, new()
    {
        if (!analytics.HasUniqueEvent<T>())
        {
            // Recorded before the signal is fired, so a count that repeats during the firing finds
            // the event already there.
            analytics.AddUniqueEvent<T>();
            signals.Fire(new AnalyticsSignals.SendEventRequest(new T()));
        }
    }
}
