/*
 * Takes the goal and the duration from each fade signal and moves the alpha of the canvas group
 * there evenly.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Fades the group beside it on request.</summary>
public sealed class EventsFadeView : Component
{
    private Tween? _fade;

    [Inject]
    public void Construct(SignalBus signalBus) => Life.Add(signalBus.GetStream<SignalsToView.EventsFadeSignal>().Subscribe(DoFade));

    private void DoFade(SignalsToView.EventsFadeSignal signal)
    {
        // A newer request ends the running fade, or both would write the alpha at once.
        _fade?.Kill();
        _fade = Node.Need<CanvasGroup>().FadeTo(signal.FadeValue, signal.FadeDuration).SetEase(Ease.Linear);
    }
}
