/*
 * Loads the two faces and gives the glyph and width of a letter in either. Letter measures a pair
 * of font and rune once and keeps the answer; callers multiply the width by their own letter size.
 * Faces and measuring fonts lie in arrays whose order has to match Regular and Bold.
 */
using SkiaSharp;

namespace Korvalith.Desktop.Text;

/// <summary>The two weights of the game's typeface. Widths are measured for a letter size of 1, so they hold at every size.</summary>
internal sealed class Fonts : IDisposable
{
    public const int Regular = 0;
    public const int Bold = 1;
    public const float Ascent = 0.927f;
    public const float LineHeight = 1.172f;

    private const float MeasuringSize = 256;

    private readonly SKTypeface[] _faces;
    private readonly SKFont[] _measuring;
    private readonly Dictionary<(int Font, int Rune), (ushort Glyph, float Width)> _letters = [];

    public Fonts(string folder)
    {
        _faces = [Load(folder, "Roboto-Regular.ttf"), Load(folder, "Roboto-Bold.ttf")];
        // Without hinting and with linear metrics a width grows evenly with the size, so one
        // measure is enough: 128 units at size 256 are kept as 0.5 and make 16 at size 32.
        _measuring = [.. _faces.Select(face => new SKFont(face, MeasuringSize) { LinearMetrics = true, Hinting = SKFontHinting.None, Subpixel = true })];
    }

    public SKTypeface Face(int font) => _faces[font];

    public (ushort Glyph, float Width) Letter(int font, int rune)
    {
        if (!_letters.TryGetValue((font, rune), out var letter))
        {
            var glyph = _measuring[font].GetGlyph(rune);
            letter = (glyph, _measuring[font].GetGlyphWidths([glyph])[0] / MeasuringSize);
            _letters[(font, rune)] = letter;
        }

        return letter;
    }

    public void Dispose()
    {
        foreach (var font in _measuring)
        {
            font.Dispose();
        }

        foreach (var face in _faces)
        {
            face.Dispose();
        }
    }

    private static SKTypeface Load(string folder, string file) =>
        SKTypeface.FromFile(Path.Combine(folder, file)) ?? throw new FileNotFoundException("The program's font is missing", Path.Combine(folder, file));
}
