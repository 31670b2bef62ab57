using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Level;

/// <summary>The two groups of round buttons below the counters, which make way for a concert.</summary>
public sealed class TopButtonsWindowPresenter(Node left, Node right) : Component
{
    private bool _isCalled = true;
    private bool _isCovered;

    [Inject]
    public void Construct(SignalBus signalBus)
    {
        Life.Add(signalBus.GetStream<ViewSignals.TopButtonsViewSignals.Show>().Subscribe(_ => ShowTopButtonsView()));
        Life.Add(signalBus.GetStream<ViewSignals.TopButtonsViewSignals.Hide>().Subscribe(_ => HideTopButtonsView()));

        // The concerts that are won, and their chest, take the whole screen.
        Life.Add(signalBus.GetStream<ConcertSignals.ShowLevelPanelRequest>().Subscribe(_ => Switch(_isCalled, isCovered: true)));
        Life.Add(signalBus.GetStream<ConcertSignals.HideLevelPanelRequest>().Subscribe(_ => Switch(_isCalled, isCovered: false)));
    }

    public void ShowTopButtonsView() => Switch(isCalled: true, _isCovered);

    public void HideTopButtonsView() => Switch(isCalled: false, _isCovered);

    private void Switch(bool isCalled, bool isCovered)
    {
        (_isCalled, _isCovered) = (isCalled, isCovered);
        left.SetActive(isCalled && !isCovered);
        right.SetActive(isCalled && !isCovered);
    }
}
