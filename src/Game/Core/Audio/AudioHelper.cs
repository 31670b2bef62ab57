using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Core.Audio;

public static class AudioHelper
{
    /// <summary>The instrument's own sound for an action, or the one that all share.</summary>
    public static string GetInstrumentKey(AudioService audioService, string actionKey, string instrumentName) =>
        audioService.HasAudioClip(actionKey + instrumentName) ? actionKey + instrumentName : actionKey + GameConstants.SOUND_GENERAL;
}
