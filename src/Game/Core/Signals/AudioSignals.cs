/*
 * Carries requests to play, stop or switch audio as plain data. The play constructors all chain to
 * the one with keys and volumes, so a single key becomes a one-element array. Stopping goes by key
 * or by channel, depending on the constructor used.
 */
using Korvalith.Game.Core.Audio;

namespace Korvalith.Game.Core.Signals;

public static class AudioSignals
{
    public sealed class PlayAudioRequest
    {
        /// <summary>
        /// Volumes stay null here, and the looped flag is set after the chained constructor has
        /// run.
        /// </summary>
        public PlayAudioRequest(string key, bool isLooped = false)
            : this([key]) => IsLooped = isLooped;

        public PlayAudioRequest(string key, float volume, ShuffleClip shuffle = ShuffleClip.random)
            : this([key], [volume], shuffle)
        {
        }

        public PlayAudioRequest(string[] keys, ShuffleClip shuffle = ShuffleClip.random)
            : this(keys, null, shuffle)
        {
        }

        /// <summary>
        /// Keys and volumes are stored without a check that their lengths match.
        /// </summary>
        public PlayAudioRequest(string[] keys, float[]? volumes, ShuffleClip shuffle = ShuffleClip.random)
        {
            Keys = keys;
            Volumes = volumes;
            ShuffleClip = shuffle;
        }

        public string[] Keys { get; }

        /// <summary>One for each key; absent means full volume.</summary>
        public float[]? Volumes { get; }

        public ShuffleClip ShuffleClip { get; }

        public bool IsLooped { get; }
    }

    /// <summary>Stops one sound when it has a key, otherwise a whole channel.</summary>
    public sealed class StopAudioRequest
    {
        /// <summary>
        /// Negative, so it can't be mistaken for a real duration, not even for 0.
        /// </summary>
        public const float OwnFadeTime = -1;

        public StopAudioRequest(AudioType type, float hidingTime = OwnFadeTime)
        {
            Type = type;
            HidingTime = hidingTime;
        }

        /// <summary>
        /// Type keeps its enum default here, so test AudioClipKey before reading it.
        /// </summary>
        public StopAudioRequest(string audioClipKey, float hidingTime = OwnFadeTime)
        {
            AudioClipKey = audioClipKey;
            HidingTime = hidingTime;
        }

        public AudioType Type { get; }

        public float HidingTime { get; }

        public string? AudioClipKey { get; }
    }

    public sealed class SwitchAudioStateRequest(AudioType type)
    {
        public AudioType Type { get; } = type;
    }
}
