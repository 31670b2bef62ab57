/*
 * Registers the settings models, the level repository and, when they are switched on, the debug
 * settings with the composer. One call to InstallBindings does it all: the debug settings go in as
 * the very object that the caller passed, everything after them by type alone.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Analytics.Platforms;
using Korvalith.Game.Backend.Achievements;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Levels;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Swipes;
using Korvalith.Game.DevTools;
using Korvalith.Game.Profile.Rating;
using Korvalith.Game.Progression.Road.Map;
using Korvalith.Game.Store.Ads.Units;
using Korvalith.Game.Store.Products;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Data.Registries;

/// <summary>Binds the settings that only the build provides; of these balance data reaches the texts alone.</summary>
public static class RegistryInstaller
{
    public static void InstallBindings(Composer composer, DebugSettings? debugSettings)
    {
        // The pattern is false for null as well, so absent and disabled debug settings end alike:
        // nothing is bound here, and a consumer of DebugSettings has to cope with that.
        if (debugSettings is { IsDebugSettingsEnabled: true })
        {
            PlatformLog.Info("DEBUG SETTINGS IS ENABLED!");
            composer.Instance(debugSettings);
        }

        composer.InstallModel<LevelRegistry>();
        composer.InstallModel<ViewConfig>();
        composer.InstallModel<LocalizationRegistry>();
        composer.InstallModel<AnalyticsRegistry>();
        composer.InstallModel<FeedbackSettingsRegistry>();
        composer.InstallModel<EffectsRegistry>();
        composer.InstallModel<MediationRegistry>();
        composer.InstallModel<IAPSettingsRegistry>();
        composer.InstallModel<SocialAchievementsRegistry>();
        composer.InstallModel<GameConfig>();
        composer.InstallModel<AudioSettingsRegistry>();
        composer.InstallModel<InputSettings>();
        composer.InstallModel<CityViewsRegistry>();
        // The repository is installed as a service, unlike the models above it.
        composer.InstallService<LevelRepository>();
    }
}
