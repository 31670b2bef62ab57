namespace Korvalith.Engine.Puppets;

/// <summary>Motion of bones over time, relative to the rest pose, with events on the way.</summary>
public sealed class AnimationData
{
    public float Duration { get; init; }

    /// <summary>Bone → channels, each a list of keys: time, then the values.</summary>
    public Dictionary<string, BoneTrack> Bones { get; init; } = [];

    /// <summary>Slot → keys of time and opacity.</summary>
    public Dictionary<string, float[][]> Opacity { get; init; } = [];

    public List<EventData> Events { get; init; } = [];
}

/// <summary>Turn in degrees, move in units, scale as factors. Between keys the motion eases in and out.</summary>
public sealed record BoneTrack(float[][]? Turn = null, float[][]? Move = null, float[][]? Scale = null);

public sealed record EventData(float Time, string Name);
