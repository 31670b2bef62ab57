namespace Korvalith.Engine.Puppets;

/// <summary>One animation as it plays.</summary>
public sealed class TrackEntry
{
    internal TrackEntry(string name, AnimationData data, bool loops)
    {
        Name = name;
        Data = data;
        Loops = loops;
    }

    public string Name { get; }

    public bool Loops { get; }

    public float TimeScale { get; set; } = 1;

    public float Duration => Data.Duration;

    public float Time { get; internal set; }

    public bool IsComplete => !Loops && Time >= Duration;

    internal AnimationData Data { get; }

    internal float Moment => Loops && Duration > 0 ? Time % Duration : Math.Min(Time, Duration);
}
