/*
 * Turns a picture, its kind and its fill into quads for the painter, or into a fan of triangles by
 * way of RadialFill. Paint settles two rectangles: the area over which the picture is laid out and
 * the window through which it is seen. Slices splits a picture with borders into nine parts, and
 * Piece cuts a part to the window and moves its picture fractions along with it.
 */
using System.Numerics;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Layout;

namespace Korvalith.Engine.Drawing;

/// <summary>A picture, or a plain colour when it has none.</summary>
public class Image : Graphic, IContentSize
{
    private static readonly Rect _whole = new(0, 0, 1, 1);

    public Sprite? Sprite { get; set; }

    public ImageKind Kind { get; set; }

    public FillMethod FillMethod { get; set; }

    /// <summary>The share that shows of a filled image, 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    /// <summary>Fits the picture into the rectangle instead of stretching it.</summary>
    public bool PreserveAspect { get; set; }

    public void SetNaturalSize()
    {
        if (Sprite is not null)
        {
            Node.Size = Sprite.Size;
        }
    }

    public float ContentSize(int axis) => Sprite?.Size[axis] ?? 0;

    public override void Paint(IPainter painter, float opacity)
    {
        var color = Faded(opacity);
        // A picture of 100 by 50 in a square of 200 is scaled by min(2, 4) = 2 and lies centred as
        // 200 by 100.
        var area = PreserveAspect && Sprite is not null ? Fitted(Node.Rect, Sprite.Size) : Node.Rect;
        if (Kind == ImageKind.Filled && FillMethod == FillMethod.Radial)
        {
            // The radial way passes the whole picture over the area, so borders play no part in
            // it.
            RadialFill.Paint(painter, Sprite, area, Math.Clamp(Fill, 0, 1), Node.ToWorldMatrix, color, Look);
            return;
        }

        // Grown shortens the area itself, Filled only the window. At half of a width of 200, Grown
        // lays both borders out within 100, while Filled shows the left half of the full layout
        // and cuts the right border off.
        area = Kind == ImageKind.Grown ? Filled(area) : area;
        var window = Kind == ImageKind.Filled ? Filled(area) : area;
        if (Kind == ImageKind.Simple || Sprite is null || Sprite.Borders.IsEmpty)
        {
            Piece(painter, area, _whole, window, color);
        }
        else
        {
            Slices(painter, Sprite, area, window, color);
        }
    }

    private static Rect Fitted(Rect area, Vector2 picture)
    {
        var size = picture * Math.Min(area.Width / picture.X, area.Height / picture.Y);
        return new Rect(area.Center - (size / 2), size);
    }

    private Rect Filled(Rect area)
    {
        var fill = Math.Clamp(Fill, 0, 1);
        var (width, height) = (area.Width * fill, area.Height * fill);
        // The last arm also takes Radial, which gets here only with Grown and then fills from the
        // top down.
        return FillMethod switch
        {
            FillMethod.LeftToRight => area with { Width = width },
            FillMethod.RightToLeft => area with { X = area.Right - width, Width = width },
            FillMethod.BottomToTop => area with { Height = height },
            _ => area with { Y = area.Top - height, Height = height },
        };
    }

    private void Slices(IPainter painter, Sprite sprite, Rect area, Rect window, Color color)
    {
        var borders = sprite.Borders;
        // One factor for both axes keeps the corners' proportions. Borders of 20 and 20 in a width
        // of 30 give 0.75, so both become 15 wide and the middle column vanishes. Where an axis
        // has no borders the division gives infinity, and the 1 wins.
        var shrink = Math.Min(1, Math.Min(area.Width / (borders.Left + borders.Right), area.Height / (borders.Bottom + borders.Top)));
        ReadOnlySpan<float> x = [area.X, area.X + (borders.Left * shrink), area.Right - (borders.Right * shrink), area.Right];
        ReadOnlySpan<float> y = [area.Y, area.Y + (borders.Bottom * shrink), area.Top - (borders.Top * shrink), area.Top];
        // Fractions of the picture don't follow the shrinking: a narrowed border still shows its
        // whole strip.
        ReadOnlySpan<float> u = [0, borders.Left / sprite.Size.X, 1 - (borders.Right / sprite.Size.X), 1];
        ReadOnlySpan<float> v = [0, borders.Bottom / sprite.Size.Y, 1 - (borders.Top / sprite.Size.Y), 1];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var target = new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
                var part = new Rect(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]);
                Piece(painter, target, part, window, color);
            }
        }
    }

    private void Piece(IPainter painter, Rect target, Rect part, Rect window, Color color)
    {
        var min = Vector2.Max(target.Min, window.Min);
        var size = Vector2.Min(target.Max, window.Max) - min;
        // Drops what lies outside the window and also empty parts, so the division by the target's
        // size below never meets a zero.
        if (size.X <= 0 || size.Y <= 0)
        {
            return;
        }

        var scale = part.Size / target.Size;
        // A target from 0 to 100 seen only up to 50 gives a scale of 0.01 and shows fractions 0 to
        // 0.5, so the picture is cut and not squeezed.
        var seen = new Rect(part.Min + ((min - target.Min) * scale), size * scale);
        painter.Quad(Sprite, new Rect(min, size), seen, Node.ToWorldMatrix, color, Look);
    }
}
