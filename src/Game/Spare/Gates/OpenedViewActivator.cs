using Korvalith.Engine.Composition;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Screens;

/// <summary>Shows its node on some screens, and on the others while one of the named views is open.</summary>
public sealed class OpenedViewActivator(ScreenType[] screenTypes, params string[] viewTypes) : GameScreenView(screenTypes)
{
    private IViewController? _viewController;

    [Inject]
    public void ConstructViews(SignalBus signalBus, IViewController viewController)
    {
        _viewController = viewController;
        Life.Add(signalBus.GetStream<ViewSignals.Shown>().Subscribe(_ => Active = CanBeActive()));
        Life.Add(signalBus.GetStream<ViewSignals.Hidden>().Subscribe(_ => Active = CanBeActive()));
        Active = CanBeActive();
    }

    public override bool CanBeActive() =>
        base.CanBeActive() || (_viewController is { } views && viewTypes.Select(ViewTypes.Find).Any(type => type is not null && views.IsViewShowing(type)));
}
