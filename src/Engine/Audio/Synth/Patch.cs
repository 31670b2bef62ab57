namespace Korvalith.Engine.Audio.Synth;

/// <summary>An instrument: layers that sound together for each note, or a singer.</summary>
public sealed record Patch
{
    public IReadOnlyList<Layer> Layers { get; init; } = [];
    public Singer? Singer { get; init; }
}

public enum Wave
{
    Sine,
    Triangle,
    Saw,
    Square,
    Noise,

    /// <summary>Sparse crackle, as of an old record.</summary>
    Dust,

    /// <summary>A plucked string.</summary>
    String,
}

public sealed record Layer
{
    public Wave Wave { get; init; }
    public float Level { get; init; } = 1;
    public float Pan { get; init; }

    /// <summary>Frequency as a multiple of the note's.</summary>
    public float Ratio { get; init; } = 1;

    public float Cents { get; init; }

    /// <summary>Fixed frequency, whatever the note.</summary>
    public float? Hertz { get; init; }

    public float Attack { get; init; } = 0.002f;

    /// <summary>Seconds until a decay or release has fallen by 60 decibels.</summary>
    public float Decay { get; init; } = 1;

    public float Sustain { get; init; }
    public float Release { get; init; } = 0.15f;

    public Modulator? Modulator { get; init; }
    public Filter? Filter { get; init; }

    /// <summary>Semitones above the note at which the pitch starts, falling to the note in <see cref="BendTime"/>.</summary>
    public float Bend { get; init; }

    public float BendTime { get; init; } = 0.05f;
    public float Vibrato { get; init; }
    public float Drive { get; init; }
}

/// <summary>A second sine that bends the layer's phase: bells, electric pianos, brass.</summary>
public sealed record Modulator
{
    public float Ratio { get; init; } = 1;
    public float Depth { get; init; } = 1;
    public float Decay { get; init; } = 0.5f;
    public float Sustain { get; init; }
}

public enum FilterKind
{
    Low,
    Band,
    High,
}

public sealed record Filter
{
    public FilterKind Kind { get; init; }
    public required float Cutoff { get; init; }
    public float Resonance { get; init; } = 0.1f;

    /// <summary>Octaves above the cutoff at which the note starts, falling in <see cref="SweepTime"/>.</summary>
    public float Sweep { get; init; }

    public float SweepTime { get; init; } = 0.2f;

    /// <summary>How far the cutoff follows the note: 1 keeps the tone colour over the whole keyboard.</summary>
    public float Tracking { get; init; }
}

/// <summary>What makes a character's voice its own.</summary>
public sealed record Singer
{
    /// <summary>Size of the head: above 1 is a big, dark voice.</summary>
    public float Throat { get; init; } = 1;

    public float Breath { get; init; } = 0.03f;

    /// <summary>Cents.</summary>
    public float Vibrato { get; init; } = 20;

    /// <summary>Cents by which each note is scooped up from below.</summary>
    public float Scoop { get; init; } = 120;
}
