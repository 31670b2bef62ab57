/*
 * Takes one ad from request to outcome. The three public methods all end in Show, which pauses the
 * time, starts a time limit and asks the provider for the ad. Success, failure and the time limit
 * compete in IsFirstOutcome, where _playing decides which one counts, and GoOn then lets the game
 * continue. A request made while an ad is playing is dropped without a callback.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Effects;
using R3;

namespace Korvalith.Game.Store.Ads;

/// <summary>
/// Plays an ad, one at a time, and gives the reward if it was watched. The game's time stands still meanwhile, but never for longer
/// than any ad lasts.
/// </summary>
public sealed class ShowAdsBehaviour : IShowAdsBehaviour
{
    /// <summary>
    /// After this the ad counts as failed with TimedOut, and whatever the provider answers later is
    /// ignored.
    /// </summary>
    public static readonly TimeSpan LongestAd = TimeSpan.FromMinutes(2);

    private readonly SignalBus _signals;
    private readonly IAdsHandler _provider;
    private readonly StatisticService _statistics;
    private readonly LocalizationService _texts;
    /// <summary>
    /// Null while no ad plays; otherwise the time limit of the current ad, which also serves as its
    /// identity.
    /// </summary>
    private IDisposable? _playing;

    public ShowAdsBehaviour(SignalBus signals, IAdsHandler provider, StatisticService statistics, LocalizationService texts)
    {
        (_signals, _provider, _statistics, _texts) = (signals, provider, statistics, texts);
        provider.Init();
    }

    public AdsBehaviourType AdsBehaviourType => AdsBehaviourType.Ads;

    public void ShowRewardAds(AdType type, RewardItem reward) => ShowRewardActionAds(type, reward, null);

    /// <summary>
    /// There is no reward to apply here, so the watched ad is counted first and then the caller's
    /// action runs.
    /// </summary>
    public void ShowActionAds(AdType type, Action? onSuccess) => Show(type, reward: null, () =>
    {
        _statistics.IncreaseAdsWatched();
        onSuccess?.Invoke();
    });

    public void ShowRewardActionAds(AdType type, RewardItem reward, Action? onSuccess) => Show(type, reward, () => onSuccess?.Invoke());

    private void Show(AdType type, RewardItem? reward, Action onWatched)
    {
        if (_playing is not null)
        {
            return;
        }

        var start = ObservableSystem.DefaultTimeProvider.GetTimestamp();
        var limit = new SingleAssignmentDisposable();
        // Set before the first signal goes out, so a handler that asks for another ad in answer to
        // AdsStarted is turned away.
        _playing = limit;
        _signals.Fire<AdsSignals.AdsStarted>();
        _signals.Fire<TimeSignals.PauseTimeRequest>();
        Report(new StartedWatchAdsEvent(_provider.ProviderId, type));
        // The limit runs before the provider is asked, because ShowAd can fail before it returns,
        // and that failure must find a timer to stop.
        limit.Disposable = Observable.Timer(LongestAd).Subscribe(_ => Fail("TimedOut"));
        _provider.ShowAd(type, _ => Succeed(), (_, error) => Fail(error));

        void Succeed()
        {
            if (IsFirstOutcome(limit))
            {
                if (reward is not null)
                {
                    _signals.Fire(new RewardSignals.ApplyRewardRequest([reward], SourceType.Ads));
                }

                new Log().Ads(nameof(ShowAdsBehaviour)).Custom(": Ads watch success").PrintLog();
                GoOn();
                Report(new EndedWatchAdsEvent(_provider.ProviderId, type, SecondsSince(start)));
                // Runs last, when _playing is null and the time is released, so the action may
                // request the next ad.
                onWatched();
            }
        }

        void Fail(string error)
        {
            if (IsFirstOutcome(limit))
            {
                PlatformLog.Warning($"Ads failed! {error}");
                GoOn();
                Report(new ClosedWatchAdsEvent(_provider.ProviderId, type, SecondsSince(start)));
                if (reward is not null)
                {
                    Report(new RewardAdsErrorEvent(_provider.ProviderId, type, error));
                }

                // A player who skipped knows why there is no reward, so only other failures show a
                // message. The error event above is reported for both.
                if (error != IAdsHandler.Skipped)
                {
                    _signals.RunEffectAnswer(_texts.GetText("adFailed"), Vector3.Zero, FXLayer.PopUp);
                }
            }
        }
    }

    private bool IsFirstOutcome(IDisposable ad)
    {
        // If the limit fires after 120 seconds and the ad reports success at 130, _playing is null
        // or belongs to a newer ad, so the late answer gives no reward and doesn't release the
        // time twice.
        if (_playing != ad)
        {
            return false;
        }

        _playing = null;
        ad.Dispose();
        return true;
    }

    /// <summary>
    /// Reached only through the first outcome, so each pause request from Show is matched by one
    /// unpause.
    /// </summary>
    private void GoOn()
    {
        _signals.Fire<AdsSignals.AdsFinished>();
        _signals.Fire<TimeSignals.UnpauseTimeRequest>();
    }

    private static float SecondsSince(long start) => (float)ObservableSystem.DefaultTimeProvider.GetElapsedTime(start).TotalSeconds;

    private void Report(AdsEvent report) => _signals.Fire(new AnalyticsSignals.SendEventRequest(report));
}
