/*
 * Puts a stage in front of a freshly composed set of game services, so that single pieces of the
 * interface or the whole level can be shown. Show and ShowLevel both begin with Compose, which
 * reads the balance, registers the services and signals and starts the container. They then give
 * the container's Inject to a root node before adding children to it, and return the container so
 * that the caller can resolve services from it.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Stars;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Desktop.Gallery;

/// <summary>A stage with as much of the game behind it as the pieces of the kit ask for.</summary>
internal static class KitStage
{
    public static IContainer Show(Stage stage, params ReadOnlySpan<Node> content)
    {
        // The injector is in place before the page is added, so it is there when the content comes
        // in.
        var game = Compose(stage);
        stage.Root.SetInjector(game.Inject);
        stage.Root.Children.Add(new Node("Page") { Components = { new Image { Color = Palette.Plum } } }.Fill().Holding(content));
        return game;
    }

    /// <summary>The game level and the canvas of the views, as features fill them.</summary>
    public static IContainer ShowLevel(Stage stage)
    {
        var game = Compose(stage);
        // The views' canvas goes under Persistent and the level under Root, so each branch gets an
        // injector. Both come from the same container, and thus views and level share their
        // services.
        stage.Persistent.SetInjector(game.Inject);
        stage.Persistent.Children.Add(ViewCanvas.Build());
        var scene = new Node("Game").Fill();
        scene.SetInjector(game.Inject);
        stage.Root.Children.Add(scene);
        scene.Children.Add(GameLevel.Build());
        return game;
    }

    /// <summary>
    /// Each call composes a new container for the given stage; nothing is kept here between calls.
    /// </summary>
    private static Composition Compose(Stage stage)
    {
        var composer = new Composer();
        composer.Instance(stage);
        composer.Instance(new Templates().AddAllOf(typeof(Kit).Assembly));
        composer.Instance(new Device("en", _ => { }));
        composer.Instance(ReadBalance());
        composer.InstanceAs<PoolSettings[]>([new(typeof(StarView), typeof(StarView)), new(typeof(NoteView), typeof(NoteView))]);
        composer.SingleSelfOnly<GeneralPool>();
        composer.Single<ViewConfig>();
        composer.Single<LocalizationRegistry>();
        composer.Single<LocalizationService>();
        composer.Single<ViewFactory>(eager: true);
        composer.Single<HintHandler>();
        composer.Single<WindowHandler>();
        composer.Single<ViewController>();
        composer.Single<GameScreenManager>(eager: true);
        composer.Single<GameContext>();
        composer.Single<StartupSettings>();
        composer.Single<CurrencyService>(eager: true);
        composer.Declare<FXSignals.RunEffectRequest>(optional: true);
        composer.Declare<LocalizationSignals.LanguageChanged>(optional: true);
        composer.Declare<SignalsToView.SelectScreenRequest>();
        composer.Declare<ViewSignals.AddHolder>();
        composer.Declare<ViewSignals.Shown>(optional: true);
        composer.Declare<ViewSignals.Hidden>(optional: true);
        return composer.Start();
    }

    private static GameData ReadBalance()
    {
        var balance = BalanceFiles.Read(ShippedContent.Folder);
        // Sections missing from the balance become an empty list and default settings, so
        // Initialize gets no null. It is called on a type, not through the container, and runs
        // before the container starts.
        CurrencyExtensions.Initialize(balance.Currency ?? [], balance.General ?? new GeneralSettings());
        return balance;
    }
}
