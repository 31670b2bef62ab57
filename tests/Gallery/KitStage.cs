using Korvalith.DevTools;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.LocalServices;

namespace Korvalith.Gallery;

/// <summary>A stage with the whole game of a new player behind it.</summary>
public static class KitStage
{
    /// <summary>The code of the language that the next game speaks.</summary>
    public static string Language { get; set; } = "en";

    /// <summary>A game is composed, and nothing of it shown yet.</summary>
    public static event Action<IContainer>? Composed;

    public static IContainer Show(Stage stage, params ReadOnlySpan<Node> content)
    {
        var game = Compose(stage);
        stage.Root.SetInjector(game.Inject);
        stage.Root.Children.Add(new Node("Page") { Components = { new Image { Color = Palette.Plum } } }.Fill().Holding(new Node("Content").FitAll().Holding(content)));
        return game;
    }

    /// <summary>The game level and the canvas of the views, as features fill them.</summary>
    public static IContainer ShowLevel(Stage stage)
    {
        var game = Compose(stage);
        var scene = new Node("Game").Fill();
        scene.SetInjector(game.Inject);
        stage.Root.Children.Add(scene);
        scene.Children.Add(GameLevel.Build());
        return game;
    }

    /// <summary>Room for figures without a game, all of it in view on every screen.</summary>
    public static Node Phone(Stage stage)
    {
        var phone = new Node("Phone").FitAll();
        stage.Root.Children.Add(phone);
        return phone;
    }

    /// <summary>Plays on until the backend, which takes its own time on another thread, has answered.</summary>
    public static void Await(Stage stage, Func<bool> isAnswered)
    {
        for (var patience = 2000; !isAnswered() && patience > 0; patience--)
        {
            stage.Play(0.02);
            Thread.Sleep(2);
        }
    }

    private static IContainer Compose(Stage stage)
    {
        var player = Directory.CreateTempSubdirectory("korvalith-gallery");
        var folderLock = FolderLock.TryTake(player.FullName);
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            // Windows deletes no file that somebody holds.
            folderLock?.Dispose();
            player.Delete(recursive: true);
        };
        var game = new LocalGame(stage, new Device(Language, _ => { }), ShippedContent.Folder, player.FullName, folderLock: folderLock, devTools: new DevToolsInstaller()).Compose();
        Composed?.Invoke(game);
        SpeakLanguage(game);
        game.Resolve<TutorialService>().SkipAll = true;
        AwaitProgress(game, stage);
        return game;
    }

    // What a page sets up would be lost when the progress arrives after it.
    private static void AwaitProgress(IContainer game, Stage stage)
    {
        var isLoaded = false;
        game.Resolve<SignalBus>().Subscribe<ProgressSignals.LoadPlayerData>(() => isLoaded = true);
        Await(stage, () => isLoaded);
    }

    // Loading a new player's game switches back to the language of the machine.
    private static void SpeakLanguage(IContainer game)
    {
        var texts = game.Resolve<LocalizationService>();
        game.Resolve<SignalBus>().Subscribe<LocalizationSignals.LanguageChanged>(Insist);
        Insist();

        void Insist()
        {
            if (texts.LanguageCode != Language)
            {
                texts.SetLanguage(Language);
            }
        }
    }
}
