/*
 * Prepares a stage and a composition for single widgets, without the game level or its canvas.
 * RecordedViews is bound as the view controller, so no real view opens. The stage, the signals and
 * the views are made by property initializers, which run before the constructor binds them.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Ui;

/// <summary>A stage for single widgets, with a wallet behind them and recorded views around them.</summary>
internal sealed class WidgetWorld : IDisposable
{
    private readonly Composition _composition;

    public WidgetWorld(Action<Composer>? more = null)
    {
        // Static state that outlives this world, so each world sets it again before its services
        // are made.
        CurrencyExtensions.Initialize([], new GeneralSettings());
        var composer = new Composer(Signals);
        composer.InstanceAs(Stage);
        composer.InstanceAs<IViewController>(Views);
        composer.InstanceAs(new Templates().AddAllOf(typeof(Kit).Assembly));
        UiWorld.BindWidgets(composer);
        // Lets a test add its own bindings while the composition hasn't started yet.
        more?.Invoke(composer);
        _composition = composer.Start();
        // Set once on the root, so Add only has to attach a node.
        Stage.Root.SetInjector(_composition.Inject);
    }

    public Stage Stage { get; } = new(new Vector2(1125, 2436));

    public SignalBus Signals { get; } = new();

    public RecordedViews Views { get; } = new();

    public CurrencyService Wallet => Get<CurrencyService>();

    public T Get<T>()
        where T : notnull => _composition.Resolve<T>();

    public Node Add(Node node)
    {
        node.SetParent(Stage.Root);
        // Gives new nodes a moment to start before the test touches them.
        Stage.Play(0.05);
        return node;
    }

    public void Dispose()
    {
        _composition.Dispose();
        Stage.Dispose();
    }
}
