/*
 * Finds the contest that runs now among the backend's boards and keeps its model, phase and
 * countdowns. ChooseEvent picks the board, prepares the model and hands it to SetCurrentEvent,
 * which switches the discs over, tells the listeners and starts a board read. Two references are
 * kept: CurrentEvent goes to null when offline, while _lastEvent lives on, so UpdateEventTime can
 * still move the phase. UpdateEventTime has to be called regularly, as nothing here ticks by
 * itself.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Leaderboard;
using R3;

namespace Korvalith.Game.Events.ShortTerm;

/// <summary>
/// The challenge of these days. Its boards come from the backend, one at a time; while its active phase lasts, discs count for the
/// player's place, and afterwards the places are rewarded until the board closes.
/// </summary>
public sealed partial class STEventService(
    SignalBus signals,
    INetworkDataService backend,
    STEventTables tables,
    STEventInventory inventory,
    TimeService time,
    ConcertService concerts,
    CurrencyService wallet,
    OfflineService offline,
    LeaderBoardService leaderBoard) : IGameService, IPlayerStateInitializer, IInitializable, IDisposable
{
    private readonly ReactiveProperty<bool> _isOnline = new();
    private readonly ReactiveProperty<bool> _isActivePhase = new();
    private readonly ReactiveProperty<long> _activePhaseTimeLeft = new();
    private readonly ReactiveProperty<long> _rewardPhaseTimeLeft = new();
    private readonly ReactiveProperty<bool> _awaitsRanking = new();
    private readonly ReactiveProperty<bool> _awaitsMilestone = new();
    private readonly Subject<Unit> _eventChanged = new();
    private readonly Subject<string> _rewardCollected = new();
    private readonly SerialDisposable _watches = new();
    /// <summary>
    /// Boards already reported, by their text, so that a list fetched again doesn't log the same
    /// one twice.
    /// </summary>
    private readonly HashSet<string> _unreadable = [];

    // Goes on while the backend is away, so that discs earned meanwhile count.
    private STEventModel? _lastEvent;

    /// <summary>
    /// Null when offline or when no contest runs; the board is read and written just for this one.
    /// </summary>
    public STEventModel? CurrentEvent { get; private set; }

    public ReadOnlyReactiveProperty<bool> IsEventOnlineObservable => _isOnline;

    public Observable<Unit> EventChangedUnitObservable => _eventChanged;

    /// <summary>The id of a milestone or band whose reward was just collected.</summary>
    public Observable<string> EventRewardCollected => _rewardCollected;

    /// <summary>Seconds in which discs count.</summary>
    public ReadOnlyReactiveProperty<long> ActivePhaseTimeLeft => _activePhaseTimeLeft;

    /// <summary>Seconds until the board closes.</summary>
    public ReadOnlyReactiveProperty<long> RewardPhaseTimeLeft => _rewardPhaseTimeLeft;

    public bool IsEventActivePhase => _isActivePhase.Value;

    public ReadOnlyReactiveProperty<bool> IsEventActivePhaseObservable => _isActivePhase;

    public ReadOnlyReactiveProperty<bool> AwaitForCollectionRankingReward => _awaitsRanking;

    public ReadOnlyReactiveProperty<bool> AwaitForCollectionMilestoneReward => _awaitsMilestone;

    public bool CanParticipateInEvent => concerts.MaxCompletedConcertNumber >= tables.ConcertsPassedPrerequisite;

    /// <summary>
    /// Taken from _lastEvent, so the challenge type holds on while offline.
    /// </summary>
    public ChallengeType ActiveChallengeType => _lastEvent?.Settings.ChallengeType ?? ChallengeType.None;

    /// <summary>
    /// Each GameOnSignal replaces the whole bundle, and the serial disposable ends the previous
    /// one, so handlers don't pile up. The chunk sends zero because AddDiscs has counted the discs
    /// already; passing them on would count them twice.
    /// </summary>
    public void Initialize() => signals.Subscribe<GameSignals.GameOnSignal>(() => _watches.Disposable = Disposable.Combine(
        _discsAdded.Chunk(SendingWindow).Where(earned => earned.Length > 0).Subscribe(_ => TrySendDiscs(Currency.Zero)),
        Observable.Merge(LeaderboardChangedUnitObservable, ProgressUpdatedUnitObservable, _isActivePhase.AsUnitObservable(), _isOnline.AsUnitObservable(), _rewardCollected.AsUnitObservable())
            .Where(_ => CurrentEvent is not null).Subscribe(_ => UpdateBadges()),
        offline.OfflineModeStream.Subscribe(_ => OnConnectionChanged())));

    /// <summary>
    /// A null answer leaves the present contest alone. An answer that arrives when offline is
    /// dropped, or it would bring back the event that OnConnectionChanged has just cleared.
    /// </summary>
    public void UpdateEventsListData() => backend.GetSTEventsData(boards =>
    {
        if (boards is not null && !offline.IsOfflineMode)
        {
            ChooseEvent(boards);
        }
    });

    public void UpdateEventTime()
    {
        if (_lastEvent is not { } running)
        {
            return;
        }

        var now = time.RealNowTotalSeconds;
        var span = running.EventEndTime - running.EventStartTime;
        // The active phase can't outlast the board. With start 1000, end 1600 and a duration of
        // 500 it ends at 1500: at 1400 there are 100 seconds of it left and 200 until the board
        // closes, at 1550 there are 0 and 50.
        var activeEnd = running.EventStartTime + Math.Min(running.Settings.DurationSeconds, span);
        // Math.Clamp throws if its upper bound is below the lower one; span can't be negative,
        // since ChooseEvent takes a board just when its start and end enclose the present moment.
        _activePhaseTimeLeft.Value = Math.Clamp(activeEnd - now, 0, span);
        _rewardPhaseTimeLeft.Value = Math.Clamp(running.EventEndTime - now, 0, span);
        _isActivePhase.Value = _activePhaseTimeLeft.Value > 0;
    }

    /// <summary>Challenges outlast labels.</summary>
    public void PrestigeReset()
    {
    }

    public void ResetProgress()
    {
    }

    public void Dispose()
    {
        // The watches go first, so that none of them runs on a stream that is being disposed.
        _watches.Dispose();
        Disposable.Dispose(_isOnline, _isActivePhase, _activePhaseTimeLeft, _rewardPhaseTimeLeft, _awaitsRanking, _awaitsMilestone);
        Disposable.Dispose(_eventChanged, _rewardCollected, _discsAdded, _progressUpdated, _leaderboardChanged, _isLeaderboardUpdating);
    }

    /// <summary>
    /// A date without a zone is read as UTC and one with an offset is converted: 12:00 at +02:00
    /// becomes 10:00.
    /// </summary>
    private static bool TryParse(string? date, out DateTime moment) =>
        DateTime.TryParse(date, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out moment);

    private void OnConnectionChanged()
    {
        if (offline.IsOfflineMode)
        {
            SetCurrentEvent(null);
        }
        else
        {
            UpdateEventsListData();
        }
    }

    /// <summary>Nothing for a board that isn't a contest or can't be read.</summary>
    private (string Name, string? Challenge, DateTime Start, DateTime End) Read(LeaderboardModel? board)
    {
        var challenge = board?.Name is { } name ? tables.FindChallenge(name) : null;
        if (challenge is not null && TryParse(board!.Started, out var start) && TryParse(board.Finished, out var end))
        {
            return (board.Name, challenge, start, end);
        }

        // The list comes every few seconds.
        if ((challenge is not null || board?.Name is null) && _unreadable.Add($"{board}"))
        {
            // Reached by a contest with bad dates or a board without a name; a named board that is
            // for no challenge is passed over silently.
            PlatformLog.Error($"STEventService > passes over a board that can't be read: {board}");
        }

        return default;
    }

    private void ChooseEvent(LeaderboardModel[] boards)
    {
        var now = time.RealNowDateTime;
        // Both ends are inclusive, and the first match in the backend's order wins. With no match
        // the default tuple has a null Challenge, which the next check relies on.
        var running = boards.Select(Read).FirstOrDefault(board => board.Challenge is not null && board.Start <= now && now <= board.End);
        if (running.Challenge is null)
        {
            // Cleared before SetCurrentEvent, whose UpdateEventTime then returns early; that is
            // why the phase is ended by hand here.
            _lastEvent = null;
            _isActivePhase.Value = false;
            SetCurrentEvent(null);
            return;
        }

        if (_discsEventId != running.Name)
        {
            // Has to run before the old model is removed and SetCurrentEvent clears the discs, for
            // it stores the model's data together with the disc total.
            RememberContest();
        }

        var model = inventory.GetModelById(running.Challenge);
        // The inventory finds models by challenge, and a challenge can return in a later contest.
        // A model with another event id is replaced, so that old collected marks don't block the
        // new prizes.
        if (model?.EventId != running.Name)
        {
            inventory.RemoveModel(running.Challenge);
            model = inventory.CreateModelById(running.Challenge)!;
            model.Initialize(running.Name);
            if (FindKnown(running.Name) is { } known)
            {
                // Gives a remembered contest its collected marks back; without them its rewards
                // could be collected again.
                model.SetInitialState(known.RewardedMilestoneIds, known.RewardedRankId, known.EventId);
            }
        }

        // Set at each list, also for a model that stays, so new dates from the backend take
        // effect. The dates are UTC by kind, which DateTimeOffset needs to not take them for local
        // time.
        model.SetTimes(new DateTimeOffset(running.Start).ToUnixTimeSeconds(), new DateTimeOffset(running.End).ToUnixTimeSeconds());
        SetCurrentEvent(model);
    }

    private void SetCurrentEvent(STEventModel? model)
    {
        if (model == CurrentEvent)
        {
            return;
        }

        CurrentEvent = model;
        if (model is not null)
        {
            // Coming back online to the same contest skips this and keeps the buffer; another
            // contest starts from the discs remembered for it, or from 0.
            if (_discsEventId != model.EventId)
            {
                ForgetDiscs();
                DiscsOfflineBuffer = new Currency(FindKnown(model.EventId)?.Discs ?? 0);
            }

            (_lastEvent, _discsEventId) = (model, model.EventId);
            signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        }

        _isOnline.Value = model is not null;
        // The times are brought up to date before the change is told, so listeners read those of
        // the new event.
        UpdateEventTime();
        _eventChanged.OnNext(Unit.Default);
        UpdateLeaderboardScoreData();
    }

    /// <summary>
    /// Needs a current event; the subscription in Initialize filters out calls without one.
    /// </summary>
    private void UpdateBadges()
    {
        _awaitsRanking.Value = !IsEventActivePhase && !CurrentEvent!.IsRankRewardCollected && GetCurrentRankingId() is not null;
        _awaitsMilestone.Value = GetMilestoneIds().Any(id => IsMilestoneAchieved(id) && !CurrentEvent!.IsMilestoneRewardCollected(id));
    }
}
