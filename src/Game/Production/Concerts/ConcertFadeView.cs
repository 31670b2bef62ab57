/*
 * Answers each ConcertTransition signal with a fade to full darkness and back, giving half of the
 * duration to each way. BaseConcertAnimationHandler waits for the same half before it requests the
 * new screen, so both sides must go on dividing the time alike.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>The curtain between the studio and the stage.</summary>
public sealed class ConcertFadeView(Image curtain) : Component
{
    private Tween? _fade;

    [Inject]
    public void Construct(SignalBus signals) =>
        Life.Add(signals.GetStream<FXSignals.ConcertTransition>().Subscribe(transition => Fade(transition.FadeDuration / 2)));

    private void Fade(float seconds)
    {
        // A transition may begin while another still runs. The old one is stopped so that two
        // sequences don't pull at the same alpha.
        _fade?.Kill();
        _fade = Tweens.Sequence()
            .Append(curtain.FadeTo(1, seconds).SetEase(Ease.Linear))
            .Append(curtain.FadeTo(0, seconds).SetEase(Ease.Linear))
            .For(this);
    }

    [Template($"{GameLevel.OverlaysFolder}/3")]
    private static Node Template()
    {
        // Starts fully transparent, so that nothing is seen before the first transition.
        var curtain = new Image { Color = Palette.Night.WithAlpha(0), Raycast = false };
        return new Node("Curtain") { Components = { new Canvas { OverrideSorting = true, Order = UiOrder.Curtain }, curtain, new ConcertFadeView(curtain) } }.Fill(-200);
    }
}
