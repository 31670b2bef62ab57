/*
 * Estimates a text's lines and size from letter counts alone. Set reduces markup to plain text,
 * Wrap breaks the lines, and the block keeps the broken text with its size.
 */
using System.Numerics;
using System.Text.RegularExpressions;

namespace Korvalith.Engine.Drawing;

/// <summary>Sets texts without a font: every letter is as wide as an average one.</summary>
public sealed partial class RoughTextSetter : ITextSetter
{
    private const float LetterWidth = 0.55f;
    private const float LineHeight = 1.17f;

    public ITextBlock Set(string text, in TextStyle style, float width, bool rich)
    {
        // Breaks and pictures go first, because the last pattern would match their tags too and
        // remove them. A picture counts as two letters.
        var plain = rich ? Markup().Replace(Pictures().Replace(Breaks().Replace(text, "\n"), "##"), "") : text;
        // Size 40 makes a letter 22 wide, so a width of 220 holds 10. At least one letter keeps
        // Wrap moving forward; an infinite width never wraps.
        var letters = Math.Max(1, width / (style.Size * LetterWidth));
        var lines = plain.Split('\n').SelectMany(line => Wrap(line, letters)).ToArray();
        var size = new Vector2(lines.Max(line => line.Length) * LetterWidth, lines.Length * LineHeight * style.LineSpacing);
        return new Block(string.Join('\n', lines), size * style.Size);
    }

    private static IEnumerable<string> Wrap(string line, float letters)
    {
        while (line.Length > letters)
        {
            var end = line.LastIndexOf(' ', (int)letters);
            // Breaks at the last space that fits and drops it; without one the word itself is cut.
            // With 10 letters, "hello wonderful" becomes "hello" and "wonderful".
            var next = end > 0 ? end + 1 : (int)letters;
            yield return line[..(end > 0 ? end : next)];
            line = line[next..];
        }

        yield return line;
    }

    [GeneratedRegex("<br>")]
    private static partial Regex Breaks();

    [GeneratedRegex("<sprite[^>]*>")]
    private static partial Regex Pictures();

    [GeneratedRegex("</?[a-z][^>]*>")]
    private static partial Regex Markup();

    private sealed record Block(string Text, Vector2 Size) : ITextBlock
    {
        public override string ToString() => Text;
    }
}
