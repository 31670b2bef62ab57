using Korvalith.Engine.Composition;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tutorial.Overlay;

/// <summary>Shows what the lessons say and point at. The overlay is made when the first lesson needs it.</summary>
public sealed class TutorialViewController
{
    private readonly ViewFactory _viewFactory;
    private TutorialPresenter? _presenter;

    public TutorialViewController(SignalBus signals, ViewFactory viewFactory)
    {
        _viewFactory = viewFactory;
        signals.Subscribe<TutorialSignals.ShowPopup>(popup => Show()?.ShowText(popup.ResourceId, popup.Text, popup.WaitTapIndicator));
        signals.Subscribe<TutorialSignals.ShowHintArea>(hint => Show()?.ShowMask(hint));
        signals.Subscribe<TutorialSignals.HideAll>(() => _presenter?.Hide());
    }

    // Not through the view controller: a lesson survives the moment in which the game closes all windows.
    private TutorialPresenter? Show()
    {
        _presenter ??= _viewFactory.Spawn<TutorialPresenter>(typeof(TutorialPresenter));
        _presenter?.Show();
        return _presenter;
    }
}
