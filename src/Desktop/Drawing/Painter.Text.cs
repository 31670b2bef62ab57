/*
 * Draws a laid-out text block by queueing quads in the shared batch, so what is queued first lies
 * beneath. Text drops blocks that are transparent or out of view, picks one raster scale for the
 * whole block, then sends the letters through AddLetters, first as strokes if the style has any
 * and then as fills. Pictures inside the text follow through Quad.
 */
using System.Numerics;
using Korvalith.Desktop.Text;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;

namespace Korvalith.Desktop.Drawing;

internal sealed partial class Painter
{
    public void Text(ITextBlock text, Vector2 origin, in Matrix4x4 toWorld, Color color, Look look)
    {
        var block = (TextBlock)text;
        var toPixels = ToPixels(toWorld);
        if (color.A <= 0 || !IsVisible(new Rect(origin.X, origin.Y - block.Size.Y, block.Size.X, block.Size.Y), toPixels))
        {
            return;
        }

        var scale = _sharpness.For(ScaleOf(toPixels));
        if (scale <= 0)
        {
            return;
        }

        var style = block.Style;
        if (style.StrokeWidth > 0)
        {
            // Quarter pixels keep the number of different stroke widths small: 1.5 at scale 1.3
            // gives 1.95, which becomes 2.
            var stroke = MathF.Round(style.StrokeWidth * scale * 4) / 4;
            AddLetters(block, origin, toPixels, scale, stroke, style.StrokeColor.WithAlpha(style.StrokeColor.A * color.A), useOwnColors: false, look);
        }

        AddLetters(block, origin, toPixels, scale, 0, color, useOwnColors: true, look);
        foreach (var picture in block.Pictures)
        {
            // Places in a block count downwards from its top while the world's y points up, so the
            // lower left corner lies a picture's height further down.
            var corner = origin + new Vector2(picture.Place.X, -picture.Place.Y - picture.Size.Y);
            Quad(picture.Sprite, new Rect(corner, picture.Size), new Rect(0, 0, 1, 1), toWorld, Color.White.WithAlpha(color.A), look);
        }
    }

    private void AddLetters(TextBlock block, Vector2 origin, in Matrix3x2 toPixels, float scale, float stroke, Color color, bool useOwnColors, Look look)
    {
        // On whole pixels when nothing is turned or in motion; otherwise wherever the matrix leads.
        var isCrisp = IsUpright(toPixels) && MathF.Abs((toPixels.M11 / scale) - 1) < 0.003f && MathF.Abs((toPixels.M22 / scale) + 1) < 0.003f;
        var size = block.Style.Size * scale;
        var start = Round(Vector2.Transform(origin, toPixels));
        foreach (var placed in block.Letters)
        {
            var place = placed.Place * scale;
            var step = 0;
            if (isCrisp)
            {
                // Splits x into a whole pixel and a fraction drawn into the raster. With four
                // steps, 10.3 gives 41, hence pixel 10 and step 1.
                var quarters = (int)MathF.Round(place.X * Letters.Steps);
                step = quarters % Letters.Steps;
                place = new Vector2(quarters / Letters.Steps, MathF.Round(place.Y));
            }

            if (_letters.Find(placed.Font, placed.Glyph, size, stroke, step) is not { } letter)
            {
                continue;
            }

            var region = letter.Region;
            var min = place + new Vector2(letter.Left, letter.Top);
            var max = min + new Vector2(region.Width, region.Height);
            // Division by the raster scale leads back to the block's units, so the matrix alone
            // decides the shown size, even where the raster is coarser or finer.
            var corners = isCrisp
                ? Corners.Upright(start + min, start + max)
                : Corners.Of(new Rect(origin.X + (min.X / scale), origin.Y - (max.Y / scale), (max.X - min.X) / scale, (max.Y - min.Y) / scale), toPixels);
            // A letter's own colour still fades with the text: alpha 0.8 in a text at 0.5 gives
            // 0.4.
            var own = useOwnColors && placed.Color is { } special ? special.WithAlpha(special.A * color.A) : color;
            _batch.Quad(region, corners, own, look);
        }
    }
}
