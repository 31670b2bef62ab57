namespace Korvalith.Engine.Audio;

/// <summary>Plays one clip at a time.</summary>
public sealed class AudioSource : IDisposable
{
    private readonly AudioMixer _mixer;
    private Clip? _clip;
    private IVoice? _voice;
    private MixerGroup? _group;
    private float _volume = 1;
    private bool _isRunning;
    private double _heard;
    private double _startedAt;

    internal AudioSource(AudioMixer mixer) => _mixer = mixer;

    /// <summary>Another clip ends the present one.</summary>
    public Clip? Clip
    {
        get => _clip;
        set
        {
            if (_clip != value)
            {
                Stop();
                _clip = value;
            }
        }
    }

    /// <summary>From 0 to 1; heard at once.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            RefreshVolume();
        }
    }

    /// <summary>Counts from the next start.</summary>
    public bool Loop { get; set; }

    public MixerGroup? Group
    {
        get => _group;
        set
        {
            _group = value;
            RefreshVolume();
        }
    }

    public bool IsPlaying => _isRunning && (IsLooping || Elapsed < _clip!.Length);

    /// <summary>How many seconds of the clip have been heard; 0 again after its end.</summary>
    public float Time => _clip is null ? 0 : IsLooping ? (float)(Elapsed % _clip.Length) : Elapsed < _clip.Length ? (float)Elapsed : 0;

    private bool IsLooping { get; set; }

    private double Elapsed => _heard + (_isRunning ? _mixer.Now - _startedAt : 0);

    /// <summary>Starts the clip, or goes on after a pause; a clip that is playing starts again.</summary>
    public void Play()
    {
        if (_clip is null or { Length: <= 0 })
        {
            return;
        }

        if (_isRunning || _heard == 0)
        {
            Stop();
            IsLooping = Loop;
            OpenVoice(_clip);
        }

        _isRunning = true;
        _startedAt = _mixer.Now;
        Suspend(_mixer.IsSuspended);
    }

    public void Pause()
    {
        if (IsPlaying)
        {
            _heard = Elapsed;
            _isRunning = false;
            _voice?.Pause();
        }
    }

    public void Stop()
    {
        _voice?.Dispose();
        _voice = null;
        _isRunning = false;
        _heard = 0;
    }

    public void Dispose()
    {
        Stop();
        _mixer.Remove(this);
    }

    internal void RefreshVolume()
    {
        if (_voice is not null)
        {
            _voice.Volume = Math.Clamp(_volume * (_group?.Volume ?? 1), 0, 1);
        }
    }

    /// <summary>Lets what plays or was paused go on in a device that has changed.</summary>
    internal void Reopen()
    {
        if (_clip is not null && (IsPlaying || _heard > 0))
        {
            _voice?.Dispose();
            OpenVoice(_clip);
            Suspend(_mixer.IsSuspended);
        }
    }

    internal void Suspend(bool suspended)
    {
        if (suspended)
        {
            _voice?.Pause();
        }
        else if (IsPlaying)
        {
            _voice?.Play();
        }
    }

    private void OpenVoice(Clip clip)
    {
        _voice = _mixer.Device?.Open(clip, IsLooping, Time);
        RefreshVolume();
    }
}
