using Korvalith.Engine;
using Korvalith.Engine.Audio;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Core.Audio;

/// <summary>Plays the sounds of one channel, one playlist at a time.</summary>
public sealed class AudioHolder(AudioType audioType) : Component, IUpdated
{
    private const float HideTime = 0.75f;
    private const float StartTime = 0.5f;

    private readonly Dictionary<string, int> _clipsRowCounters = [];
    private readonly SerialDisposable _expected = new();
    private AudioSource[] _soundLayers = [];
    private int _currentLayer;
    private Playlist? _playlist;
    private bool _audioState;

    public AudioType AudioType => audioType;

    /// <summary>How many sounds can be heard at once.</summary>
    public int Layers { get; init; } = 1;

    /// <summary>A playlist begins again after its last sound.</summary>
    public bool Loop { get; init; }

    /// <summary>A sound that nothing follows is repeated, unless its request says otherwise.</summary>
    public bool CurrentAudioLoop { get; init; }

    private AudioSource Current => _soundLayers[_currentLayer];

    [Inject]
    public void Construct(AudioService audioService, AudioSettingsRegistry registry)
    {
        var group = registry.AudioMixer.FindGroup(AudioType.ToString());
        _soundLayers = [.. Enumerable.Range(0, Layers).Select(_ => registry.AudioMixer.CreateSource(group))];
        Life.Add(_expected);
        audioService.AddAudioHolders(this);
    }

    public void BindAudioState(Observable<bool> state) => Life.Add(state.Subscribe(isOn =>
    {
        _audioState = isOn;
        if (isOn)
        {
            ContinueAudio();
        }
        else
        {
            StopCurrentAudio(HideTime);
        }
    }));

    /// <summary>Plays what is still on its way as soon as it has arrived, unless something newer is wanted by then.</summary>
    public void Expect(Task clips, Action play) => _expected.Disposable = Observable.FromAsync(_ => new ValueTask(clips))
        .ObserveOn(ObservableSystem.DefaultFrameProvider)
        .Subscribe(_ => play());

    /// <param name="tracks">The playlist.</param>
    /// <param name="index">The track with which it begins.</param>
    /// <param name="loop">Whether that track is repeated for ever; the holder's own way when absent.</param>
    public void PlayAudioForced(IReadOnlyList<AudioTrack> tracks, int index, bool? loop = null)
    {
        _expected.Disposable = null;
        _playlist = null;
        PlayInArrayForced(tracks, index, loop);
    }

    public int GetClipIdx(IReadOnlyList<AudioTrack> tracks, ShuffleClip shuffle) =>
        shuffle == ShuffleClip.inarow ? GetInARowClipIdx(tracks) : SharedRandom.Range(0, tracks.Count);

    public bool IsAudioClipPlaying(Clip clip) => Array.Exists(_soundLayers, source => source.Clip == clip && source.IsPlaying);

    public void StopCurrentAudio(float hideTime)
    {
        foreach (var source in _soundLayers.Where(source => source.IsPlaying))
        {
            FadeOut(source, hideTime < 0 ? HideTime : hideTime);
        }
    }

    /// <summary>Silences one sound at once.</summary>
    public void StopAudioClip(Clip clip)
    {
        foreach (var source in _soundLayers.Where(source => source.Clip == clip))
        {
            source.Stop();
        }
    }

    void IUpdated.Update(float seconds)
    {
        if (_playlist?.IsNextDue(Current) == true)
        {
            PassOn(_playlist);
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var source in _soundLayers)
        {
            Tweens.KillTarget(source);
            source.Dispose();
        }
    }

    private void PassOn(Playlist playlist)
    {
        playlist.IsPassingOn = true;
        FadeOut(Current, HideTime, () =>
        {
            _playlist = null;
            PlayInArrayForced(playlist.Tracks, playlist.Index + 1, null);
        });
    }

    private int GetInARowClipIdx(IReadOnlyList<AudioTrack> tracks)
    {
        var names = string.Concat(tracks.Select(track => track.Clip.Name));
        var index = _clipsRowCounters.TryGetValue(names, out var last) ? (last + 1) % tracks.Count : 0;
        return _clipsRowCounters[names] = index;
    }

    private void PlayInArrayForced(IReadOnlyList<AudioTrack> tracks, int index, bool? loop)
    {
        if (index >= tracks.Count && !Loop)
        {
            return;
        }

        index %= tracks.Count;
        var (clip, volume) = tracks[index];
        _currentLayer = NextLayer();
        Tweens.KillTarget(Current);
        var isPlayingAlready = Current.IsPlaying && Current.Clip == clip;
        Current.Volume = volume;
        Current.Loop = loop ?? CurrentAudioLoop;
        if (isPlayingAlready)
        {
            return;
        }

        // It may rest where a fade has left it.
        Current.Stop();
        Current.Clip = clip;
        if (loop != true && clip.Length > HideTime)
        {
            _playlist = new Playlist(tracks, index);
        }

        if (_audioState)
        {
            Current.Play();
        }
    }

    /// <summary>A silent one if there is any, so that a press doesn't cut off the sound of what it won.</summary>
    private int NextLayer()
    {
        var next = (_currentLayer + 1) % Layers;
        for (var step = 0; step < Layers; step++)
        {
            var layer = (next + step) % Layers;
            if (!_soundLayers[layer].IsPlaying)
            {
                return layer;
            }
        }

        return next;
    }

    private void ContinueAudio()
    {
        // Switching off may have cut the fade short that leads to the next track.
        _playlist?.IsPassingOn = false;
        if (!Current.IsPlaying)
        {
            Current.Play();
        }

        Fade(Current, 1, StartTime, from: 0);
    }

    private static void FadeOut(AudioSource source, float seconds, Action? onComplete = null) => Fade(source, 0, seconds, source.Volume).OnComplete(() =>
    {
        source.Pause();
        onComplete?.Invoke();
    });

    private static Tween Fade(AudioSource source, float volume, float seconds, float from)
    {
        Tweens.KillTarget(source);
        source.Volume = from;
        return Tweens.Float(source, () => source.Volume, value => source.Volume = value, volume, seconds).SetEase(Ease.InOutSine);
    }

    private sealed class Playlist(IReadOnlyList<AudioTrack> tracks, int index)
    {
        private float _heard;

        public IReadOnlyList<AudioTrack> Tracks => tracks;

        public int Index => index;

        /// <summary>Whether the fade has begun that ends with the next track.</summary>
        public bool IsPassingOn { get; set; }

        /// <summary>In time for a fade; after a stall the track may even be over, or have begun anew.</summary>
        public bool IsNextDue(AudioSource source)
        {
            if (IsPassingOn)
            {
                return false;
            }

            var isDue = source.Time < _heard || tracks[index].Clip.Length - source.Time <= HideTime;
            _heard = source.Time;
            return isDue;
        }
    }
}
