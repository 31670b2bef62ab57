using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.DevTools;

namespace Korvalith.Game.Data.Registries;

/// <summary>Binds the settings that only the build provides; of these balance data reaches the texts alone.</summary>
public static class RegistryInstaller
{
    public static void InstallBindings(Roster game, DebugSettings? debugSettings)
    {
        if (debugSettings is { IsDebugSettingsEnabled: true })
        {
            PlatformLog.Info("DEBUG SETTINGS IS ENABLED!");
            game.Composer.Instance(debugSettings);
        }

        game.InstallModel(
            "LevelRegistry", "StoreRegistry", "ViewConfig", "LocalizationRegistry", "AnalyticsRegistry", "FeedbackSettingsRegistry", "EffectsRegistry",
            "MediationRegistry", "IAPSettingsRegistry", "SocialAchievementsRegistry", "GameConfig", "AudioSettingsRegistry", "InputSettings",
            "CityViewsRegistry");
        game.InstallService("LevelRepository");
    }
}
