namespace Korvalith.Engine.Puppets;

/// <summary>One animation as it plays.</summary>
public sealed class TrackEntry
{
    internal TrackEntry(string name, Motion motion, bool loops)
    {
        Name = name;
        Motion = motion;
        Loops = loops;
    }

    public string Name { get; }

    public bool Loops { get; }

    public float TimeScale { get; set; } = 1;

    public float Duration => Motion.Data.Duration;

    /// <summary>Seconds since it began, without the loops that it forgot; setting it lets figures of one kind move apart.</summary>
    public float Time { get; set; }

    public bool IsComplete => !Loops && Time >= Duration;

    internal Motion Motion { get; }

    internal float Moment => Loops && Duration > 0 ? Time % Duration : Math.Min(Time, Duration);

    /// <summary>Keeps the time small, or after days it would count in steps longer than a frame. One loop stays: at 0 it would begin anew.</summary>
    internal void ForgetLoops()
    {
        if (Loops && Duration > 0 && Time >= 2 * Duration)
        {
            Time = Duration + Moment;
        }
    }
}
