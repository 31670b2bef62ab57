namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Binds the window system.</summary>
public static class ViewInstaller
{
    public static void InstallBindings(Roster game)
    {
        game.InstallSingle("GeneralPool");
        game.DeclareSignals(
            "ViewSignals", "AddHolder", "Shown?", "Hidden?", "AbilityViewSignals.Show", "AbilityViewSignals.Hide", "TopButtonsViewSignals.Show?",
            "TopButtonsViewSignals.Hide");
        game.InstallSingle("ViewFactory");
        game.BindServiceToInterface("IViewController", "ViewController");
        game.InstallModel("HintHandler", "WindowHandler", "TutorialHandler");
    }
}
