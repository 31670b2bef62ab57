/*
 * Binds the pools first, then the view factory, the controller and its handlers; InitialInstaller
 * runs it before anything else, and rules reach the windows through IViewController.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Binds the window system.</summary>
public static class ViewInstaller
{
    public static void InstallBindings(Composer composer)
    {
        PoolInstaller.InstallBindings(composer);
        composer.SingleSelfOnly<ViewFactory>(eager: true);
        composer.BindServiceToInterface<IViewController, ViewController>();
        composer.InstallModel<HintHandler>();
        composer.InstallModel<WindowHandler>();
        composer.InstallModel<TutorialHandler>();
    }
}
