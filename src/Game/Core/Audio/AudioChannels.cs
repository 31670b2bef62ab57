using Korvalith.Engine.Scene;

namespace Korvalith.Game.Core.Audio;

/// <summary>The players of all channels, which go on through every change of scenes.</summary>
public static class AudioChannels
{
    public static readonly IReadOnlyList<string> Names = Enum.GetNames<AudioType>();

    public static Node Build() => new("Audio")
    {
        Components =
        {
            new AudioHolder(AudioType.Music) { Loop = true, CurrentAudioLoop = true },
            new AudioHolder(AudioType.Sound) { Layers = 8 },
            new AudioHolder(AudioType.Speech),
        },
    };
}
