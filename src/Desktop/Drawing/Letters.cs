using Korvalith.Desktop.Text;
using SkiaSharp;

namespace Korvalith.Desktop.Drawing;

/// <summary>Letters as white pixels, each drawn once per size and stroke. The colour comes with the drawing.</summary>
internal sealed class Letters(Fonts fonts, Atlas atlas)
{
    /// <summary>Steps between two pixels at which a letter may start; small letters would stand unevenly without them.</summary>
    public const int Steps = 4;

    private readonly Dictionary<Key, Letter?> _letters = [];

    /// <param name="font">One of the program's fonts.</param>
    /// <param name="glyph">The letter's number in it.</param>
    /// <param name="size">In pixels.</param>
    /// <param name="stroke">How far the shape grows on every side, in pixels.</param>
    /// <param name="step">By how many <see cref="Steps"/> the letter is moved to the right.</param>
    public Letter? Find(int font, ushort glyph, float size, float stroke, int step)
    {
        var key = new Key(font, glyph, size, stroke, step);
        if (!_letters.TryGetValue(key, out var letter))
        {
            _letters[key] = letter = Draw(key);
        }

        return letter;
    }

    public void Clear() => _letters.Clear();

    private Letter? Draw(in Key key)
    {
        using var font = new SKFont(fonts.Face(key.Font), key.Size) { Hinting = SKFontHinting.None };
        using var path = font.GetGlyphPath(key.Glyph);
        if (path is null || path.IsEmpty)
        {
            return null;
        }

        var shift = key.Step / (float)Steps;
        var bounds = path.Bounds;
        var left = (int)MathF.Floor(bounds.Left + shift - key.Stroke);
        var top = (int)MathF.Floor(bounds.Top - key.Stroke);
        var width = (int)MathF.Ceiling(bounds.Right + shift + key.Stroke) - left;
        var height = (int)MathF.Ceiling(bounds.Bottom + key.Stroke) - top;
        using var paint = new SKPaint
        {
            Color = SKColors.White,
            IsAntialias = true,
            Style = key.Stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = key.Stroke * 2,
            StrokeJoin = SKStrokeJoin.Round,
        };
        var region = atlas.Add(width, height, extend: false, canvas =>
        {
            canvas.Translate(shift - left, -top);
            canvas.DrawPath(path, paint);
        });
        return new Letter(region, left, top);
    }

    /// <summary>Where the pixels start, counted from the letter's place on the line (y down).</summary>
    internal sealed record Letter(Region Region, int Left, int Top);

    private readonly record struct Key(int Font, ushort Glyph, float Size, float Stroke, int Step);
}
