namespace Korvalith.Engine.Audio;

/// <summary>A channel whose volume counts for every source that plays into it.</summary>
public sealed class MixerGroup
{
    private readonly AudioMixer _mixer;
    private float _volume = 1;

    internal MixerGroup(AudioMixer mixer, string name)
    {
        _mixer = mixer;
        Name = name;
    }

    public string Name { get; }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            _mixer.RefreshVolumes();
        }
    }
}
