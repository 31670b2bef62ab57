using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Endless motions of buttons, badges and spinners, and the way to a place in a list.</summary>
public static class TweenSequenceExtensions
{
    /// <summary>Swells again and again once it is played.</summary>
    public static Tween CreatePulseSequence(this Node node, float scale, float time, float interval) => Waiting(Tweens.Sequence()
        .Append(node.ScaleTo(scale, time).SetEase(Ease.InOutBack))
        .Append(node.ScaleTo(1, time).SetEase(Ease.Linear))
        .Wait(interval), node);

    /// <summary>Swells and pales again and again once it is played.</summary>
    public static Tween CreateGlowSequence(this CanvasGroup group, float scale, float time) => Waiting(Tweens.Sequence()
        .Append(group.Node.ScaleTo(scale, time / 2).SetEase(Ease.OutQuad))
        .Join(group.FadeTo(1 / scale, time / 2).SetEase(Ease.OutQuad))
        .Append(group.Node.ScaleTo(1, time / 2).SetEase(Ease.InQuad))
        .Join(group.FadeTo(1, time / 2).SetEase(Ease.InQuad)), group);

    /// <summary>Turns clockwise by the angle, over and over.</summary>
    public static Tween CreateRotateSequence(this Node node, float angle, float duration) =>
        node.TurnTo(new Vector3(0, 0, -angle), duration).SetEase(Ease.Linear).SetLoops(0);

    /// <summary>A text grows on its way to a place, and takes on another colour there.</summary>
    public static Sequence CreateFlyTextSequence(
        this Node node, Label text, float scale, float showTime, float hideTime, Vector2 endPosition, Color endColor, float scaleOvershoot) =>
        Tweens.Sequence()
            .Append(node.ScaleTo(node.LocalScale * scale, showTime).SetEase(Ease.OutBack, scaleOvershoot))
            .Join(node.MoveAnchoredTo(endPosition, showTime).SetEase(Ease.InOutSine))
            .Append(text.ColorTo(endColor, hideTime).SetEase(Ease.InQuad));

    /// <summary>Scrolls until the target lies in the middle of the screen.</summary>
    /// <param name="scrollView">Whose content moves.</param>
    /// <param name="target">Something in the content.</param>
    /// <param name="duration">In seconds.</param>
    /// <param name="xLock">Move along x; without either lock along both.</param>
    /// <param name="yLock">Move along y.</param>
    public static Tween FindLocation(this ScrollView scrollView, Node target, float duration, bool xLock = false, bool yLock = false) =>
        scrollView.Content.MoveWorldTo(Goal(scrollView, target, xLock || !yLock, yLock || !xLock), duration)
            .SetEase(Ease.InOutSine).OnComplete(scrollView.Stop);

    /// <inheritdoc cref="FindLocation(ScrollView, Node, float, bool, bool)"/>
    public static void FindLocation(this ScrollView scrollView, Node target) =>
        scrollView.Content.WorldPosition = Goal(scrollView, target, alongX: true, alongY: true);

    private static Vector3 Goal(ScrollView scrollView, Node target, bool alongX, bool alongY)
    {
        var place = target.WorldPosition;
        return scrollView.Content.WorldPosition - new Vector3(alongX ? place.X : 0, alongY ? place.Y : 0, 0);
    }

    private static Tween Waiting(Sequence sequence, object target) => sequence.SetLoops(0).For(target).Keep().Pause();
}
