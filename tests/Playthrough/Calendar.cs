namespace Korvalith.Playthrough;

/// <summary>The date of the virtual world. It moves with the frames, and leaps while the player is away.</summary>
internal sealed class Calendar(int month) : TimeProvider
{
    private readonly DateTimeOffset _start = new(2026, month, 2, 8, 0, 0, TimeSpan.Zero);

    private long _passed;

    public TimeSpan Passed => TimeSpan.FromTicks(Interlocked.Read(ref _passed));

    public override DateTimeOffset GetUtcNow() => _start + Passed;

    public void Pass(TimeSpan time) => Interlocked.Add(ref _passed, time.Ticks);
}
