using System.Numerics;

namespace Korvalith.Engine.Audio.Synth;

/// <summary>A gain that moves evenly from sample to sample, so that no change of volume clicks.</summary>
internal readonly record struct Ramp(float Start, float Step)
{
    public float At(int sample) => Start + (sample + 1) * Step;

    public Vector<float> Lanes(int first) => Vector.CreateSequence(At(first), Step);

    public Ramp Times(float factor) => new(Start * factor, Step * factor);
}
