/*
 * Turns requests for keys into sounds on a channel. The constructor subscribes to the three
 * request signals and starts loading the registry's clips; holders join through AddAudioHolders
 * and are bound to the switch they obey. A request to play goes from keys to rows, from the first
 * row's type to a holder, and from the rows' paths to clips, which may still be on their way. A
 * holder has to be there before its channel is asked to play, or the request ends in a warning.
 */
using Korvalith.Engine.Audio;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Core.Audio;

/// <summary>Everything that is heard: features ask for sounds by key, and this service finds them and the channel that plays them.</summary>
public sealed class AudioService : IPlayerStateInitializer
{
    /// <summary>How long music that can't be had is left alone.</summary>
    private static readonly TimeSpan RestBeforeNextTry = TimeSpan.FromSeconds(30);

    private readonly AudioResourcesService _audioResourcesService;
    private readonly AudioSettingsRegistry _audioSettings;
    private readonly List<AudioHolder> _audioHolders = [];
    /// <summary>
    /// Both states begin as off: what is asked for before a progress is loaded is set up in its
    /// holder but stays silent until the state turns on.
    /// </summary>
    private readonly ReactiveProperty<bool> _musicState = new();
    private readonly ReactiveProperty<bool> _soundState = new();

    public AudioService(SignalBus signalBus, AudioResourcesService audioResourcesService, AudioSettingsRegistry registry)
    {
        _audioResourcesService = audioResourcesService;
        _audioSettings = registry;
        signalBus.Subscribe<AudioSignals.PlayAudioRequest>(Play);
        signalBus.Subscribe<AudioSignals.StopAudioRequest>(Stop);
        signalBus.Subscribe<AudioSignals.SwitchAudioStateRequest>(Switch);
        // Nobody waits for these tasks; the resources service keeps them, and a failed load is
        // logged there and ends as null.
        foreach (var row in registry)
        {
            audioResourcesService.PreloadAudioClipAsync(row.Path);
        }
    }

    public ReadOnlyReactiveProperty<bool> MusicState => _musicState;

    /// <summary>Rules speech, too.</summary>
    public ReadOnlyReactiveProperty<bool> SoundState => _soundState;

    public void AddAudioHolders(AudioHolder holder)
    {
        _audioHolders.Add(holder);
        // A reactive property hands over its current value on subscription, so the holder must
        // have its sources by now.
        holder.BindAudioState(StateOf(holder.AudioType));
    }

    public bool HasAudioClip(string key) => _audioSettings.GetById(key) is not null;

    /// <summary>
    /// A clip that isn't loaded can't be playing, so the holders aren't even asked.
    /// </summary>
    public bool IsAudioPlaying(string key) => FindClip(key) is { } clip && _audioHolders.Exists(holder => holder.IsAudioClipPlaying(clip));

    /// <param name="keys">One of them begins, and the others follow it.</param>
    /// <param name="volumes">One for each key; absent means full volume.</param>
    /// <param name="shuffle">How the one that begins is chosen.</param>
    public void PlayAudio(string[] keys, float[]? volumes, ShuffleClip shuffle) => Play(keys, volumes, shuffle, isLooped: false);

    /// <summary>Repeats the one that is chosen.</summary>
    public void PlayAudioLoop(string[] keys, float[]? volumes, ShuffleClip shuffle) => Play(keys, volumes, shuffle, isLooped: true);

    public void StopAudio(AudioType audioType, float hidingTime)
    {
        if (HolderOf(audioType) is { } holder)
        {
            // A negative time leaves the fade to the holder, which then takes its own 0.75
            // seconds.
            holder.StopCurrentAudio(hidingTime);
            PlatformLog.Info($"[Audio] StopAudio of AudioType.{audioType}");
        }
        else
        {
            PlatformLog.Warning($"AudioHolder not found: {audioType}");
        }
    }

    /// <summary>Silences one sound at once. One that doesn't play, or was never made, is silent already.</summary>
    public void StopAudioClip(string key)
    {
        if (_audioSettings.GetById(key) is { } row && HolderOf(row.Type) is { } holder && FindClip(key) is { } clip)
        {
            holder.StopAudioClip(clip);
            PlatformLog.Info($"[Audio] StopAudioClip of {key}");
        }
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.SoundState = _soundState.Value;
        playerData.MusicState = _musicState.Value;
    }

    /// <summary>
    /// Setting a state is enough to start or fade the holders bound to it; an unchanged value
    /// notifies nobody.
    /// </summary>
    public void LoadFromPlayerState(PlayerData playerData)
    {
        _musicState.Value = playerData.MusicState;
        _soundState.Value = playerData.SoundState;
    }

