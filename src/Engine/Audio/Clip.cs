namespace Korvalith.Engine.Audio;

/// <summary>Finished sound: interleaved 16-bit samples.</summary>
public sealed record Clip(string Name, short[] Samples, int SampleRate, int Channels)
{
    /// <summary>Length in seconds.</summary>
    public float Length => (float)Samples.Length / (SampleRate * Channels);
}
