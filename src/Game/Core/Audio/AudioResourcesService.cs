using Korvalith.Engine.Audio;
using Korvalith.Engine.Audio.Synth;
using Korvalith.Engine.Platform;

namespace Korvalith.Game.Core.Audio;

/// <summary>Fetches sounds in the background and keeps them.</summary>
public sealed class AudioResourcesService(ClipLibrary library)
{
    private readonly Dictionary<string, Task<Clip?>> _audiosCacheByPath = [];

    /// <summary>The sound, as soon as it is there; none when it can't be had.</summary>
    public Task<Clip?> GetAudioClip(string path)
    {
        if (!_audiosCacheByPath.TryGetValue(path, out var clip))
        {
            clip = Load(path);
            _audiosCacheByPath.Add(path, clip);
        }

        return clip;
    }

    private async Task<Clip?> Load(string path)
    {
        try
        {
            return await library.LoadAsync(path).ConfigureAwait(false);
        }
        catch (Exception problem)
        {
            PlatformLog.Error($"[Audio] {path} can't be loaded: {problem}");
            return null;
        }
    }
}
