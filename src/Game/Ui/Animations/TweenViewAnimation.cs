/*
 * Runs the show and hide sequences that subclasses build, killing both before either starts. The
 * callback is appended as the last step, so a killed sequence does not reach it.
 */
using Korvalith.Engine.Motion;

namespace Korvalith.Game.Ui.Animations;

/// <summary>An animation of two sequences, of which at most one plays.</summary>
public abstract class TweenViewAnimation : IViewAnimation
{
    private Tween? _tweenShow;
    private Tween? _tweenHide;

    public bool IsHiding => _tweenHide is { IsOver: false, IsPlaying: true };

    public void AnimateShow(Action? callback)
    {
        // Comes before Appear, which may set starting values that a running tween would overwrite.
        Clear();
        _tweenShow = Finish(Appear(), callback);
    }

    public void AnimateHide(Action? callback)
    {
        Clear();
        _tweenHide = Finish(Vanish(), callback);
    }

    public void Clear()
    {
        _tweenShow?.Kill();
        _tweenHide?.Kill();
    }

    protected abstract Sequence Appear();

    protected abstract Sequence Vanish();

    private static Tween Finish(Sequence sequence, Action? callback) => callback is null ? sequence : sequence.Call(callback);
}
