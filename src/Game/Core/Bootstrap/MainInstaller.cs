using System.Reflection;
using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.DevTools;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Composes the game. Objects come to life, load, save and run in the order in which they are bound here.</summary>
public static class MainInstaller
{
    /// <param name="debugSettings">The developers' switches, which a released build does not have.</param>
    /// <param name="platform">The assemblies that bring the platform's part of the services.</param>
    public static Roster InstallBindings(Composer composer, DebugSettings? debugSettings = null, params Assembly[] platform)
    {
        var game = new Roster(composer, [typeof(MainInstaller).Assembly, .. platform]);
        RegistryInstaller.InstallBindings(game, debugSettings);
        InitialInstaller.InstallBindings(game);
        game.InstallTransient("GameTimeTimer", "RealTimeTimer");
        game.InstallService("AppLovinMaxHandler", "FacebookAudienceAdsHandler");
        game.InstallRule("AdsGameRule");
        CoreInstaller.InstallBindings(game);
        GameInstaller.InstallBindings(game);
        TutorialInstaller.InstallBindings(game);
        PlayerStateInstaller.InstallBindings(composer);
        return game;
    }
}