    private ReactiveProperty<bool> StateOf(AudioType type) => type == AudioType.Music ? _musicState : _soundState;

    private AudioHolder? HolderOf(AudioType type) => _audioHolders.Find(holder => holder.AudioType == type);

    private void Switch(AudioSignals.SwitchAudioStateRequest request)
    {
        // StateOf gives speech the state of sounds, so a switch for speech would turn those over,
        // too.
        if (request.Type != AudioType.Speech)
        {
            var state = StateOf(request.Type);
            state.Value = !state.Value;
        }
    }

    private void Play(AudioSignals.PlayAudioRequest request)
    {
        if (request.IsLooped)
        {
            PlayAudioLoop(request.Keys, request.Volumes, request.ShuffleClip);
        }
        else
        {
            PlayAudio(request.Keys, request.Volumes, request.ShuffleClip);
        }
    }

    private void Play(string[] keys, float[]? volumes, ShuffleClip shuffle, bool isLooped)
    {
        // Keys without a row drop out here, and the first row left chooses the channel for the
        // whole list.
        var wanted = Array.FindAll(Array.ConvertAll(keys, _audioSettings.GetById), row => row is not null);
        if (wanted.Length == 0 || HolderOf(wanted[0]!.Type) is not { } holder)
        {
            PlatformLog.Warning($"[Audio] AudioHolder not found: {string.Join(" | ", keys)}");
            return;
        }

        // All keys are passed on, not just the wanted ones, because volumes are matched by
        // position: if the second of three keys has no row, the third still gets the third volume.
        Play(holder, Array.ConvertAll(wanted, row => _audioResourcesService.GetAudioClip(row!.Path)), keys, volumes, shuffle, isLooped);
    }

    /// <summary>Begins with what is ready; the others take their turns once they have come.</summary>
    private void Play(AudioHolder holder, Task<Clip?>[] clips, string[] keys, float[]? volumes, ShuffleClip shuffle, bool isLooped)
    {
        // Taken before the tracks are looked up: a clip that arrives in between is then in both
        // lists, and Except drops the double. The other way round it could be missing from both.
        var coming = Array.FindAll(clips, clip => !clip.IsCompleted);
        var tracks = FindTracks(keys, volumes).ToList();
        if (tracks.Count > 0)
        {
            holder.PlayAudioForced(tracks, holder.GetClipIdx(tracks, shuffle), isLooped ? true : null);
            if (coming.Length > 0)
            {
                // Has to follow PlayAudioForced, which clears what the holder expects. The
                // holder's playlist reads this same list, so tracks added here get their turn
                // without a new start.
                holder.Expect(Task.WhenAll(coming), () => tracks.AddRange([.. FindTracks(keys, volumes).Except(tracks)]));
            }
        }
        else if (coming.Length > 0)
        {
            // Each round has at least one task fewer to wait for, so the calls end: if three are
            // coming and all fail, the third arrival at the latest leads to the warning.
            holder.Expect(Task.WhenAny(coming), () => Play(holder, clips, keys, volumes, shuffle, isLooped));
        }
        else
        {
            PlatformLog.Warning($"[Audio] Clips not found: {string.Join(" | ", keys)}");
            // The retry goes through the overload that takes keys, since it asks for the clips
            // afresh; this one would see the same finished tasks. A newer request to the holder
            // replaces the wait.
            if (holder.AudioType == AudioType.Music)
            {
                // Nobody asks for it again before the next concert. Any other sound would come too late.
                holder.Expect(Task.Delay(RestBeforeNextTry, ObservableSystem.DefaultTimeProvider), () => Play(keys, volumes, shuffle, isLooped));
            }
        }
    }

    private void Stop(AudioSignals.StopAudioRequest request)
    {
        // With a key, the type in its row decides the channel, and the request's own type and
        // hiding time aren't used.
        if (string.IsNullOrEmpty(request.AudioClipKey))
        {
            StopAudio(request.Type, request.HidingTime);
        }
        else
        {
            StopAudioClip(request.AudioClipKey);
        }
    }

    /// <summary>
    /// Runs anew at each enumeration and so sees clips that have come since. With two keys and one
    /// volume, the second key gets 1.
    /// </summary>
    private IEnumerable<AudioTrack> FindTracks(string[] keys, float[]? volumes) => keys
        .Select((key, index) => (Clip: FindClip(key), Volume: index < volumes?.Length ? volumes[index] : 1))
        .Where(track => track.Clip is not null)
        .Select(track => new AudioTrack(track.Clip!, track.Volume));

    /// <summary>The sound, if it has been loaded.</summary>
    private Clip? FindClip(string key) =>
        _audioSettings.GetById(key) is { } row ? _audioResourcesService.FindAudioClip(row.Path) : null;
}
