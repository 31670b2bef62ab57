using Korvalith.Engine.Motion;

namespace Korvalith.Game.Ui.Animations;

/// <summary>Comes at once and stays for a while after it was hidden, so that what runs in it can end.</summary>
public sealed class DelayHideAnimation(float delaySeconds) : IViewAnimation
{
    private Tween? _delay;

    public void AnimateShow(Action? callback)
    {
        Clear();
        callback?.Invoke();
    }

    public void AnimateHide(Action? callback)
    {
        Clear();
        _delay = Tweens.Delayed(delaySeconds, () => callback?.Invoke());
    }

    public void Clear() => _delay?.Kill();
}
