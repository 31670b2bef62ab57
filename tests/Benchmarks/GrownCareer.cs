using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices;

namespace Korvalith.Benchmarks;

/// <summary>
/// A player with a face, two full studios and no lesson before him. What a newcomer has on his screen is the mirror in which he chooses a
/// face, and little else.
/// </summary>
internal static class GrownCareer
{
    // Whatever greets a player who returns has come by then.
    private const int SecondsOfGreetings = 150;

    private static readonly ViewType[] Layers = Enum.GetValues<ViewType>();

    /// <summary>Lays the progress into the player's folder.</summary>
    public static void LayInto(string folder)
    {
        var progress = GameJson.Read<PlayerData>(File.ReadAllText(Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Saves")).Single()))!;
        progress.Timestamp = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        progress.Wallet[CurrencyType.Cash] = "1" + new string('0', 60);
        progress.TutorialKeys =
        [
            .. typeof(ITutorialScenario).Assembly.GetTypes()
                .Where(type => type.IsAssignableTo(typeof(ITutorialScenario)))
                .Select(type => TutorialIds.KeyOf(TutorialIds.Of(type))),
        ];
        progress.FactionChests = [];
        using var documents = new FileDocuments(folder);
        documents.Write("PlayerData", () => GameJson.Write(progress));
    }

    /// <summary>Goes on with the career, and closes what opens until the player is left alone with his Studio.</summary>
    public static IViewController OpenStudio(LocalGame game, Stage stage)
    {
        game.Open();
        while (!game.Scenes.IsLoaded(Const.GameScene))
        {
            stage.Play(0.05);
            Thread.Sleep(1);
        }

        var views = game.Compose().Resolve<IViewController>();
        for (var second = 0; second < SecondsOfGreetings; second++)
        {
            views.HideAll();
            stage.Play(1);
        }

        return views;
    }

    /// <summary>Tells what was measured, since a window before the Studio makes it another picture.</summary>
    public static string Describe(IViewController views)
    {
        var windows = Layers.SelectMany(views.ShownViews).Select(view => view.Name).ToArray();
        return windows.Length == 0 ? "the Studio of a grown career" : $"NOT THE STUDIO, but {string.Join(", ", windows)}";
    }
}
