/*
 * Limits what later drawing can reach. Upright areas narrow the clip rectangle, while turned ones
 * and sprites become masks. Each push saves the clip and each pop restores it, so they must be
 * paired in reverse order; _clipIsMask tells PopClip whether a mask has to go too.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Korvalith.Desktop.Drawing;

internal sealed partial class Painter
{
    public void PushClip(Rect area, in Matrix4x4 toWorld)
    {
        var toPixels = ToPixels(toWorld);
        _clips.Push(_clip);
        var isUpright = IsUpright(toPixels);
        _clipIsMask.Push(!isUpright);
        if (isUpright)
        {
            // The transform may swap the ends, so they are sorted again.
            var a = Vector2.Transform(area.Min, toPixels);
            var b = Vector2.Transform(area.Max, toPixels);
            Narrow(Vector2.Min(a, b), Vector2.Max(a, b));
        }
        else
        {
            PushMask(null, area, toPixels, inverted: false);
        }
    }

    public void PopClip()
    {
        if (_clipIsMask.Pop())
        {
            _masks.Pop();
        }

        _clip = _clips.Pop();
        _batch.SetClip(_clip);
    }

    public void PushMask(Sprite shape, Rect target, in Matrix4x4 toWorld, bool inverted)
    {
        _clips.Push(_clip);
        PushMask(shape, target, ToPixels(toWorld), inverted);
    }

    public void PopMask()
    {
        _masks.Pop();
        _clip = _clips.Pop();
        _batch.SetClip(_clip);
    }

    /// <summary>
    /// Intersecting means that an inner clip can only shrink the outer one.
    /// </summary>
    private void Narrow(Vector2 min, Vector2 max)
    {
        (min, max) = (Round(min), Round(max));
        _clip = Rectangle.Intersect(_clip, new Rectangle((int)min.X, (int)min.Y, (int)(max.X - min.X), (int)(max.Y - min.Y)));
        _batch.SetClip(_clip);
    }

    /// <summary>
    /// Callers save the clip first, as this may narrow it. An inverted mask shows what lies outside
    /// its shape, so it must not narrow. Without a picture the mask is still applied, to keep
    /// PopMask in step.
    /// </summary>
    private void PushMask(Sprite? shape, Rect target, in Matrix3x2 toPixels, bool inverted)
    {
        var corners = Corners.Of(target, toPixels);
        if (!inverted)
        {
            Narrow(corners.Min - Vector2.One, corners.Max + Vector2.One);
        }

        _masks.Push(inverted, _atlas.White);
        if (shape is null)
        {
            _batch.Quad(_atlas.White, corners, Color.White, default);
        }
        else if (Raster(shape, target, new Rect(0, 0, 1, 1), toPixels) is { } region)
        {
            _batch.Quad(region, corners, Color.White, default);
        }

        _masks.Apply();
    }
}
