/*
 * Filters a block in place with a two-state resonant filter and keeps its low, band or high
 * output. Apply sets the cutoff once per block, while the two state fields carry over between
 * calls, so an instance belongs to one continuous signal.
 */
using System.Runtime.CompilerServices;

namespace Korvalith.Engine.Audio.Synth;

/// <summary>A resonant filter that stays stable while its cutoff moves.</summary>
internal sealed class StateFilter(Filter settings)
{
    private float _first;
    private float _second;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Apply(Span<float> block, float pitch, float velocity, float seconds)
    {
        const float middlePitch = 60, normalVelocity = 0.8f;
        // The offsets add up in octaves: pitch 72 with a Tracking of 1 doubles the cutoff, and
        // velocity 0.8 leaves it alone.
        var octaves = settings.Sweep * MathF.Exp(-SynthRenderer.SixtyDecibels * seconds / settings.SweepTime)
            + settings.Tracking * (pitch - middlePitch) / 12
            + (velocity - normalVelocity) * 1.5f;
        // The upper limit stays below half the sample rate, where the tangent below would grow
        // without bound.
        var cutoff = Math.Clamp(settings.Cutoff * float.Exp2(octaves), 20, SynthRenderer.SampleRate * 0.45f);

        var slope = MathF.Tan(MathF.PI * cutoff / SynthRenderer.SampleRate);
        var damping = 2 * (1 - Math.Min(settings.Resonance, 0.98f));
        var scale = 1 / (1 + slope * (slope + damping));
        for (var i = 0; i < block.Length; i++)
        {
            var high = (block[i] - (slope + damping) * _first - _second) * scale;
            var band = slope * high + _first;
            var low = slope * band + _second;
            _first = slope * high + band;
            _second = slope * band + low;
            block[i] = settings.Kind switch { FilterKind.Low => low, FilterKind.Band => band * damping, _ => high };
        }
    }
}
