/*
 * Drives STEventService from outside: signals and the second tick tell it when to fetch the
 * contests, read the board and send kept discs. Initialize hooks up the triggers, and SecondPassed
 * moves the clock and counts towards the next requests. TryShowWindow greets the player when there
 * is news. The two collect methods check a request against the service's present state, mark the
 * reward as collected, then ask for payment and a save.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.ShortTerm;

/// <summary>Keeps the challenge up to date, shows it once in each run of the game, and pays what it rewards.</summary>
public sealed class STEventRule(
    STEventService service, SignalBus signals, IViewController views, GameScreenManager screens, PlayerAttention attention, TimeService time,
    AuthenticationService authentication)
    : BaseGameSecondTickRule, IDisposable
{
    private const int UPDATE_EVENTS_LIST_TIMEOUT = 10;
    private const int UPDATE_LEADERBOARD_TIMEOUT = 20;

    /// <summary>
    /// Both counters go on while the player can't take part yet, so the requests may be due on the
    /// first tick after he can.
    /// </summary>
    private int _secondsPassedSinceLastEventsUpdate;
    private int _secondsPassedSinceLastLeaderboardUpdate;
    private bool _asksForTime;
    private IDisposable? _greeting;
    private IDisposable? _returns;
    private IDisposable? _signIns;

    public override void Initialize()
    {
        signals.Subscribe<GameSignals.GameOnSignal>(() =>
        {
            // The field keeps its value after disposal, so a repeated GameOnSignal doesn't set up
            // a second greeting.
            _greeting ??= attention.WhenFree(TryShowWindow);
            // A sign-in that had run out got no list.
            _signIns ??= authentication.AuthenticationResultObservable.Where(isSignedIn => isSignedIn).Subscribe(_ => service.UpdateEventsListData());
            service.UpdateEventsListData();
        });

        // The next contest may have begun meanwhile, and what the player does first counts in it.
        _returns = time.Returned.Subscribe(_ => service.UpdateEventsListData());

        // Whoever has found it by himself has seen it.
        signals.Subscribe<ViewSignals.Shown>(shown =>
        {
            if (shown.IsEqual<STEventWindowPresenter>())
            {
                _greeting?.Dispose();
            }
        });
        signals.Subscribe<STEventSignals.CollectMilestoneReward>(request => CollectMilestoneReward(request.MilestoneId ?? ""));
        signals.Subscribe<STEventSignals.CollectRankingReward>(request => CollectRankingReward(request.RankingId ?? ""));
    }

    public void Dispose()
    {
        _greeting?.Dispose();
        _returns?.Dispose();
        _signIns?.Dispose();
    }

    public override void SecondPassed()
    {
        // Comes before the check below, so that the phase and its countdowns move on even for a
        // player who can't take part.
        service.UpdateEventTime();
        _secondsPassedSinceLastEventsUpdate++;
        _secondsPassedSinceLastLeaderboardUpdate++;
        if (!service.CanParticipateInEvent)
        {
            return;
        }

        // With a limit of 10 the request goes out on the 11th tick. The flag holds back further
        // ones until the answer, which also restarts the count.
        if (_secondsPassedSinceLastEventsUpdate > UPDATE_EVENTS_LIST_TIMEOUT && !_asksForTime)
        {
            _asksForTime = true;
            signals.Fire(new TimeSignals.ForceUpdateRealTimeRequest(() =>
            {
                // The list is fetched after the clock is renewed, because the service picks the
                // running contest by comparing its dates with that clock.
                _asksForTime = false;
                _secondsPassedSinceLastEventsUpdate = 0;
                service.UpdateEventsListData();
            }));
        }

        if (_secondsPassedSinceLastLeaderboardUpdate > UPDATE_LEADERBOARD_TIMEOUT)
        {
            // The service ignores the call while a read is under way or no event is current. The
            // callback doesn't run then, the counter stays over the limit, and the next tick tries
            // again.
            service.UpdateLeaderboardScoreData(() =>
            {
                _secondsPassedSinceLastLeaderboardUpdate = 0;
                service.SendKeptDiscs();
            });
        }
    }

    private bool TryShowWindow()
    {
        // Of a contest that is over only the prizes are news.
        var isNews = service.IsEventActivePhase || service.AwaitForCollectionRankingReward.CurrentValue || service.AwaitForCollectionMilestoneReward.CurrentValue;
        // The result tells the caller whether the window was opened.
        if (service.CurrentEvent is null || !service.CanParticipateInEvent || !isNews || screens.ActiveScreenType != ScreenType.Studio)
        {
            return false;
        }

        views.ShowView<STEventWindowPresenter>();
        return true;
    }

    private void CollectMilestoneReward(string milestoneId)
    {
        // Comparing with false refuses two cases at once: true for a reward already collected, and
        // null for no current event.
        if (!service.CanParticipateInEvent || service.CurrentEvent?.IsMilestoneRewardCollected(milestoneId) != false || !service.IsMilestoneAchieved(milestoneId))
        {
            return;
        }

        var rewards = service.GetMilestoneRewards(milestoneId);
        // Leaves before anything is marked, so a milestone without a known reward isn't used up
        // for nothing.
        if (rewards.Count == 0)
        {
            return;
        }

        // Marked before it is paid: a second request for the same milestone then fails the check
        // above.
        service.CollectMilestoneReward(milestoneId);

        // A chest shows itself what is in it. The card shows what the player had, and counts the reward into it.
        rewards.Where(reward => reward.RewardType != RewardTypes.Lootbox).Take(1).ToList().ForEach(signals.RunEffectSingleReward);
        signals.Fire(new RewardSignals.ApplyRewardRequest([.. rewards], SourceType.GameEvent));
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }

    private void CollectRankingReward(string rankingId)
    {
        // Checked anew here, since the place may have changed after the button was drawn: the
        // phase must be over, the prize open, and the band still the player's own.
        if (!service.CanParticipateInEvent || service.CurrentEvent is not { IsRankRewardCollected: false } || service.IsEventActivePhase
            || service.GetCurrentRankingId() != rankingId || service.GetRankingReward(rankingId) is not { } reward)
        {
            return;
        }

        service.CollectRankingReward(rankingId);
        signals.Fire(new RewardSignals.ApplyRewardRequest([reward], SourceType.GameEvent));
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }
}
