namespace Korvalith.Engine.Audio;

/// <summary>Finished sound: interleaved 16-bit samples, which may lie on the disk until somebody listens.</summary>
/// <param name="name">Without folders.</param>
/// <param name="sampleCount">Of all channels together.</param>
/// <param name="sampleRate">In a second of each channel.</param>
/// <param name="channels">1 or 2.</param>
/// <param name="read">Fills a span with the samples from a given one on.</param>
public sealed class Clip(string name, int sampleCount, int sampleRate, int channels, Clip.Reader read)
{
    public Clip(string name, short[] samples, int sampleRate, int channels)
        : this(name, samples.Length, sampleRate, channels, (first, target) => samples.AsSpan(first, target.Length).CopyTo(target))
    {
    }

    public delegate void Reader(int first, Span<short> target);

    public string Name => name;

    public int SampleCount => sampleCount;

    public int SampleRate => sampleRate;

    public int Channels => channels;

    /// <summary>Length in seconds.</summary>
    public float Length => (float)sampleCount / (sampleRate * channels);

    public void Read(int first, Span<short> target) => read(first, target);

    public short[] ReadAll()
    {
        var samples = GC.AllocateUninitializedArray<short>(sampleCount);
        read(0, samples);
        return samples;
    }
}
