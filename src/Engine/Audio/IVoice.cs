namespace Korvalith.Engine.Audio;

/// <summary>One clip on its way to the ear.</summary>
public interface IVoice : IDisposable
{
    float Volume { set; }

    /// <summary>From the beginning, or on from where it was paused.</summary>
    void Play();

    void Pause();
}
