/*
 * Hangs a hopping arrow on the edge of a target. Show starts the entrance, the hop and an optional
 * timer that calls Hide. PointAt moves and turns the outer node while the hop belongs to the inner
 * one, so it can run every frame without disturbing the animation.
 */
using System.Numerics;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Tutorial.Overlay;

/// <summary>Points at a place from below, or from above when there is no room below.</summary>
public sealed class TutorialHintArrowView : Component
{
    private const float Size = 190;
    private const float Gap = 15;
    private const float Hop = 50;
    private const float HopTime = 0.5f;
    private const float Entrance = 0.25f;

    private Node _animated = null!;
    private Tween? _end;

    /// <param name="duration">In seconds; without a positive one it stays.</param>
    public void Show(float duration)
    {
        // A timer left from an earlier call would hide the new arrow too soon.
        Hide();
        Node.SetActive(true);
        Node.LocalScale = Vector3.Zero;
        Node.ScaleTo(1, Entrance).SetEase(Ease.OutBack);
        _animated.AnchoredPosition = Vector2.Zero;
        _animated.MoveAnchoredTo(new Vector2(0, -Hop), HopTime).SetEase(Ease.OutSine).SetLoops(-1, LoopKind.Yoyo);
        _end = duration > 0 ? Tweens.Delayed(duration, Hide) : null;
    }

    public void Hide()
    {
        _end?.Kill();
        Tweens.KillTarget(Node);
        Tweens.KillTarget(_animated);
        Node.SetActive(false);
    }

    public void PointAt(Rect target, Rect screen)
    {
        // The arrow needs Gap + Size = 205 below the target. With the screen's lower edge at -960
        // the limit is -755: a target starting at -800 gets the arrow on its top edge, and the
        // half turn flips gap and hop too.
        var isLow = target.Y < screen.Y + Gap + Size;
        Node.LocalPosition = new Vector3(target.Center.X, isLow ? target.Top : target.Y, 0);
        Node.LocalEuler = new Vector3(0, 0, isLow ? 180 : 0);
    }

    internal static Node Build()
    {
        var view = new TutorialHintArrowView();
        return new Node("Arrow").Sized(0, 0).Asleep().With(view).Holding(
            new Node("Hopping").Sized(0, 0).Out(out view._animated).Holding(Kit.Icon("Tutorial/arrow", Size).Center(0, -Gap - (Size / 2))));
    }
}
