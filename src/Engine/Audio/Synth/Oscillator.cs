/*
 * Fills blocks with the raw wave that the layer names, before any envelope or filter. Phases count
 * in turns and are kept from one Fill to the next, as are the noise and the string, so an instance
 * serves one note and its blocks must come in order. Sines are computed a vector at a time from
 * the phase at the block's start; the other periodic waves step through Advance.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Korvalith.Engine.Audio.Synth;

/// <summary>Makes the raw wave of one layer, a block at a time.</summary>
internal sealed class Oscillator(Layer layer, uint seed)
{
    private const float DustPerSecond = 14;

    /// <summary>Rounds off the topmost octave of noise, which only tires the ear.</summary>
    private const float AirSoftness = 0.6f;

    /// <summary>
    /// A struct that changes itself: made readonly, it would be copied on each call and repeat the
    /// same number.
    /// </summary>
    private NoiseSource _noise = new(seed);
    private PluckedString? _string;
    private float _phase;
    private float _modulatorPhase;
    private float _air;

    /// <param name="block">Filled with the wave.</param>
    /// <param name="step">Turns of the wave in one sample.</param>
    /// <param name="seconds">Time since the note began.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Fill(Span<float> block, float step, float seconds)
    {
        switch (layer.Wave)
        {
            case Wave.Sine:
                FillSine(block, step, seconds);
                break;
            case Wave.Triangle:
                for (var i = 0; i < block.Length; i++)
                {
                    // Phase 0 gives -1, 0.25 gives 0 and 0.5 gives 1.
                    block[i] = 1 - 4 * MathF.Abs(Advance(step) - 0.5f);
                }

                break;
            case Wave.Saw:
                for (var i = 0; i < block.Length; i++)
                {
                    block[i] = Shape.Saw(Advance(step), step);
                }

                break;
            case Wave.Square:
                for (var i = 0; i < block.Length; i++)
                {
                    block[i] = Shape.Square(Advance(step), step);
                }

                break;
            case Wave.Noise:
                for (var i = 0; i < block.Length; i++)
                {
                    // Moves 60 percent of the way to each new random value.
                    block[i] = _air += AirSoftness * (_noise.Next() - _air);
                }

                break;
            case Wave.Dust:
                for (var i = 0; i < block.Length; i++)
                {
                    block[i] = _noise.Chance(DustPerSecond / SynthRenderer.SampleRate) ? _noise.Next() : 0;
                }

                break;
            case Wave.String:
                // Made at the first block because its loop is sized from the pitch: a step of 0.01
                // is a period of 100 samples and a loop of 204. Later blocks may change the
                // period, but the string caps its delay to fit that loop.
                _string ??= new PluckedString(1 / step, ref _noise);
                _string.Fill(block, 1 / step);
                break;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void FillSine(Span<float> block, float step, float seconds)
    {
        var modulatorStep = step * (layer.Modulator?.Ratio ?? 0);
        // Depth is in radians, while Shape.Sine takes turns.
        var depth = DepthAt(seconds) / MathF.Tau;
        var lanes = MemoryMarshal.Cast<float, Vector<float>>(block);
        for (var i = 0; i < lanes.Length; i++)
        {
            var first = i * Vector<float>.Count;
            var phase = Vector.CreateSequence(_phase + first * step, step);
            if (depth > 0)
            {
                phase += depth * Shape.Sine(Vector.CreateSequence(_modulatorPhase + first * modulatorStep, modulatorStep));
            }

            lanes[i] = Shape.Sine(phase);
        }

        // Moves on only after the whole block, since the lanes above count from the old phase.
        _phase = Wrap(_phase + block.Length * step);
        _modulatorPhase = Wrap(_modulatorPhase + block.Length * modulatorStep);
    }

    /// <summary>
    /// Falls from Depth at the note's start towards Depth * Sustain: with 2 and 0.25, from 2 to
    /// 0.5.
    /// </summary>
    private float DepthAt(float seconds) => layer.Modulator is { } modulator
        ? modulator.Depth * (modulator.Sustain + (1 - modulator.Sustain) * MathF.Exp(-SynthRenderer.SixtyDecibels * seconds / modulator.Decay))
        : 0;

    private float Advance(float step) => _phase = Wrap(_phase + step);

    /// <summary>
    /// Keeps the phase from 0 up to 1, which the edge rounding in Shape relies on: 1.25 becomes
    /// 0.25.
    /// </summary>
    private static float Wrap(float phase) => phase - MathF.Floor(phase);
}
