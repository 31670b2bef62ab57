using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Production.Taps.Rhythm;

/// <summary>A range of taps in a second and the sound that goes with it.</summary>
public sealed class TapFrequencySettings : IRegistryData
{
    public string SettingsName { get; init; } = "";

    public int From { get; init; }

    public int To { get; init; }

    public string TapAudioKey { get; init; } = "";

    public string Id => SettingsName;
}

public sealed class TapFrequencySettingsRegistry() : RegistryListBase<TapFrequencySettings>(
    new TapFrequencySettings { SettingsName = "Average", From = 3, To = 5, TapAudioKey = GameConstants.SOUND_TAP_AVERAGE },
    new TapFrequencySettings { SettingsName = "Fast", From = 6, To = int.MaxValue, TapAudioKey = GameConstants.SOUND_TAP_FAST })
{
    /// <summary>Who taps less often in a second has stopped tapping.</summary>
    public int MinimumTapCount => 3;
}
