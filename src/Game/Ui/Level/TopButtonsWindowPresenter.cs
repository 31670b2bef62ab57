using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Level;

/// <summary>The two groups of round buttons below the counters, which make way for a concert.</summary>
public sealed class TopButtonsWindowPresenter(Node left, Node right) : Component
{
    [Inject]
    public void Construct(SignalBus signalBus)
    {
        Life.Add(signalBus.GetStream<ViewSignals.TopButtonsViewSignals.Show>().Subscribe(_ => ShowTopButtonsView()));
        Life.Add(signalBus.GetStream<ViewSignals.TopButtonsViewSignals.Hide>().Subscribe(_ => HideTopButtonsView()));
    }

    public void ShowTopButtonsView() => Switch(true);

    public void HideTopButtonsView() => Switch(false);

    private void Switch(bool isShown)
    {
        left.SetActive(isShown);
        right.SetActive(isShown);
    }
}
