using Korvalith.Engine.Composition;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.DevTools;
using Korvalith.Game.Production.Studios;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>
/// How far the label's concerts have come, and how the running one stands. When a concert runs is decided by <see cref="ConcertProcessRule"/>.
/// </summary>
public sealed partial class ConcertService(
    SignalBus signals,
    TimeService time,
    ConcertSettingsRegistry table,
    GeneralSettings general,
    GeneralConcertSettings concertSettings,
    NetworkController network,
    DebugSettings? debugSettings = null)
    : IConcerts, IGameService, IPlayerStateInitializer, IGameDataInitialize, IInitializable, IDisposable
{
    private readonly Subject<Unit> _stateChanged = new();
    private readonly Subject<Unit> _progressChanged = new();
    private readonly ReactiveProperty<double> _passedTime = new();

    public ConcertState CurrentConcertState { get; private set; }

    public Observable<Unit> CurrentConcertStateChanged => _stateChanged;

    /// <summary>Whether a concert is played, or won and not yet rewarded.</summary>
    public bool IsConcertActive => CurrentConcertState is ConcertState.Pending or ConcertState.Completed;

    /// <summary>The hype that the running concert has gathered.</summary>
    public Currency CurrentConcertProgress { get; private set; }

    public Observable<Unit> CurrentConcertProgressChanged => _progressChanged;

    /// <summary>The hype that wins.</summary>
    public Currency TargetConcertProgress { get; private set; }

    /// <summary>The seconds that the running concert has lasted.</summary>
    public ReadOnlyReactiveProperty<double> ConcertPassedTime => _passedTime;

    /// <summary>Until the running concert's time is up; the last one counts to its end.</summary>
    public int SecondsLeft => Math.Max(0, (int)Math.Ceiling((CurrentConcertSettings?.ConcertTime ?? 0) - _passedTime.Value));

    /// <summary>What winning the current concert brings.</summary>
    public IReadOnlyList<RewardItem> ConcertRewards { get; private set; } = [];

    public void Initialize()
    {
        signals.Subscribe<ConcertSignals.ConcertUpdated>(update =>
        {
            if (!update.IsLoaded)
            {
                UpdateCurrentConcertSettings();
            }

            Print($"Level: {ConcertLevel}; IsConcertActive: {IsConcertActive}");
        });
        signals.Subscribe<GameSignals.GameOnSignal>(() =>
        {
            RefreshConcertSettings();
            UpdateTargetConcertValue();
        });
        signals.Subscribe<StudioSignals.SongCreated>(UpdateTargetConcertValue);
    }

    /// <summary>A concert that begins or is over leaves no hype behind. One that runs or is won has no wait; a lost one makes the next wait.</summary>
    public void SetCurrentConcertState(ConcertState state)
    {
        CurrentConcertState = state;
        if (state != ConcertState.Confirmed)
        {
            InitializeTimeToStartConcert();
        }

        AnnounceState("State");
    }

    /// <summary>Only a running concert gathers hype, and never more than wins.</summary>
    public void AddHypeToConcertProgress(Currency hype)
    {
        if (IsConcertActive)
        {
            SetCurrentConcertProgress(Currency.Clamp(CurrentConcertProgress + hype, CurrentConcertProgress, TargetConcertProgress));
        }
    }

    public void SetCurrentConcertProgress(Currency hype)
    {
        CurrentConcertProgress = hype;
        _progressChanged.OnNext(Unit.Default);
    }

    public void AddDeltaTime(double seconds) => _passedTime.Value += seconds;

    public void SetConcertRewards(IReadOnlyList<RewardItem> rewards) => ConcertRewards = rewards;

    public void UpdateCurrentConcertSettings()
    {
        InitializeConcertSettings(ConcertLevel);
        UpdateTargetConcertValue();
    }

    public void UpdateTargetConcertValue() => TargetConcertProgress = GetConcertTargetValue(ConcertLevel);

    public void UpdateGameData(GameData gameData) => RefreshConcertSettings();

    /// <summary>The concerts ever won stay won: a new label replays them without a stage.</summary>
    public void PrestigeReset()
    {
        if (ConcertsPassed > 0 && !IsConcertComplete(GetConcertId(0)))
        {
            CompleteConcert(GetConcertId(0));
        }

        SetConcertLevel(0);
        ResetFailsCount();
        SetRemainTimeToConcert(1);
        SetCurrentConcertState(ConcertState.Confirmed);
    }

    public void ResetProgress()
    {
        SetCompletedConcerts(0, []);
        ResetFailsCount();
        _secondChanceAt = 0;
        SetCurrentConcertState(ConcertState.Confirmed);
        UpdateCurrentConcertSettings();
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.ConcertsPassed = ConcertsPassed;
        playerData.ConcertLevel = ConcertLevel;
        playerData.CompleteConcerts = [.. _completed];
        playerData.LastConcertState = CurrentConcertState;
        playerData.ResetTimeOnConcertByAds = _secondChanceAt;
        playerData.ConcertsFailedCount = ConcertsFailedCounter;
        playerData.EndTimeForResetTimerOnConcert = _ladderResetTime;
        playerData.TimeToStartConcertIndex = _ladderIndex;
        playerData.RemainTimeToConcert = _remainTime.Value;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        SetConcertLevel(playerData.ConcertLevel);
        ConcertsPassed = playerData.ConcertsPassed;
        _completed = [.. playerData.CompleteConcerts];
        _secondChanceAt = playerData.ResetTimeOnConcertByAds;
        ConcertsFailedCounter = playerData.ConcertsFailedCount;
        _ladderResetTime = playerData.EndTimeForResetTimerOnConcert;
        _ladderIndex = playerData.TimeToStartConcertIndex;

        // Who closes the game during a concert has left it.
        var hasLeft = playerData.LastConcertState == ConcertState.Pending;
        CurrentConcertState = hasLeft ? ConcertState.Failed : playerData.LastConcertState;
        if (playerData.RemainTimeToConcert is { } remaining && !hasLeft && !IsConcertActive)
        {
            ReadConcertSettings(ConcertLevel);
            SetRemainTimeToConcert(remaining);
        }
        else
        {
            InitializeConcertSettings(ConcertLevel);
        }

        UpdateTargetConcertValue();
        AnnounceState("LOAD concert state");
    }

    public void Dispose()
    {
        _stateChanged.Dispose();
        _progressChanged.Dispose();
        _passedTime.Dispose();
        _remainTime.Dispose();
        _level.Dispose();
        _isShopUnlocked.Dispose();
    }

    private void AnnounceState(string label)
    {
        if (CurrentConcertState is ConcertState.Confirmed or ConcertState.Pending)
        {
            SetCurrentConcertProgress(Currency.Zero);
            _passedTime.Value = 0;
            ResetConcertTimeActivated = false;
        }

        _stateChanged.OnNext(Unit.Default);
        Print($"{label}: {CurrentConcertState}");
    }

    private void Print(string text) => new Log().Concert(CurrentConcertId).Custom(text).PrintLog();
}
