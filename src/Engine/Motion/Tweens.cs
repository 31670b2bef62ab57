/*
 * Builds a tween from a getter, a setter, an end and a length, ties it to its target and hands it
 * to the current stage's runner, which moves it from then on. Plain moves pass the property itself
 * to ValueTween. Turns the shortest way, paths, jumps, punches and shakes run a number from 0 to 1
 * instead, and the setter works out the property from it. Where these need the start, the getter
 * stores it in a captured variable, which works because ValueTween calls the getter once, before
 * its first set.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Motion;

/// <summary>Makes tweens. Unless told otherwise a single tween eases out (<see cref="Ease.OutQuad"/>) and a sequence keeps even time.</summary>
public static class Tweens
{
    /// <summary>
    /// Looked up on each use, so making a tween or adding one to a sequence throws when no stage is
    /// current.
    /// </summary>
    private static TweenRunner Runner => (Stage.Current ?? throw new InvalidOperationException("A tween needs a running stage")).Tweens;

    public static Sequence Sequence()
    {
        // Gets no target and keeps the linear ease of the base class, since another curve would
        // bend the time of all its steps.
        var sequence = new Sequence();
        Runner.Add(sequence);
        return sequence;
    }

    /// <summary>An action after a span of frame time.</summary>
    public static Tween Delayed(float seconds, Action action) => Sequence().Wait(seconds).Call(action);

    public static void KillTarget(object target) => Runner.KillTarget(target);

    /// <summary>
    /// The target only says whose tween this is, for KillTarget and for ending with a destroyed
    /// node or component; the value moves through get and set alone.
    /// </summary>
    public static ValueTween Float(object target, Func<float> get, Action<float> set, float end, float seconds) =>
        Start(target, new ValueTween<float, FloatBlend>(get, set, end, seconds));

    public static ValueTween Vector(object target, Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) =>
        Start(target, new ValueTween<Vector2, Vector2Blend>(get, set, end, seconds));

    public static ValueTween Vector(object target, Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        Start(target, new ValueTween<Vector3, Vector3Blend>(get, set, end, seconds));

    public static ValueTween MoveAnchoredTo(this Node node, Vector2 end, float seconds) =>
        Vector(node, () => node.AnchoredPosition, value => node.AnchoredPosition = value, end, seconds);

    public static ValueTween MoveLocalTo(this Node node, Vector3 end, float seconds) =>
        Vector(node, () => node.LocalPosition, value => node.LocalPosition = value, end, seconds);

    public static ValueTween MoveWorldTo(this Node node, Vector3 end, float seconds) =>
        Vector(node, () => node.WorldPosition, value => node.WorldPosition = value, end, seconds);

    public static ValueTween ScaleTo(this Node node, Vector3 end, float seconds) =>
        Vector(node, () => node.LocalScale, value => node.LocalScale = value, end, seconds);

    public static ValueTween ScaleTo(this Node node, float end, float seconds) => node.ScaleTo(new Vector3(end), seconds);

    public static ValueTween SizeTo(this Node node, Vector2 end, float seconds) =>
        Vector(node, () => node.SizeDelta, value => node.SizeDelta = value, end, seconds);

    /// <summary>Turns to the angles as they stand, also beyond a full turn.</summary>
    public static ValueTween TurnTo(this Node node, Vector3 end, float seconds) =>
        Vector(node, () => node.LocalEuler, value => node.LocalEuler = value, end, seconds);

    /// <summary>Turns the shortest way.</summary>
    public static ValueTween RotateTo(this Node node, Vector3 end, float seconds)
    {
        var start = Vector3.Zero;
        // The getter returns 0 and fills start, so t runs from 0 to 1. From 350 to 10 degrees the
        // turn is 20, and the node ends at 370, not at 10.
        return Float(node, () => ReadStart(node, out start), t => node.LocalEuler = start + (ShortestTurn(end - start) * t), 1, seconds);
    }

    public static ValueTween ColorTo(this Graphic graphic, Color end, float seconds) =>
        Start(graphic, new ValueTween<Color, ColorBlend>(() => graphic.Color, value => graphic.Color = value, end, seconds));

    /// <summary>
    /// Takes the colour afresh in each frame and replaces only its opacity, so a change to the
    /// other channels meanwhile is kept.
    /// </summary>
    public static ValueTween FadeTo(this Graphic graphic, float opacity, float seconds) =>
        Float(graphic, () => graphic.Color.A, value => graphic.Color = graphic.Color.WithAlpha(value), opacity, seconds);

    /// <summary>Along a smooth curve through the points, in the parent's space, at even speed before easing.</summary>
    public static ValueTween PathTo(this Node node, IReadOnlyList<Vector3> points, float seconds)
    {
        var curve = new CurvePath(points);
        // The start is a plain 0 because the curve knows only the points: the node's own place is
        // not read, and the first frame puts it on the curve.
        return Float(node, () => 0, t => node.LocalPosition = curve.PointAt(t), 1, seconds);
    }

    /// <summary>To a place in one or more leaps.</summary>
    public static ValueTween JumpTo(this Node node, Vector3 end, float height, int jumps, float seconds)
    {
        var start = Vector3.Zero;
        // A straight line to the end with the arc added on top. With a whole number of jumps the
        // arc is 0 at t = 1, so the node lands exactly on the end.
        return Float(node, () => ReadPlace(node, out start), t => node.LocalPosition = Vector3.Lerp(start, end, t) + (Vector3.UnitY * height * Leap(t * jumps)), 1, seconds);
    }

    /// <summary>Swings out and calms down to the angle it had; elasticity 0 never swings past it.</summary>
    public static ValueTween PunchRotation(this Node node, Vector3 strength, float seconds, int vibrato = 10, float elasticity = 1)
    {
        var start = Vector3.Zero;
        // Linear, because Punch shapes the motion itself and the default ease would crowd the
        // swings towards the beginning.
        return Float(node, () => ReadStart(node, out start), t => node.LocalEuler = start + (strength * Punch(t, vibrato, elasticity)), 1, seconds).WithEase(Ease.Linear);
    }

    public static ValueTween PunchScale(this Node node, Vector3 strength, float seconds, int vibrato = 10, float elasticity = 1)
    {
        var start = Vector3.One;
        return Float(node, () => ReadScale(node, out start), t => node.LocalScale = start + (strength * Punch(t, vibrato, elasticity)), 1, seconds).WithEase(Ease.Linear);
    }

    public static ValueTween PunchPosition(this Node node, Vector3 strength, float seconds, int vibrato = 10, float elasticity = 1)
    {
        var start = Vector3.Zero;
        return Float(node, () => ReadPlace(node, out start), t => node.LocalPosition = start + (strength * Punch(t, vibrato, elasticity)), 1, seconds).WithEase(Ease.Linear);
    }

    /// <summary>Trembles about its angle, calming down towards the end when <paramref name="fades"/>.</summary>
    public static ValueTween ShakeRotation(this Node node, float strength, float seconds, int vibrato = 10, bool fades = true)
    {
        var start = Vector3.Zero;
        // Only the angle about Z trembles; X and Y stay at their start.
        return Float(node, () => ReadStart(node, out start), t => node.LocalEuler = start + new Vector3(0, 0, Tremble(t, vibrato, strength, fades)), 1, seconds).WithEase(Ease.Linear);
    }

    public static ValueTween ShakeScale(this Node node, float strength, float seconds, int vibrato = 10, bool fades = true)
    {
        var start = Vector3.One;
        // The tremble is a factor on the start scale, the same on all axes: strength 0.2 keeps it
        // between 0.8 and 1.2 times the start.
        return Float(node, () => ReadScale(node, out start), t => node.LocalScale = start * (1 + Tremble(t, vibrato, strength, fades)), 1, seconds).WithEase(Ease.Linear);
    }

    /// <summary>A tween that joins a sequence moves with it instead of on its own.</summary>
    internal static void TakeOver(Tween tween) => Runner.Remove(tween);

    private static ValueTween Start(object target, ValueTween tween)
    {
        tween.For(target);
        // Set before the caller gets the tween, so a later SetEase or WithEase replaces it.
        tween.SetEase(Ease.OutQuad);
        Runner.Add(tween);
        return tween;
    }

    /// <summary>
    /// SetEase returns the base type; this keeps ValueTween, so that SpeedBased and Relative can
    /// still follow.
    /// </summary>
    private static ValueTween WithEase(this ValueTween tween, Ease ease)
    {
        tween.SetEase(ease);
        return tween;
    }

    private static float ReadStart(Node node, out Vector3 start)
    {
        start = node.LocalEuler;
        return 0;
    }

    private static float ReadPlace(Node node, out Vector3 start)
    {
        start = node.LocalPosition;
        return 0;
    }

    private static float ReadScale(Node node, out Vector3 start)
    {
        start = node.LocalScale;
        return 0;
    }

    private static Vector3 ShortestTurn(Vector3 turn) => new(Shortest(turn.X), Shortest(turn.Y), Shortest(turn.Z));

    /// <summary>
    /// Takes off whole turns, which leaves -180 to 180: for -340, the rounded quotient is -1 and
    /// the result 20.
    /// </summary>
    private static float Shortest(float degrees) => degrees - (360 * MathF.Round(degrees / 360));

    private static float Leap(float t)
    {
        // Only the fraction counts, so each whole step of t is one leap: a parabola that is 0 at
        // both ends and 1 in the middle.
        var phase = t - MathF.Floor(t);
        return 4 * phase * (1 - phase);
    }

    private static float Punch(float t, int vibrato, float elasticity)
    {
        // Vibrato counts half swings, and the factor 1 - t brings them to rest at the end. With
        // 10, t = 0.05 gives 0.95 and t = 0.15 gives -0.85, which elasticity then scales.
        var swing = MathF.Sin(t * vibrato * MathF.PI) * (1 - t);
        return swing < 0 ? swing * elasticity : swing;
    }

    // Two waves of unrelated length look like chance and come to rest at both ends.
    private static float Tremble(float t, int vibrato, float strength, bool fades) =>
        t is <= 0 or >= 1 ? 0 : strength * (fades ? 1 - t : 1) * MathF.Sin(t * vibrato * 6.1f) * MathF.Cos(t * vibrato * 2.3f);
}
