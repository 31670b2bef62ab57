/*
 * Registers the developers' tools with the composer in two parts: the console that listens to the
 * log, and the signals, services and rules behind the panels. The second part needs the first,
 * because DebugConsoleInfoRule takes the DebugConsole in its constructor.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.DevTools;

namespace Korvalith.DevTools;

public sealed class DevToolsInstaller : IDevTools
{
    public void InstallListeners(Composer composer) => composer.InstallService<DebugConsole>();

    public void InstallTools(Composer composer)
    {
        composer.Declare<OpenCheatPanel>(optional: true);
        composer.Declare<OpenDevInfoPanel>(optional: true);
        composer.InstallService<IndicationStatusService>();
        composer.InstallService<CheatService>();
        composer.InstallRule<DebugConsoleInfoRule>();
        composer.InstallService<DevKitRule>();
        composer.SingleSelfOnly<LoadPlayerStateTestRule>();
        composer.SingleSelfOnly<ResetServicesProgressTestRule>();
        composer.SingleSelfOnly<PrestigeResetServicesTestRule>();
        composer.SingleSelfOnly<UpdateGameTickTestRule>();
    }
}
