using System.Numerics;
using System.Runtime.CompilerServices;

namespace Korvalith.Engine.Audio.Synth;

/// <summary>Wave forms over a phase in turns.</summary>
internal static class Shape
{
    /// <summary>A parabola bent into a sine; its overtones stay 60 decibels below.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Sine(float phase)
    {
        var turn = phase - MathF.Round(phase);
        var arc = turn * (8 - 16 * MathF.Abs(turn));
        return arc * (0.775f + 0.225f * MathF.Abs(arc));
    }

    /// <inheritdoc cref="Sine(float)"/>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector<float> Sine(Vector<float> phase)
    {
        var turn = phase - Vector.Round(phase);
        var arc = turn * (new Vector<float>(8) - 16 * Vector.Abs(turn));
        return arc * (new Vector<float>(0.775f) + 0.225f * Vector.Abs(arc));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Saw(float phase, float step) => 2 * phase - 1 - RoundEdge(phase, step);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Square(float phase, float step)
    {
        var half = phase < 0.5f ? phase + 0.5f : phase - 0.5f;
        return (phase < 0.5f ? 1 : -1) + RoundEdge(phase, step) - RoundEdge(half, step);
    }

    /// <summary>Softens the jump at the start of each turn, which would otherwise ring out of tune.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float RoundEdge(float phase, float step)
    {
        if (phase < step)
        {
            var after = phase / step;
            return after + after - after * after - 1;
        }

        if (phase > 1 - step)
        {
            var before = (phase - 1) / step;
            return before * before + before + before + 1;
        }

        return 0;
    }
}
