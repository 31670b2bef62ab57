/*
 * Turns a finished float mix into interleaved 16-bit stereo. Finish measures the loudest window
 * through one Ear per channel and derives a single gain from it. It then trims the silent tail
 * unless the mix loops, and passes each scaled sample through the soft limiter in ToSample.
 */
namespace Korvalith.Engine.Audio.Synth;

/// <summary>Brings a mix to its loudness and rounds off its peaks.</summary>
internal static class Mastering
{
    private const float Ceiling = 0.88f;
    private const float Knee = 0.5f;
    private const int Window = SynthRenderer.SampleRate / 5;

    /// <summary>Below this the ear hears silence.</summary>
    private const float Silence = 0.0005f;

    public static short[] Finish(Mix mix, float loudness)
    {
        var gain = MathF.Pow(10, loudness / 20) / MathF.Max(MeasureLoudest(mix), 1e-6f);
        // The mix isn't scaled yet, so the threshold is divided by the gain instead. A loop keeps
        // its full length, or its end would no longer meet its start.
        var frames = mix.Loops ? mix.Frames : FindEnd(mix, Silence / gain);
        var samples = new short[frames * 2];
        for (var i = 0; i < frames; i++)
        {
            var fade = mix.Loops ? 1 : Math.Min(1, (frames - i) / 441f);
            samples[2 * i] = ToSample(mix.Left[i] * gain * fade);
            samples[2 * i + 1] = ToSample(mix.Right[i] * gain * fade);
        }

        return samples;
    }

    private static short ToSample(float value)
    {
        var size = MathF.Abs(value);
        if (size > Knee)
        {
            // Continues smoothly from the knee and never passes the ceiling: 0.88 becomes 0.5 +
            // 0.38 * tanh(1), about 0.79.
            size = Knee + (Ceiling - Knee) * MathF.Tanh((size - Knee) / (Ceiling - Knee));
        }

        return (short)MathF.Round(MathF.CopySign(size, value) * short.MaxValue);
    }

    private static float MeasureLoudest(Mix mix)
    {
        // Each Ear carries filter state from frame to frame, so it must be changed in place in the
        // array, not in a copy.
        var ears = new Ear[2];
        double loudest = 0, sum = 0;
        for (var i = 0; i < mix.Frames; i++)
        {
            sum += ears[0].Hear(mix.Left[i]) + ears[1].Hear(mix.Right[i]);
            // The last window may be shorter but counts too.
            if ((i + 1) % Window != 0 && i + 1 != mix.Frames)
            {
                continue;
            }

            loudest = Math.Max(loudest, sum);
            sum = 0;
        }

        return (float)Math.Sqrt(loudest / (2 * Window));
    }

    private static int FindEnd(Mix mix, float silence)
    {
        var end = mix.Frames;
        while (end > 1 && MathF.Abs(mix.Left[end - 1]) < silence && MathF.Abs(mix.Right[end - 1]) < silence)
        {
            end--;
        }

        return end;
    }

    /// <summary>Weighs bass less and the middle treble more, as ears do.</summary>
    private struct Ear
    {
        private const float BassCoefficient = 0.026f; // 180 Hz
        private const float TrebleCoefficient = 0.19f; // 1500 Hz

        private float _bass;
        private float _body;

        public float Hear(float sample)
        {
            _bass += BassCoefficient * (sample - _bass);
            var clear = sample - 0.65f * _bass;
            _body += TrebleCoefficient * (clear - _body);
            // A steady input settles at 0.35 of its size, while very fast changes approach 1.5
            // times theirs.
            var weighed = clear + 0.5f * (clear - _body);
            return weighed * weighed;
        }
    }
}
