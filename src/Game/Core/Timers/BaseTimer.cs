using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Core.Timers;

/// <summary>Counts down to an end time on one of the game's clocks and tells the seconds left. Whoever asks for one owns it.</summary>
public abstract class BaseTimer : IDisposable
{
    private readonly IDisposable _seconds;
    private long _lastTimeLeft;

    protected BaseTimer(SignalBus signals, TimeService timeService)
    {
        TimeService = timeService;
        _seconds = signals.GetStream<GameSignals.SecondPassed>().Subscribe(_ => UpdateTimeLeft());
    }

    /// <summary>The whole seconds left; after the end, 0 on every further second.</summary>
    public event Action<long>? TimeChanged;

    /// <summary>While set, the timer tells nothing.</summary>
    public ReactiveProperty<bool> IsStopped { get; } = new();

    public bool IsInitialized { get; private set; }

    public bool IsTimeEnded => CurrentSeconds >= EndTime;

    public float TimeLeft => Math.Max(0, EndTime - CurrentSeconds);

    protected TimeService TimeService { get; }

    protected long EndTime { get; private set; }

    /// <summary>The present time on the timer's clock.</summary>
    public abstract long CurrentSeconds { get; }

    public void Initialize(long endTimerTime)
    {
        EndTime = endTimerTime;
        UpdateTimeLeft();
        IsInitialized = true;
    }

    public void UpdateTimeLeft()
    {
        var left = EndTime - CurrentSeconds;
        if (IsStopped.Value || left == _lastTimeLeft)
        {
            return;
        }

        // Whoever hears it may wind the timer up again at once.
        _lastTimeLeft = left;
        TimeChanged?.Invoke(Math.Max(0, left));
    }

    public virtual void Dispose()
    {
        _seconds.Dispose();
        IsInitialized = false;
        IsStopped.Dispose();
        TimeChanged = null;
        GC.SuppressFinalize(this);
    }
}
