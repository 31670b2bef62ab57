using Korvalith.Engine.Audio;
using Korvalith.Engine.Audio.Synth;
using Korvalith.Engine.Platform;

namespace Korvalith.Game.Core.Audio;

/// <summary>Fetches sounds in the background and keeps them.</summary>
public sealed class AudioResourcesService(ClipLibrary library)
{
    private readonly Dictionary<string, Task<Clip?>> _preloaded = [];
    private readonly Dictionary<string, Task<Clip?>> _audiosCacheByPath = [];

    /// <summary>Has a sound ready before it is wanted.</summary>
    public Task PreloadAudioClipAsync(string path) => _preloaded[path] = Load(path, library.PrepareAsync);

    /// <summary>The sound, as soon as it is there; none when it can't be had. It overtakes those that nobody has asked for yet.</summary>
    public Task<Clip?> GetAudioClip(string path)
    {
        // What couldn't be had once is tried again.
        if (!_audiosCacheByPath.TryGetValue(path, out var clip) || clip is { IsCompletedSuccessfully: true, Result: null })
        {
            clip = _preloaded.TryGetValue(path, out var preloaded) && preloaded is { IsCompletedSuccessfully: true, Result: not null } ? preloaded : Load(path, LoadAtOnce);
            _audiosCacheByPath[path] = clip;
        }

        return clip;
    }

    /// <summary>The sound, if it is there already.</summary>
    public Clip? FindAudioClip(string path) => Ready(_audiosCacheByPath, path) ?? Ready(_preloaded, path);

    // On a thread of its own: songs that wait for one another would keep the few shared ones from everybody else.
    private Task<Clip?> LoadAtOnce(string path) =>
        Task.Factory.StartNew(() => library.Load(path), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    private static Clip? Ready(Dictionary<string, Task<Clip?>> clips, string path) =>
        clips.TryGetValue(path, out var clip) && clip.IsCompletedSuccessfully ? clip.Result : null;

    private static async Task<Clip?> Load(string path, Func<string, Task<Clip?>> load)
    {
        try
        {
            return await load(path).ConfigureAwait(false);
        }
        catch (Exception problem)
        {
            PlatformLog.Error($"[Audio] {path} can't be loaded: {problem}");
            return null;
        }
    }
}
