/*
 * Holds a colour as four floats and converts it from and to hexadecimal text. Hex reads the
 * opacity as a fourth pair of digits, while ToHex leaves it out, so a round trip ends opaque.
 */
using System.Globalization;

namespace Korvalith.Engine.Geometry;

/// <summary>A colour with straight (not premultiplied) opacity; every channel from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White { get; } = new(1, 1, 1);

    public static Color Black { get; } = new(0, 0, 0);

    public static Color Clear { get; } = new(1, 1, 1, 0);

    public static Color Hex(string text)
    {
        var digits = text.AsSpan().TrimStart('#');
        // Six digits get FF appended, so "#FF8000" is read as FF8000FF.
        var value = uint.Parse(digits.Length == 8 ? digits : $"{digits}FF", NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return new Color((value >> 24) / 255f, ((value >> 16) & 255) / 255f, ((value >> 8) & 255) / 255f, (value & 255) / 255f);
    }

    /// <summary>
    /// The share isn't clamped; beyond 0 to 1 the channels run past both colours.
    /// </summary>
    public static Color Lerp(Color from, Color to, float t) =>
        new(from.R + ((to.R - from.R) * t), from.G + ((to.G - from.G) * t), from.B + ((to.B - from.B) * t), from.A + ((to.A - from.A) * t));

    /// <summary>Six digits, as markup and <see cref="Hex"/> read them, without the opacity.</summary>
    public string ToHex() => string.Create(CultureInfo.InvariantCulture, $"{ToByte(R):X2}{ToByte(G):X2}{ToByte(B):X2}");

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>
    /// Clamping first keeps the cast within a byte: 1.2 becomes 255.
    /// </summary>
    private static byte ToByte(float channel) => (byte)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
}
