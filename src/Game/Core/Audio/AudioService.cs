using Korvalith.Engine.Audio;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Core.Audio;

/// <summary>Everything that is heard: features ask for sounds by key, and this service finds them and the channel that plays them.</summary>
public sealed class AudioService : IPlayerStateInitializer
{
    private readonly AudioResourcesService _audioResourcesService;
    private readonly AudioSettingsRegistry _audioSettings;
    private readonly List<AudioHolder> _audioHolders = [];
    private readonly ReactiveProperty<bool> _musicState = new();
    private readonly ReactiveProperty<bool> _soundState = new();

    public AudioService(SignalBus signalBus, AudioResourcesService audioResourcesService, AudioSettingsRegistry registry)
    {
        _audioResourcesService = audioResourcesService;
        _audioSettings = registry;
        signalBus.Subscribe<AudioSignals.PlayAudioRequest>(Play);
        signalBus.Subscribe<AudioSignals.StopAudioRequest>(Stop);
        signalBus.Subscribe<AudioSignals.SwitchAudioStateRequest>(Switch);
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
        holder.BindAudioState(StateOf(holder.AudioType));
    }

    public bool HasAudioClip(string key) => _audioSettings.GetById(key) is not null;

    public bool IsAudioPlaying(string key) => FindClip(key) is { } clip && _audioHolders.Exists(holder => holder.IsAudioClipPlaying(clip));

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.SoundState = _soundState.Value;
        playerData.MusicState = _musicState.Value;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        _musicState.Value = playerData.MusicState;
        _soundState.Value = playerData.SoundState;
    }

    private ReactiveProperty<bool> StateOf(AudioType type) => type == AudioType.Music ? _musicState : _soundState;

    private AudioHolder? HolderOf(AudioType type) => _audioHolders.Find(holder => holder.AudioType == type);

    private void Switch(AudioSignals.SwitchAudioStateRequest request)
    {
        if (request.Type != AudioType.Speech)
        {
            var state = StateOf(request.Type);
            state.Value = !state.Value;
        }
    }

    private void Play(AudioSignals.PlayAudioRequest request)
    {
        var wanted = Array.FindAll(Array.ConvertAll(request.Keys, _audioSettings.GetById), row => row is not null);
        if (wanted.Length == 0 || HolderOf(wanted[0]!.Type) is not { } holder)
        {
            PlatformLog.Warning($"[Audio] AudioHolder not found: {string.Join(" | ", request.Keys)}");
            return;
        }

        var clips = Array.ConvertAll(wanted, row => _audioResourcesService.GetAudioClip(row!.Path));
        if (Array.TrueForAll(clips, clip => clip.IsCompleted))
        {
            Play(request, holder);
        }
        else
        {
            holder.Expect(Task.WhenAll(clips), () => Play(request, holder));
        }
    }

    private void Play(AudioSignals.PlayAudioRequest request, AudioHolder holder)
    {
        var tracks = request.Keys
            .Select((key, index) => (Clip: FindClip(key), Volume: index < request.Volumes?.Length ? request.Volumes[index] : 1))
            .Where(track => track.Clip is not null)
            .Select(track => new AudioTrack(track.Clip!, track.Volume))
            .ToArray();
        if (tracks.Length > 0)
        {
            holder.PlayAudioForced(tracks, holder.GetClipIdx(tracks, request.ShuffleClip), request.IsLooped ? true : null);
        }
        else
        {
            PlatformLog.Warning($"[Audio] Clips not found: {string.Join(" | ", request.Keys)}");
        }
    }

    private void Stop(AudioSignals.StopAudioRequest request)
    {
        if (request.AudioClipKey is not { Length: > 0 } key)
        {
            HolderOf(request.Type)?.StopCurrentAudio(request.HidingTime);
        }
        else if (_audioSettings.GetById(key) is { } row && FindClip(key) is { } clip)
        {
            HolderOf(row.Type)?.StopAudioClip(clip);
        }
        else
        {
            PlatformLog.Warning($"AudioHolder not found: {key}");
        }
    }

    /// <summary>The sound, if it has been loaded.</summary>
    private Clip? FindClip(string key) =>
        _audioSettings.GetById(key) is { } row && _audioResourcesService.GetAudioClip(row.Path) is { IsCompletedSuccessfully: true } clip ? clip.Result : null;
}
