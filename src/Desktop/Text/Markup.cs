/*
 * Splits a rich text into pieces of one look, lazily and in reading order. Read asks NextTag for
 * the next known tag, gives out the text before it in the current colour and weight, and then lets
 * the tag change that state. Tags need not be balanced: what is left open lasts to the end of the
 * text, and closing tags too many do nothing.
 */
using System.Globalization;
using Korvalith.Engine.Geometry;

namespace Korvalith.Desktop.Text;

/// <summary>
/// Reads the tags of rich texts: color, b, br and sprite. Tags known from elsewhere (material, size…) are dropped; whatever else stands in
/// angle brackets is text.
/// </summary>
internal static class Markup
{
    private static readonly string[] Ignored = ["material", "font", "size", "i", "u", "align", "nobr"];

    private static readonly Dictionary<string, Color> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White,
        ["black"] = Color.Black,
        ["red"] = Color.Hex("FF5A5F"),
        ["green"] = Color.Hex("5DBB2E"),
        ["blue"] = Color.Hex("4DA8FF"),
        ["yellow"] = Color.Hex("FFC53A"),
        ["orange"] = Color.Hex("FF9A2E"),
        ["purple"] = Color.Hex("B45CFF"),
        ["grey"] = Color.Hex("9DB2C7"),
        ["gray"] = Color.Hex("9DB2C7"),
    };

    public static IEnumerable<Piece> Read(string text)
    {
        var colors = new Stack<Color?>();
        var bold = 0;
        var from = 0;
        while (from < text.Length)
        {
            var tag = NextTag(text, from);
            if (tag.Start > from)
            {
                yield return new Piece(text[from..tag.Start], Current(colors), bold > 0);
            }

            from = tag.End;
            switch (tag.Name)
            {
                case "color":
                    // An unreadable colour repeats the current one instead of being skipped, so
                    // that its closing tag takes away its own entry and not that of the tag around
                    // it.
                    colors.Push(ReadColor(tag.Value) ?? Current(colors));
                    break;
                case "/color":
                    colors.TryPop(out _);
                    break;
                case "b":
                    bold++;
                    break;
                case "/b":
                    // Counted, not switched, so bold inside bold ends only with the outer tag. The
                    // floor keeps a stray closing tag from swallowing the next opening one.
                    bold = Math.Max(0, bold - 1);
                    break;
                case "br":
                    yield return new Piece("\n", null, false);
                    break;
                case "sprite":
                    yield return new Piece(tag.Value, null, false, IsPicture: true);
                    break;
            }
        }
    }

    private static Color? Current(Stack<Color?> colors) => colors.TryPeek(out var color) ? color : null;

    private static Color? ReadColor(string value)
    {
        if (Names.TryGetValue(value, out var named))
        {
            return named;
        }

        // A hash with six or eight digits. The parse only checks them, so that Color.Hex gets
        // nothing but hexadecimal.
        return value.Length is 7 or 9 && value[0] == '#' && uint.TryParse(value.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out _)
            ? Color.Hex(value)
            : null;
    }

    private static Tag NextTag(string text, int from)
    {
        for (var start = text.IndexOf('<', from); start >= 0; start = text.IndexOf('<', start + 1))
        {
            var end = text.IndexOf('>', start);
            // If this bracket opens no known tag, the search goes on at the next one: in "a < 5
            // <b>" the first gives an empty name and stays text, the second gives b.
            if (end > 0 && Parse(text[(start + 1)..end]) is { } tag)
            {
                return new Tag(start, end + 1, tag.Name, tag.Value);
            }
        }

        // An empty tag at the end makes Read give out the remaining text and finish.
        return new Tag(text.Length, text.Length, string.Empty, string.Empty);
    }

    private static (string Name, string Value)? Parse(string inside)
    {
        var split = inside.IndexOfAny([' ', '=']);
        var name = (split < 0 ? inside : inside[..split]).TrimEnd('/').ToLowerInvariant();
        // From after the equals sign, without quotes and a closing slash: sprite name="coin"/
        // gives coin, and color=#FF0000 gives #FF0000.
        var value = split < 0 ? string.Empty : inside[(inside.IndexOf('=', split) + 1)..].Trim(' ', '"', '/');
        // Ignored tags are returned too. Read has no case for them, so they vanish from the text
        // without effect.
        var isKnown = name is "color" or "/color" or "b" or "/b" or "br" or "sprite" || Ignored.Contains(name.TrimStart('/'));
        return isKnown ? (name, value) : null;
    }

    /// <summary>Letters of one look, or the name of a picture.</summary>
    public readonly record struct Piece(string Text, Color? Color, bool Bold, bool IsPicture = false);

    private readonly record struct Tag(int Start, int End, string Name, string Value);
}
