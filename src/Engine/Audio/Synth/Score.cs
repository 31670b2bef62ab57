namespace Korvalith.Engine.Audio.Synth;

/// <summary>
/// A piece of music or a sound effect as written in its file. Sections hold one line of notation for each track
/// (see <see cref="Notation"/>). The song plays them one after another, with "groove+verse" for two at once; without a
/// song each section plays once.
/// </summary>
public sealed record Score
{
    public float Tempo { get; init; } = 120;

    /// <summary>Where the second of two sixteenths falls within its eighth: 0.5 is straight, 0.66 a shuffle.</summary>
    public float Swing { get; init; } = 0.5f;

    public bool Loops { get; init; }

    /// <summary>Loudness in decibels of the loudest fifth of a second, as the ear weighs it.</summary>
    public float Loudness { get; init; } = -16;

    public Room Room { get; init; } = new();
    public Echo Echo { get; init; } = new();

    /// <summary>The track whose hits push the other tracks down by their <see cref="Track.Pump"/>.</summary>
    public string? PumpedBy { get; init; }

    public IReadOnlyDictionary<string, string> Chords { get; init; } = new Dictionary<string, string>();
    public required IReadOnlyDictionary<string, Track> Tracks { get; init; }
    public required IReadOnlyDictionary<string, IReadOnlyDictionary<string, string>> Sections { get; init; }
    public IReadOnlyList<string>? Song { get; init; }
}

public sealed record Track
{
    public required string Patch { get; init; }

    /// <summary>Decibels.</summary>
    public float Level { get; init; }

    /// <summary>-1 is left, 1 is right.</summary>
    public float Pan { get; init; }

    /// <summary>The part of its slot that a note is held for.</summary>
    public float Gate { get; init; } = 0.9f;

    public float Room { get; init; }
    public float Echo { get; init; }
    public float Pump { get; init; }

    /// <summary>Seconds between the notes of a chord, from the lowest up.</summary>
    public float Strum { get; init; }

    /// <summary>Seconds by which a note may come early or late, as played by a hand.</summary>
    public float Loose { get; init; }
}

public sealed record Room
{
    /// <summary>Time in which the reverberation dies away.</summary>
    public float Seconds { get; init; } = 1.2f;

    /// <summary>0 is bright tiles, 1 is heavy curtains.</summary>
    public float Damping { get; init; } = 0.4f;
}

public sealed record Echo
{
    public float Beats { get; init; } = 0.75f;
    public float Feedback { get; init; } = 0.35f;
}
