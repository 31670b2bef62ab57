using Korvalith.Engine.Audio;
using Korvalith.Engine.Audio.Synth;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Core.Audio;

/// <summary>Every sound that ships with the game: its file is its row.</summary>
public sealed class AudioSettingsRegistry(ClipLibrary library, AudioMixer audioMixer)
    : RegistryListBase<AudioSettings>([.. library.Paths.Reverse().Select(Row)])
{
    public AudioMixer AudioMixer => audioMixer;

    // Rows are loaded in their order: songs take longest and come last.
    private static AudioSettings Row(string path) => new()
    {
        Key = System.IO.Path.GetFileName(path),
        Type = Enum.Parse<AudioType>(path.Split('/')[^2]),
        Path = path,
    };
}
