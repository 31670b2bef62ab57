namespace Korvalith.Engine.Audio;

/// <summary>
/// The program's sources and the groups into which they play. Without a device everything goes on as if it were heard.
/// </summary>
public sealed class AudioMixer
{
    private readonly List<AudioSource> _sources = [];
    private readonly List<MixerGroup> _groups;
    private readonly TimeProvider _clock;
    private double _now;
    private long _runsSince;
    private bool _isSuspended;

    /// <param name="device">None on a silent machine.</param>
    /// <param name="clock">Tells how far the clips have come.</param>
    /// <param name="groups">The names of the groups.</param>
    public AudioMixer(IAudioDevice? device, TimeProvider clock, params IEnumerable<string> groups)
    {
        Device = device;
        device?.Changed += () => _sources.ForEach(source => source.Reopen());
        _clock = clock;
        _runsSince = clock.GetTimestamp();
        _groups = [.. groups.Select(name => new MixerGroup(this, name))];
    }

    /// <summary>Holds every sound while nobody is there to listen.</summary>
    public bool IsSuspended
    {
        get => _isSuspended;
        set
        {
            if (value != _isSuspended)
            {
                _now = Now;
                _runsSince = _clock.GetTimestamp();
                _isSuspended = value;
                _sources.ForEach(source => source.Suspend(value));
            }
        }
    }

    internal IAudioDevice? Device { get; }

    /// <summary>Seconds in which sound could be heard.</summary>
    internal double Now => _now + (_isSuspended ? 0 : _clock.GetElapsedTime(_runsSince).TotalSeconds);

    public MixerGroup? FindGroup(string name) => _groups.Find(group => group.Name == name);

    public AudioSource CreateSource(MixerGroup? group = null)
    {
        var source = new AudioSource(this) { Group = group };
        _sources.Add(source);
        return source;
    }

    internal void RefreshVolumes() => _sources.ForEach(source => source.RefreshVolume());

    internal void Remove(AudioSource source) => _sources.Remove(source);
}
