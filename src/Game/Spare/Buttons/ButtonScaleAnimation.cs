/*
 * Swells a node to 1.1 and back to 1 in 0.24 seconds, and only then runs the callback.
 */
using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Buttons;

public sealed class ButtonScaleAnimation(Node target) : IButtonAnimation
{
    private const float TagetScale = 1.1f;
    private const float DefaultScale = 1;
    private const float StepTime = 0.12f;

    private Tween? _tween;

    public void AnimatePress(Action? callback)
    {
        // A second press during the motion kills the first sequence, callback included, so two
        // quick presses run the action once.
        Clear();
        _tween = Tweens.Sequence()
            .Append(target.ScaleTo(TagetScale, StepTime).SetEase(Ease.InOutBack))
            .Append(target.ScaleTo(DefaultScale, StepTime).SetEase(Ease.InOutBack))
            .Call(() => callback?.Invoke())
            .For(target);
    }

    public void Clear()
    {
        _tween?.Kill();
        target.LocalScale = Vector3.One;
    }
}
