/*
 * Carries a rectangle's corners through a transform one by one, so that turned shapes keep their
 * form; Min and Max give the upright box around them.
 */
using System.Numerics;
using Korvalith.Engine.Geometry;

namespace Korvalith.Desktop.Drawing;

/// <summary>A rectangle after it has been moved, scaled or turned: its corners in pixels.</summary>
internal readonly record struct Corners(Vector2 LeftTop, Vector2 RightTop, Vector2 RightBottom, Vector2 LeftBottom)
{
    public Vector2 Min => Vector2.Min(Vector2.Min(LeftTop, RightTop), Vector2.Min(LeftBottom, RightBottom));

    public Vector2 Max => Vector2.Max(Vector2.Max(LeftTop, RightTop), Vector2.Max(LeftBottom, RightBottom));

    /// <summary>
    /// Rect counts y upwards, so its Min is the left bottom: corners (0, 0) and (2, 1) give LeftTop
    /// (0, 1) before the transform.
    /// </summary>
    public static Corners Of(Rect rect, in Matrix3x2 toPixels) => new(
        Vector2.Transform(new Vector2(rect.X, rect.Top), toPixels),
        Vector2.Transform(rect.Max, toPixels),
        Vector2.Transform(new Vector2(rect.Right, rect.Y), toPixels),
        Vector2.Transform(rect.Min, toPixels));

    public static Corners Upright(Vector2 leftTop, Vector2 rightBottom) =>
        new(leftTop, new Vector2(rightBottom.X, leftTop.Y), rightBottom, new Vector2(leftTop.X, rightBottom.Y));
}
