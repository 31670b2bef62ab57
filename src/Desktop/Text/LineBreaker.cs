/*
 * Turns one text into placed glyphs and pictures for a given style and width. Set flattens the
 * pieces of the text into a list of items, BreakLines cuts that list into index ranges, and Place
 * turns the ranges into positions. The lists of items and lines are never cleared, so an instance
 * is good for a single call of Set.
 */
using System.Numerics;
using System.Text;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;

namespace Korvalith.Desktop.Text;

/// <summary>Sets one text: fills lines word by word, then places them under each other. A word too long for a line is cut.</summary>
internal sealed class LineBreaker(Fonts fonts, Func<string, Sprite?> findPicture, TextStyle style, float width)
{
    private const float PictureHeight = 1.2f;
    private const float PictureGap = 0.08f;

    private readonly List<Item> _items = [];
    private readonly List<Line> _lines = [];

    public TextBlock Set(string text, bool rich)
    {
        foreach (var piece in rich ? Markup.Read(text) : [new Markup.Piece(text, null, false)])
        {
            if (piece.IsPicture)
            {
                AddPicture(piece.Text);
            }
            else
            {
                AddLetters(piece);
            }
        }

        BreakLines();
        return Place();
    }

    private void AddPicture(string name)
    {
        if (findPicture(name) is { } sprite)
        {
            var height = style.Size * PictureHeight;
            // The sprite keeps its proportions and gets a gap on both sides: at size 50 a sprite
            // of 64 by 32 becomes 60 high and 120 wide, and the item 128.
            _items.Add(new Item { Picture = sprite, Width = (height * sprite.Size.X / sprite.Size.Y) + (style.Size * PictureGap * 2) });
        }
    }

    private void AddLetters(in Markup.Piece piece)
    {
        var font = style.Bold || piece.Bold ? Fonts.Bold : Fonts.Regular;
        var rest = piece.Text.AsSpan();
        foreach (var rune in piece.Text.EnumerateRunes())
        {
            // What follows the current rune, for the look behind a hyphen. A rune may take two
            // chars, so its own length is cut off.
            rest = rest[rune.Utf16SequenceLength..];
            if (rune.Value == '\n')
            {
                _items.Add(new Item { IsBreak = true });
            }
            else if (!Rune.IsControl(rune))
            {
                var (glyph, letterWidth) = fonts.Letter(font, rune.Value);
                // A no-break space counts as a letter here: it has a width but gives no chance to
                // end the line.
                var isSpace = Rune.IsWhiteSpace(rune) && rune.Value != 0xA0;
                _items.Add(new Item { Font = font, Glyph = glyph, Width = letterWidth * style.Size, Color = piece.Color, IsSpace = isSpace, MayEndLine = isSpace || rune.Value is 0x2013 or 0x2014 || (rune.Value == '-' && !IsPronoun(rest)) });
            }
        }
    }

    // Portuguese hangs its pronouns on the verb ("girá-la"), where they stay.
    private static bool IsPronoun(ReadOnlySpan<char> afterHyphen)
    {
        // Up to three letters count as a pronoun, so "girá-la" stays whole while "bem-vindo" may
        // break after its hyphen. The look ends with the piece: a hyphen before a tag sees no
        // letters and may end the line.
        var letters = 0;
        while (letters < afterHyphen.Length && char.IsLetter(afterHyphen[letters]))
        {
            letters++;
        }

        return letters is > 0 and <= 3;
    }

    private void BreakLines()
    {
        var start = 0;
        // The index after the last item that may end a line. While it equals start, the current
        // line has offered no such place.
        var chance = 0;
        var length = 0f;
        for (var i = 0; i < _items.Count; i++)
        {
            var item = _items[i];
            if (item.IsBreak)
            {
                EndLine(start, i);
                // The break itself belongs to neither line.
                start = chance = i + 1;
                length = 0;
                continue;
            }

            // The hundredth forgives rounding when a text is set again in exactly the width it was measured to need.
            if (!item.IsSpace && i > start && length + item.Width > width + 0.01f)
            {
                // Back to the last chance, or straight through the word if there was none. With
                // letters and spaces 10 wide and a width of 45, "ab cd" overflows at d: the line
                // ends at index 3, c moves down, and the new length is 10 before d is added.
                var end = chance > start ? chance : i;
                EndLine(start, end);
                start = chance = end;
                length = WidthOf(start, i);
            }

            length += item.Width;
            if (item.MayEndLine || item.Picture is not null)
            {
                chance = i + 1;
            }
        }

        // Runs even without items, so an empty text still has one line and Place always finds a
        // widest one.
        EndLine(start, _items.Count);
    }

    private void EndLine(int start, int end)
    {
        // Spaces may hang over the edge while lines are filled. Cutting them here keeps them out
        // of the width that alignment works with.
        while (end > start && _items[end - 1].IsSpace)
        {
            end--;
        }

        _lines.Add(new Line(start, end, WidthOf(start, end)));
    }

    private float WidthOf(int start, int end)
    {
        var sum = 0f;
        for (var i = start; i < end; i++)
        {
            sum += _items[i].Width;
        }

        return sum;
    }

    private TextBlock Place()
    {
        var letters = new List<PlacedLetter>(_items.Count);
        var pictures = new List<PlacedPicture>();
        var lineHeight = style.Size * Fonts.LineHeight * (style.LineSpacing == 0 ? 1 : style.LineSpacing);
        // Spacing applies between lines only, the last one counts with its plain height: two lines
        // of size 100 with a spacing of 1.5 are 175.8 + 117.2 = 293 high.
        var size = new Vector2(_lines.Max(line => line.Width), (lineHeight * (_lines.Count - 1)) + (style.Size * Fonts.LineHeight));
        var top = 0f;
        foreach (var line in _lines)
        {
            var x = style.Align switch
            {
                TextAlign.Left => 0,
                TextAlign.Right => size.X - line.Width,
                _ => (size.X - line.Width) / 2,
            };
            for (var i = line.Start; i < line.End; i++)
            {
                var item = _items[i];
                if (item.Picture is { } sprite)
                {
                    var gap = style.Size * PictureGap;
                    var height = style.Size * PictureHeight;
                    // Centred on the line. A picture is a little higher than the line, so it
                    // begins slightly above its top.
                    var place = new Vector2(x + gap, top + (((style.Size * Fonts.LineHeight) - height) / 2));
                    pictures.Add(new PlacedPicture(sprite, place, new Vector2(item.Width - (gap * 2), height)));
                }
                else if (!item.IsSpace)
                {
                    letters.Add(new PlacedLetter(item.Font, item.Glyph, new Vector2(x, top + (style.Size * Fonts.Ascent)), item.Color));
                }

                x += item.Width;
            }

            top += lineHeight;
        }

        return new TextBlock(size, style, [.. letters], [.. pictures]);
    }

    private readonly record struct Line(int Start, int End, float Width);

    private readonly record struct Item
    {
        public int Font { get; init; }

        public ushort Glyph { get; init; }

        public float Width { get; init; }

        public Color? Color { get; init; }

        public Sprite? Picture { get; init; }

        public bool IsSpace { get; init; }

        public bool IsBreak { get; init; }

        public bool MayEndLine { get; init; }
    }
}
