/*
 * Fades a canvas group to full or zero opacity without setting a starting value first, so a show
 * that interrupts a hide carries on from the half-faded state. Subclasses change only the
 * durations.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;

namespace Korvalith.Game.Ui.Animations;

public class FadeViewAnimation(CanvasGroup canvasGroup) : TweenViewAnimation
{
    public virtual float ShowingTime => 0.5f;

    public virtual float HidingTime => 0.5f;

    protected override Sequence Appear() => Fade(1, ShowingTime);

    protected override Sequence Vanish() => Fade(0, HidingTime);

    private Sequence Fade(float opacity, float seconds) =>
        Tweens.Sequence().Append(canvasGroup.FadeTo(opacity, seconds).SetEase(Ease.OutCubic));
}

public sealed class FastFadeViewAnimation(CanvasGroup canvasGroup) : FadeViewAnimation(canvasGroup)
{
    public override float ShowingTime => 0.2f;

    public override float HidingTime => 0.2f;
}
