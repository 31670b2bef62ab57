using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Korvalith.Engine.Audio;
using Korvalith.Engine.Platform;
using Microsoft.Xna.Framework.Audio;

namespace Korvalith.Desktop.Sound;

/// <summary>The machine's sound device. Where there is none the game plays on in silence.</summary>
public sealed class Speakers : IAudioDevice
{
    /// <summary>Seconds. Longer ones would take tens of megabytes.</summary>
    private const float LongestWhole = 20;

    private readonly ConditionalWeakTable<Clip, SoundEffect> _sounds = [];
    private bool _isSilent;

    public IVoice? Open(Clip clip, bool loop)
    {
        if (_isSilent)
        {
            return null;
        }

        try
        {
            return new Voice(clip.Length > LongestWhole ? Song.Open(clip, loop) : Open(_sounds.GetValue(clip, Load), loop));
        }
        catch (NoAudioHardwareException problem)
        {
            _isSilent = true;
            PlatformLog.Warning($"No sound device, playing silently: {problem.Message}");
            return null;
        }
    }

    private static SoundEffectInstance Open(SoundEffect sound, bool loop)
    {
        var instance = sound.CreateInstance();
        instance.IsLooped = loop;
        return instance;
    }

    private static SoundEffect Load(Clip clip)
    {
        var bytes = new byte[clip.SampleCount * sizeof(short)];
        clip.Read(0, MemoryMarshal.Cast<byte, short>(bytes.AsSpan()));
        return new SoundEffect(bytes, clip.SampleRate, clip.Channels == 1 ? AudioChannels.Mono : AudioChannels.Stereo);
    }

    private sealed class Voice(SoundEffectInstance instance) : IVoice
    {
        public float Volume
        {
            set => instance.Volume = value;
        }

        public void Play()
        {
            try
            {
                if (instance.State == SoundState.Paused)
                {
                    instance.Resume();
                }
                else
                {
                    instance.Play();
                }
            }
            catch (InstancePlayLimitException)
            {
                // More sounds at once than the device can mix: nobody misses one of them.
            }
        }

        public void Pause()
        {
            // A song that is paused before it has begun would never ask for more than its first seconds.
            if (instance.State == SoundState.Playing)
            {
                instance.Pause();
            }
        }

        public void Dispose() => instance.Dispose();
    }
}
