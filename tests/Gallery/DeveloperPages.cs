/*
 * Shows the developers' panel over the studio, opened at a given page or, in the last class, left
 * as it is built. DeveloperPage switches the environment, writes to the console and then adds the
 * panel, so the panel finds both ready.
 */
using Korvalith.DevTools;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;

namespace Korvalith.Gallery;

/// <summary>The developers' panel over a studio at work.</summary>
internal abstract class DeveloperPage(string name, int page) : IGalleryPage
{
    public string Name => $"developer-{name}";

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        game.Resolve<GameConfig>().CurrentEnvironment = "DEV";
        var console = game.Resolve<DebugConsole>();
        // One line of each level, so that the log has something of every kind to show.
        console.Info("[Studio] The band plays");
        console.Warning("[Ads] vid: unit failed to load, Error: nobody pays");
        console.Error("[Cheat] Add: \"many\" is no number");
        stage.Persistent.Children.Add(CheatPanel.Build());
        // The panel gets time in the scene before it is looked up and opened.
        stage.Play(0.6);
        stage.Persistent.GetInChildren<CheatPanel>()!.Open(page);
    }
}

internal sealed class DeveloperCheatsPage() : DeveloperPage("cheats", 0);

internal sealed class DeveloperStatePage() : DeveloperPage("state", 2);

internal sealed class DeveloperServicesPage() : DeveloperPage("services", 3);

internal sealed class DeveloperLogPage() : DeveloperPage("log", 4);

internal sealed class DeveloperLinesPage : IGalleryPage
{
    public string Name => "developer-hud";

    public void Build(Stage stage)
    {
        StudioPage.Show(stage);
        stage.Persistent.Children.Add(CheatPanel.Build());
    }
}
