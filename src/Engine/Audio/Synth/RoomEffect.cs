/*
 * Adds reverberation to the mix, computed sample by sample from its room input. For each frame,
 * Next reads the eight delays, dulls what comes out, and writes the input plus a blend of all
 * eight back into them. The delays, positions and dulled values carry over between frames, so
 * frames must run in order.
 */
using System.Runtime.CompilerServices;

namespace Korvalith.Engine.Audio.Synth;

/// <summary>Reverberation: eight delays that feed each other.</summary>
internal sealed class RoomEffect
{
    /// <summary>
    /// In samples. All are primes, so the echoes of different delays seldom coincide.
    /// </summary>
    private static readonly int[] Lengths = [1117, 1327, 1523, 1693, 1907, 2113, 2309, 2539];

    private readonly float[][] _delays = [.. Lengths.Select(length => new float[length])];
    private readonly int[] _positions = new int[Lengths.Length];
    private readonly float[] _dull = new float[Lengths.Length];
    private readonly float[] _gains;
    private readonly Room _settings;

    public RoomEffect(Room settings)
    {
        _settings = settings;
        // A longer delay gets a smaller gain, as its sound goes round less often; so all fade
        // equally fast.
        _gains = [.. Lengths.Select(length => MathF.Exp(-SynthRenderer.SixtyDecibels * length / (settings.Seconds * SynthRenderer.SampleRate)))];
    }

    public void AddTo(Mix mix)
    {
        mix.Run(
            (frame, heard) =>
            {
                // Runs for unheard frames too, because it also fills the delays.
                var (left, right) = Next(mix.Room[frame]);
                if (!heard)
                {
                    return;
                }

                mix.Left[frame] += left;
                mix.Right[frame] += right;
            },
            _settings.Seconds * 1.5f);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private (float Left, float Right) Next(float input)
    {
        const float inaudible = 1e-15f; // keeps a fading tail from sinking into denormal numbers, which are slow
        float left = 0, right = 0;
        for (var i = 0; i < _dull.Length; i++)
        {
            _dull[i] += (1 - _settings.Damping) * (_delays[i][_positions[i]] - _dull[i]) + inaudible;
            if ((i & 1) == 0)
            {
                left += _dull[i];
            }
            else
            {
                right += _dull[i];
            }
        }

        // Needs all eight outputs, hence the second loop. Taking a quarter of their sum from each
        // mixes the delays without changing their total energy, so only gains and damping make the
        // sound fade.
        var shared = (left + right) * 2 / _dull.Length;
        for (var i = 0; i < _dull.Length; i++)
        {
            _delays[i][_positions[i]] = input + _gains[i] * (_dull[i] - shared);
            _positions[i] = _positions[i] + 1 == _delays[i].Length ? 0 : _positions[i] + 1;
        }

        return (left * 0.5f, right * 0.5f);
    }
}
