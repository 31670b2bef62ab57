namespace Korvalith.Engine.Scene;

/// <summary>What a routine waits for before its next step. Everything is tested once a frame, from the next frame on.</summary>
public readonly record struct Wait
{
    private Wait(WaitKind kind, float seconds = 0, Func<bool>? condition = null)
    {
        Kind = kind;
        Duration = seconds;
        Condition = condition;
    }

    public static Wait Frame { get; } = new(WaitKind.Time);

    public static Wait FixedStep { get; } = new(WaitKind.FixedStep);

    public static Wait EndOfFrame { get; } = new(WaitKind.EndOfFrame);

    internal WaitKind Kind { get; }

    internal float Duration { get; }

    internal Func<bool>? Condition { get; }

    public static Wait Seconds(float seconds) => new(WaitKind.Time, seconds);

    public static Wait Until(Func<bool> condition) => new(WaitKind.Time, 0, condition);
}
