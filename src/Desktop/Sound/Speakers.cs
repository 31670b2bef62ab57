using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Korvalith.Engine;
using Korvalith.Engine.Audio;
using Korvalith.Engine.Platform;
using Microsoft.Xna.Framework.Audio;
using R3;

namespace Korvalith.Desktop.Sound;

/// <summary>The machine's sound device. While there is none the game plays on in silence.</summary>
public sealed class Speakers : IAudioDevice
{
    /// <summary>Seconds. Longer ones would take tens of megabytes.</summary>
    private const float LongestWhole = 20;

    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(2);

    private readonly ConditionalWeakTable<Clip, SoundEffect> _sounds = [];
    private bool _isOpen;
    private bool _isHeard;
    private bool _isSearching;
    private bool _isMissed;
    private long _played;

    public Speakers()
    {
        Observable.Interval(BetweenLooks).Subscribe(_ => Look());
        Search();
    }

    public event Action? Changed;

    public IVoice? Open(Clip clip, bool loop, float from = 0) => _isHeard
        ? new Voice(clip.Length > LongestWhole || from > 0 ? Song.Open(clip, loop, from) : Open(_sounds.GetValue(clip, Load), loop))
        : null;

    private void Look()
    {
        if (_isHeard)
        {
            var before = _played;
            _played = OpenAl.Played;
            if (_played == before)
            {
                _isHeard = false;
                Changed?.Invoke();
            }
        }

        if (!_isHeard && !_isSearching)
        {
            Search();
        }
    }

    // Away from the frames, as a device may take its time to answer.
    private void Search()
    {
        _isSearching = true;
        Background.Ask(() => Task.FromResult(OpenAl.FindDevice() && OpenDevice())).Subscribe(isFound =>
        {
            _isSearching = false;
            if (isFound)
            {
                _isOpen = _isHeard = true;
                _isMissed = false;
                _played = -1;
                Changed?.Invoke();
            }
            else if (!_isMissed)
            {
                _isMissed = true;
                OpenAl.Quieten();
                PlatformLog.Warning("No sound device, playing silently until there is one");
            }
        });
    }

    private bool OpenDevice()
    {
        if (_isOpen)
        {
            return OpenAl.Reopen();
        }

        // Tries only once. If it fails although there is a device, its exception ends the search for good.
        SoundEffect.Initialize();
        return true;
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

        public void Dispose()
        {
            // A device that has died can't stop what is paused. The next sound would get its place and be heard as the old one.
            if (instance.State == SoundState.Paused)
            {
                Play();
            }

            instance.Dispose();
        }
    }
}
