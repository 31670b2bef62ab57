/*
 * Turns one timed note into samples and adds them to the track buffers of the mix. Play sends the
 * note to the singer, if the patch has one, and then through its layers; both ways end in Render,
 * which has a callback fill one raw block at a time, shapes it with the envelope and passes it to
 * Add. Oscillators and filters carry state between blocks, so the blocks of a note must be filled
 * in order.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Korvalith.Engine.Audio.Synth;

/// <summary>A note as it is played: times in seconds from the start of the sound.</summary>
internal readonly record struct PlayedNote(double Start, float Held, float Pitch, float Velocity, float? GlideFrom, string? Syllable, uint Seed);

/// <summary>Plays the notes of one track into the mix.</summary>
internal sealed class NotePlayer(Mix mix, Track track, Patch patch)
{
    /// <summary>
    /// Must be a whole number of vectors, as the casts in Add drop a remainder. Pitch is worked out
    /// once per block.
    /// </summary>
    public const int BlockLength = 32;

    private const float GlideSeconds = 0.05f;
    private const float SingerRelease = 0.09f;
    private const float BlockSeconds = (float)BlockLength / SynthRenderer.SampleRate;

    private static readonly Layer SungLayer = new() { Attack = 0.01f, Sustain = 1, Release = SingerRelease };

    public void Play(PlayedNote note)
    {
        if (patch.Singer != null)
        {
            Sing(note, patch.Singer);
        }

        for (var i = 0; i < patch.Layers.Count; i++)
        {
            // A seed for each layer keeps two noise layers of one note from sounding alike: seed 5
            // becomes 155 and 156.
            PlayLayer(note with { Seed = note.Seed * 31 + (uint)i }, patch.Layers[i]);
        }
    }

    private void Sing(PlayedNote note, Singer singer)
    {
        var throat = new SingerOscillator(singer, note.Syllable ?? "a", note.Held, note.Seed);
        Render(note, SungLayer, (block, seconds) => throat.Fill(block, ToHertz(PitchAt(note, seconds)), seconds));
    }

    private void PlayLayer(PlayedNote note, Layer layer)
    {
        var oscillator = new Oscillator(layer, note.Seed);
        var filter = layer.Filter == null ? null : new StateFilter(layer.Filter);
        Render(note, layer, (block, seconds) =>
        {
            oscillator.Fill(block, HertzAt(note, layer, seconds) / SynthRenderer.SampleRate, seconds);
            if (layer.Drive > 0)
            {
                Saturate(block, 1 + layer.Drive);
            }

            filter?.Apply(block, note.Pitch, note.Velocity, seconds);
        });
    }

    private void Render(PlayedNote note, Layer layer, Action<Span<float>, float> fill)
    {
        Span<float> block = stackalloc float[BlockLength];
        var envelope = new Envelope(layer, note.Held);
        // Clamped so that neither root gets a negative number. The squares of both gains sum to 1,
        // with 0.707 each at the centre.
        var panned = Math.Clamp(track.Pan + layer.Pan, -1, 1);
        var left = MathF.Sqrt(0.5f * (1 - panned));
        var right = MathF.Sqrt(0.5f * (1 + panned));
        var volume = layer.Level * note.Velocity * note.Velocity;
        var frame = mix.Wrap((long)Math.Round(note.Start * SynthRenderer.SampleRate));
        var gain = 0f;
        for (var seconds = 0f; seconds < envelope.Length; seconds += BlockSeconds)
        {
            fill(block, seconds);
            var next = volume * envelope.At(seconds + BlockSeconds);
            // The ramp reaches its target on the block's last sample, where the next ramp takes
            // over; the first starts from silence.
            frame = Add(block, frame, new Ramp(gain, (next - gain) / BlockLength), left, right);
            gain = next;
        }
    }

    /// <summary>
    /// Adds to what other notes left in the buffers. Wrapping happens only between blocks, so a
    /// whole block must fit from frame on, or AsSpan throws.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private int Add(Span<float> block, int frame, Ramp gain, float left, float right)
    {
        var trackLeft = Lanes(mix.TrackLeft, frame);
        var trackRight = Lanes(mix.TrackRight, frame);
        var lanes = MemoryMarshal.Cast<float, Vector<float>>(block);
        for (var i = 0; i < lanes.Length; i++)
        {
            var value = lanes[i] * gain.Lanes(i * Vector<float>.Count);
            trackLeft[i] += value * left;
            trackRight[i] += value * right;
        }

        return frame + BlockLength < mix.Frames ? frame + BlockLength : frame + BlockLength - mix.Frames;
    }

    private static Span<Vector<float>> Lanes(float[] track, int frame) =>
        MemoryMarshal.Cast<float, Vector<float>>(track.AsSpan(frame, BlockLength));

    /// <summary>
    /// Sums bend, vibrato and cents in semitones; vibrato fades in from 0.15 to 0.4 seconds. With a
    /// fixed Hertz the note, its glide and Ratio have no effect, but the shift still applies.
    /// </summary>
    private static float HertzAt(PlayedNote note, Layer layer, float seconds)
    {
        var bend = layer.Bend == 0 ? 0 : layer.Bend * MathF.Exp(-seconds * 3 / layer.BendTime);
        var vibrato = layer.Vibrato == 0 ? 0 : layer.Vibrato / 100 * Math.Clamp((seconds - 0.15f) * 4, 0, 1) * Shape.Sine(seconds * 5.3f);
        var shift = bend + vibrato + layer.Cents / 100;
        return layer.Hertz is { } hertz
            ? hertz * float.Exp2(shift / 12)
            : ToHertz(PitchAt(note, seconds) + shift) * layer.Ratio;
    }

    /// <summary>
    /// After GlideSeconds e^-3, or 5 percent, of the way is left: gliding from 60 to 72, the pitch
    /// is then about 71.4.
    /// </summary>
    private static float PitchAt(PlayedNote note, float seconds) =>
        note.GlideFrom is { } from ? note.Pitch + (from - note.Pitch) * MathF.Exp(-seconds * 3 / GlideSeconds) : note.Pitch;

    private static float ToHertz(float pitch) => 440 * float.Exp2((pitch - 69) / 12);

    /// <summary>
    /// Lifts quiet samples while 1 stays 1: with drive 3, 0.5 becomes 1.5 / 2 = 0.75.
    /// </summary>
    private static void Saturate(Span<float> block, float drive)
    {
        foreach (ref var sample in block)
        {
            sample = sample * drive / (1 + MathF.Abs(sample) * (drive - 1));
        }
    }
}
