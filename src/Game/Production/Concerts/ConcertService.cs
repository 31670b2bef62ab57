using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Registries;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>The running concert with the hype that it has gathered, and how far the label has come.</summary>
public sealed class ConcertService(ConcertSettingsRegistry table) : IGameService, IPlayerStateInitializer, IDisposable
{
    private readonly ReactiveProperty<long> _remainTime = new();
    private readonly List<string> _completed = [];
    private readonly Subject<Unit> _stateChanged = new();
    private readonly Subject<Unit> _progressChanged = new();

    public ConcertState CurrentConcertState { get; private set; }

    public Observable<Unit> CurrentConcertStateChanged => _stateChanged;

    public bool IsConcertActive => CurrentConcertState is ConcertState.Pending or ConcertState.Completed;

    public Currency CurrentConcertProgress { get; private set; }

    /// <summary>The hype that wins.</summary>
    public Currency TargetConcertProgress { get; private set; }

    public Observable<Unit> CurrentConcertProgressChanged => _progressChanged;

    /// <summary>The concert that comes next, or runs.</summary>
    public int ConcertLevel { get; private set; }

    public int ConcertsPassed { get; private set; }

    /// <summary>Failures since the last win.</summary>
    public int ConcertsFailedCounter { get; private set; }

    /// <summary>The number of different concerts ever won.</summary>
    public int MaxCompletedConcertNumber => _completed.Count;

    /// <summary>The songs of each concert's album.</summary>
    public int[] TotalSongsByConcert => [.. Enumerable.Range(0, ConcertLevel + 1).Select(level => GetConcertSettingsByLevel(level).SongsCountForConcert)];

    /// <summary>Seconds until the next concert may start.</summary>
    public ReadOnlyReactiveProperty<long> RemainTimeToConcert => _remainTime;

    public bool IsStartConcertTimeEnded => _remainTime.Value == 0;

    /// <summary>The concerts of earlier labels that the present one has yet to repeat.</summary>
    public int AlbumsLeftCount() => Math.Max(_completed.Count - ConcertLevel, 0);

    public ConcertSettings GetConcertSettingsByLevel(int level) =>
        table.GetItems() is { Length: > 0 } rows ? GameDataHelper.GetConcertSettings(rows, level) : new ConcertSettings();

    public void AddCompletedConcerts(int count)
    {
        for (var level = ConcertLevel; level < ConcertLevel + count; level++)
        {
            var id = $"concert{level}";
            if (!_completed.Contains(id))
            {
                _completed.Add(id);
            }
        }

        ConcertsPassed += count;
        ConcertLevel += count;
    }

    public void IncrementFailsCount() => ConcertsFailedCounter++;

    public void ResetFailsCount() => ConcertsFailedCounter = 0;

    public void SetRemainTimeToConcert(long seconds) => _remainTime.Value = Math.Max(seconds, 0);

    public void FastForwardTimer() => SetRemainTimeToConcert(0);

    public void PrestigeReset()
    {
        ConcertLevel = 0;
        ResetFailsCount();
        SetCurrentConcertState(ConcertState.Confirmed);
        SetCurrentConcertProgress(Currency.Zero);
    }

    public void ResetProgress()
    {
        _completed.Clear();
        ConcertsPassed = 0;
        PrestigeReset();
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.ConcertLevel = ConcertLevel;
        playerData.ConcertsPassed = ConcertsPassed;
        playerData.CompleteConcerts = [.. _completed];
        playerData.ConcertsFailedCount = ConcertsFailedCounter;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        ConcertLevel = playerData.ConcertLevel;
        ConcertsPassed = playerData.ConcertsPassed;
        _completed.Clear();
        _completed.AddRange(playerData.CompleteConcerts);
        ConcertsFailedCounter = playerData.ConcertsFailedCount;
    }

    public void SetCurrentConcertState(ConcertState state)
    {
        CurrentConcertState = state;
        _stateChanged.OnNext(Unit.Default);
    }

    public void SetCurrentConcertProgress(Currency hype)
    {
        CurrentConcertProgress = hype;
        _progressChanged.OnNext(Unit.Default);
    }

    public void SetTargetConcertProgress(Currency hype) => TargetConcertProgress = hype;

    /// <summary>Outside a concert nobody hears the taps.</summary>
    public void AddHypeToConcertProgress(Currency hype)
    {
        if (IsConcertActive)
        {
            SetCurrentConcertProgress(Currency.Clamp(CurrentConcertProgress + hype, CurrentConcertProgress, TargetConcertProgress));
        }
    }

    public void Dispose()
    {
        _remainTime.Dispose();
        _stateChanged.Dispose();
        _progressChanged.Dispose();
    }
}
