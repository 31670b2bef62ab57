namespace Korvalith.Playthrough;

/// <summary>The date of the virtual world. It moves with the frames, and leaps while the player is away.</summary>
internal sealed class Calendar(int month, int day = 2) : TimeProvider
{
    private readonly DateTimeOffset _start = new(2026, month, day, 8, 0, 0, TimeSpan.Zero);

    private long _passed;

    public TimeSpan Passed => TimeSpan.FromTicks(Interlocked.Read(ref _passed));

    /// <summary>Counts from 0, at midnight.</summary>
    public int Day => (GetUtcNow().Date - _start.Date).Days;

    public override DateTimeOffset GetUtcNow() => _start + Passed;

    public void Pass(TimeSpan time) => Interlocked.Add(ref _passed, time.Ticks);

    /// <summary>Leaps to an hour of a day, unless that is over.</summary>
    public void WaitFor(int day, int hour) => Pass(TimeSpan.FromTicks(Math.Max(0, (_start.Date.AddDays(day).AddHours(hour) - GetUtcNow().DateTime).Ticks)));
}
