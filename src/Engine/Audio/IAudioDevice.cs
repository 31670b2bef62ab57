namespace Korvalith.Engine.Audio;

/// <summary>Where sound is heard.</summary>
public interface IAudioDevice
{
    /// <summary>The device has gone, or there is one again: what plays has to be opened anew.</summary>
    event Action? Changed;

    /// <summary>Makes a clip ready to be heard; none when the machine is silent.</summary>
    /// <param name="from">Seconds into the clip.</param>
    IVoice? Open(Clip clip, bool loop, float from = 0);
}
