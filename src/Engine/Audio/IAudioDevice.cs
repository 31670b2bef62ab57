namespace Korvalith.Engine.Audio;

/// <summary>Where sound is heard.</summary>
public interface IAudioDevice
{
    /// <summary>Makes a clip ready to be heard; none when the machine is silent.</summary>
    IVoice? Open(Clip clip, bool loop);
}
