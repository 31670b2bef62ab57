using Korvalith.Game.Core.Bootstrap;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>The running concert and the hype that it has gathered.</summary>
public sealed class ConcertService : IGameService, IDisposable
{
    private readonly Subject<Unit> _stateChanged = new();
    private readonly Subject<Unit> _progressChanged = new();

    public ConcertState CurrentConcertState { get; private set; }

    public Observable<Unit> CurrentConcertStateChanged => _stateChanged;

    public bool IsConcertActive => CurrentConcertState is ConcertState.Pending or ConcertState.Completed;

    public Currency CurrentConcertProgress { get; private set; }

    /// <summary>The hype that wins.</summary>
    public Currency TargetConcertProgress { get; private set; }

    public Observable<Unit> CurrentConcertProgressChanged => _progressChanged;

    public void SetConcertState(ConcertState state)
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

    public void PrestigeReset()
    {
        SetConcertState(ConcertState.Confirmed);
        SetCurrentConcertProgress(Currency.Zero);
    }

    public void ResetProgress() => PrestigeReset();

    public void Dispose()
    {
        _stateChanged.Dispose();
        _progressChanged.Dispose();
    }
}
