namespace Korvalith.Engine.Puppets;

/// <summary>Motion of bones over time, relative to the rest pose, with events on the way.</summary>
public sealed class AnimationData
{
    public float Duration { get; init; }

    /// <summary>Bone → channels.</summary>
    public Dictionary<string, BoneTrack> Bones { get; init; } = [];

    /// <summary>Slot → its opacity, in place of the slot's own.</summary>
    public Dictionary<string, Curve> Opacity { get; init; } = [];

    /// <summary>Slots that meanwhile lie above all others, the last one on top.</summary>
    public List<string> Front { get; init; } = [];

    public List<EventData> Events { get; init; } = [];
}

/// <summary>Turn in degrees, move in units, scale as factors.</summary>
public sealed record BoneTrack(Curve? Turn = null, Curve? Move = null, Curve? Scale = null);

public sealed record EventData(float Time, string Name);
