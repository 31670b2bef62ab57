namespace Korvalith.Engine.Time;

/// <summary>
/// Time as the frames see it. Its timers fire inside the frame loop, on the main thread, in the order in which they fall due.
/// A timer made during a frame fires in a later one, even with no delay.
/// </summary>
public sealed class FrameClock(TimeProvider? wall = null) : TimeProvider
{
    private readonly DateTimeOffset _virtualStart = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);
    private readonly List<FrameTimer> _timers = [];
    private long _now;
    private long _order;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public double Seconds => TimeSpan.FromTicks(_now).TotalSeconds;

    public override long GetTimestamp() => _now;

    /// <summary>The date of the machine, or of a virtual world that begins on a fixed day.</summary>
    public override DateTimeOffset GetUtcNow() => wall?.GetUtcNow() ?? _virtualStart.AddTicks(_now);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new FrameTimer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    internal void Advance(float seconds, Action<Exception> report)
    {
        _now += (long)(seconds * TimeSpan.TicksPerSecond);
        var newest = _order;
        while (NextDue(newest) is { } timer)
        {
            try
            {
                timer.Fire();
            }
            catch (Exception problem)
            {
                report(problem);
            }
        }
    }

    private FrameTimer? NextDue(long newest)
    {
        FrameTimer? first = null;
        foreach (var timer in _timers)
        {
            if (timer.Due <= _now && timer.Order <= newest && (first is null || (timer.Due, timer.Order).CompareTo((first.Due, first.Order)) < 0))
            {
                first = timer;
            }
        }

        return first;
    }

    private sealed class FrameTimer(FrameClock clock, TimerCallback callback, object? state) : ITimer
    {
        private long _period;

        public long Due { get; private set; }

        public long Order { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            clock._timers.Remove(this);
            if (dueTime != Timeout.InfiniteTimeSpan)
            {
                Due = clock._now + dueTime.Ticks;
                Order = ++clock._order;
                _period = period.Ticks;
                clock._timers.Add(this);
            }

            return true;
        }

        public void Fire()
        {
            if (_period > 0)
            {
                Due += _period;
            }
            else
            {
                clock._timers.Remove(this);
            }

            callback(state);
        }

        public void Dispose() => clock._timers.Remove(this);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
