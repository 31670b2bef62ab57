using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.DevTools;
using Korvalith.Game.Store.Ads;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Composes the game. Objects come to life, load, save and run in the order in which they are bound here.</summary>
public static class MainInstaller
{
    /// <param name="debugSettings">The developers' switches, which a released build does not have.</param>
    public static void InstallBindings(Composer composer, DebugSettings? debugSettings = null, IDevTools? devTools = null)
    {
        SignalInstaller.InstallBindings(composer);
        RegistryInstaller.InstallBindings(composer, debugSettings);
        devTools?.InstallListeners(composer);
        InitialInstaller.InstallBindings(composer);
        composer.Transient<GameTimeTimer>();
        composer.Transient<RealTimeTimer>();
        composer.InstallService<AppLovinMaxHandler>();
        composer.InstallRule<AdsGameRule>();
        CoreInstaller.InstallBindings(composer);
        GameInstaller.InstallBindings(composer);
        TutorialInstaller.InstallBindings(composer);
        PlayerStateInstaller.InstallBindings(composer);
        devTools?.InstallTools(composer);
    }
}
