using Korvalith.Engine.Drawing;
using Korvalith.Game.Ui.Animations;

namespace Korvalith.Game.Ui.Windows;

/// <summary>
/// A view that comes and goes in motion. It stays active, and counts as shown, until it has gone, but its buttons answer no more:
/// what they stood for is over.
/// </summary>
public abstract class BaseAnimatedView<TViewAnimation> : BaseView
    where TViewAnimation : class, IViewAnimation
{
    private bool _isLeaving;

    public override bool IsLeaving => _isLeaving;

    protected TViewAnimation? Animation { get; set; }

    public override void Show()
    {
        base.Show();
        _isLeaving = false;
        SetAnswering(true);
        IsComing = Animation is not null;
        Animation?.AnimateShow(() =>
        {
            IsComing = false;
            OnEndAnimatingShow();
        });
    }

    public override void Hide()
    {
        if (Animation is null)
        {
            OnEndAnimatingHide();
        }
        else
        {
            _isLeaving = true;
            SetAnswering(false);
            Animation.AnimateHide(OnEndAnimatingHide);
        }
    }

    /// <summary>Makes the animation from what the template holds.</summary>
    protected abstract void InitializeAnimation();

    protected override void OnCreated() => InitializeAnimation();

    protected override void OnDestroyed() => Animation?.Clear();

    protected virtual void OnEndAnimatingShow()
    {
    }

    protected virtual void OnEndAnimatingHide() => base.Hide();

    private void SetAnswering(bool isOn)
    {
        if (Node.Get<CanvasGroup>() is { } group)
        {
            group.Answers = isOn;
        }
    }
}

/// <summary>An animated view that is filled when it is shown.</summary>
public abstract class BaseAnimatedViewWithInput<TViewInput, TViewAnimation> : BaseAnimatedView<TViewAnimation>, IViewWithInput<TViewInput>
    where TViewAnimation : class, IViewAnimation
{
    public virtual void Show(TViewInput data) => Show();
}
