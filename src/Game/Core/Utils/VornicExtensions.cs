using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Core.Utils;

/// <summary>Small operations on colours, nodes and components.</summary>
public static class VornicExtensions
{
    public static Color SetAlpha(this Color color, float alpha) => color.WithAlpha(alpha);

    /// <summary>Eight digits after a #, the opacity last.</summary>
    public static string GetHex(this Color color) =>
        string.Create(CultureInfo.InvariantCulture, $"#{color.ToHex()}{(int)MathF.Round(Math.Clamp(color.A, 0, 1) * 255):X2}");

    /// <summary>Calls once after a while, on a later frame, unless the component stops running before.</summary>
    public static void DoLater(this Component component, float delay, Action callback) => component.Run(Later(Wait.Seconds(delay), callback));

    /// <summary>Calls once at the next fixed step.</summary>
    public static void DoLater(this Component component, Action callback) => component.Run(Later(Wait.FixedStep, callback));

    /// <summary>From point to point in the parent's space; the ease shapes the whole way.</summary>
    public static Tween DoAnchorPath(this Node node, IReadOnlyList<Vector3> points, float duration, Ease ease) =>
        Walk(points, point => node.MoveLocalTo(point, duration / points.Count)).SetEase(ease);

    /// <summary>From point to point of the world; the ease shapes the whole way.</summary>
    public static Tween DoWorldPath(this Node node, IReadOnlyList<Vector3> points, float duration, Ease ease) =>
        Walk(points, point => node.MoveWorldTo(point, duration / points.Count)).SetEase(ease);

    /// <summary>The first running component of a kind that satisfies the predicate.</summary>
    public static T? FindComponentOfType<T>(this Stage stage, Func<T, bool> predicate)
        where T : Component => stage.Root.AllInChildren<T>().FirstOrDefault(component => component.IsRunning && predicate(component));

    private static Sequence Walk(IEnumerable<Vector3> points, Func<Vector3, Tween> step)
    {
        var way = Tweens.Sequence();
        foreach (var point in points)
        {
            way.Append(step(point).SetEase(Ease.Linear));
        }

        return way;
    }

    private static IEnumerator<Wait> Later(Wait wait, Action callback)
    {
        yield return wait;
        callback();
    }
}
