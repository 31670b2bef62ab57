/*
 * Builds the game level and the canvas of the views on a stage of its own, and records what views
 * and sounds announce. The constructor binds the services, subscribes to the signals and then
 * starts the composition, whose callback puts the canvas on the persistent node. Tests open views
 * through Views, look them up with Find, let time run with Stage.Play and read Heard. BindWidgets
 * is separate because WidgetWorld needs the same services without the level.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Ui;

/// <summary>The game level and the canvas of the views, with the features' and the tests' own templates.</summary>
internal sealed class UiWorld : IDisposable
{
    private readonly Composition _composition;

    public UiWorld(float width = 1125, float height = 2436)
    {
        Stage = new Stage(new Vector2(width, height));
        var composer = new Composer(Signals);
        Bind(composer, Stage);
        // Subscribed before the composition starts, so that signals raised during the start are
        // recorded too.
        Signals.Subscribe<ViewSignals.Shown>(signal => Heard.Add($"{signal.ViewName} shown"));
        // The window that closes last gives, for example, "FirstWindow hidden, all closed", the
        // others only "SecondWindow hidden".
        Signals.Subscribe<ViewSignals.Hidden>(signal => Heard.Add($"{signal.ViewName} hidden{(signal.AllWindowsArerClosed ? ", all closed" : "")}"));
        Signals.Subscribe<AudioSignals.PlayAudioRequest>(signal => Heard.Add(string.Join(",", signal.Keys)));
        _composition = composer.Start(container =>
        {
            Stage.Persistent.Children.Add(ViewCanvas.Build());
            // The _composition field is still unset until Start returns, so the callback has to
            // inject through the container it is given.
            Stage.Persistent.SetInjector(container.Inject);
        });
    }

    public Stage Stage { get; }

    public SignalBus Signals { get; } = new();

    /// <summary>What views and sounds did, in order.</summary>
    public List<string> Heard { get; } = [];

    public IViewController Views => Get<IViewController>();

    public T Get<T>()
        where T : notnull => _composition.Resolve<T>();

    /// <summary>Puts objects on the stage as a part of the game's scene.</summary>
    public Node Add(Node node)
    {
        // Set before the parent, so that the injector is in place when the node joins the stage.
        node.SetInjector(_composition.Inject);
        node.SetParent(Stage.Root);
        return node;
    }

    /// <summary>
    /// Includes inactive nodes, so a hidden view is found as well. Single throws when there is none
    /// or more than one.
    /// </summary>
    public T Find<T>()
        where T : class => Stage.Root.AllInChildren<T>(inactive: true).Single();

    // What fills the main screens asks for the whole game.
    private static Templates WithEmptyScreens(Templates all)
    {
        var templates = new Templates();
        var filled = (string[])[GameLevel.CountersFolder, GameLevel.ScreensFolder, GameLevel.TabsFolder, GameLevel.OverlaysFolder, GameLevel.LeftButtonsFolder, GameLevel.RightButtonsFolder];
        // Leaves out the paths that begin with one of the filled folders. A path that is left out
        // has no template here unless somebody adds one later.
        foreach (var path in all.Under("Prefabs").Where(path => !Array.Exists(filled, folder => path.StartsWith(folder, StringComparison.Ordinal))))
        {
            // Only passes the request on: the object is made from the full set when the path is
            // asked for, not while copying.
            templates.Add(path, () => all.Instantiate(path));
        }

        return templates;
    }

    /// <summary>What the game level and the views ask for.</summary>
    public static void Bind(Composer composer, Stage stage)
    {
        composer.InstanceAs(stage);
        // The tests' templates are added after the filter. TestShop lies in the screens folder and
        // would be dropped if both assemblies went through WithEmptyScreens together.
        composer.InstanceAs(WithEmptyScreens(new Templates().AddAllOf(typeof(Kit).Assembly)).AddAllOf(typeof(UiWorld).Assembly));
        composer.InstanceAs<IPreferences>(new MemoryPreferences());
        composer.Single<IngameNotificationSystem>();
        // TestRow serves both entries, one under its own type and one under StoreTypes.Clothes.
        composer.InstanceAs(new[] { new PoolSettings(typeof(TestRow), typeof(TestRow), 1), new PoolSettings(StoreTypes.Clothes, typeof(TestRow)) });
        composer.SingleSelfOnly<GeneralPool>();
        composer.SingleSelfOnly<ViewFactory>(eager: true);
        composer.SingleAs<IViewController, ViewController>();
        composer.Single<HintHandler>();
        composer.Single<WindowHandler>();
        composer.Single<TutorialHandler>();
        composer.InstanceAs<ITutorials>(new Lessons());
        composer.Single<GameScreenManager>(eager: true);
        BindWidgets(composer);
    }

    /// <summary>What single widgets ask for: looks, texts, a wallet and effects.</summary>
    public static void BindWidgets(Composer composer)
    {
        composer.InstanceAs(new GameData());
        composer.Single<ViewConfig>();
        composer.Single<StartupSettings>();
        composer.Single<LocalizationRegistry>();
        composer.Single<LocalizationService>();
        composer.Single<CurrencyService>(eager: true);
        composer.Single<EffectsRegistry>();
        composer.SingleSelfOnly<EffectsPool>();
        composer.Single<EffectsManager>(eager: true);
    }

    public void Dispose()
    {
        // Goes before the stage, so that services can still reach their nodes while they are
        // disposed.
        _composition.Dispose();
        Stage.Dispose();
    }
}
