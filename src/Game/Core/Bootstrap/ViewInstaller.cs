using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Binds the window system.</summary>
public static class ViewInstaller
{
    public static void InstallBindings(Roster game)
    {
        PoolInstaller.InstallBindings(game);
        game.DeclareSignals(
            "ViewSignals", "AddHolder", "Shown?", "Hidden?", "AbilityViewSignals.Show", "AbilityViewSignals.Hide", "TopButtonsViewSignals.Show?",
            "TopButtonsViewSignals.Hide");
        game.InstallEagerSingle("ViewFactory");
        game.BindServiceToInterface("IViewController", "ViewController");
        game.InstallModel("HintHandler", "WindowHandler", "TutorialHandler");
    }
}
