/*
 * Keeps a string with a caret and an anchor, both counted in UTF-16 codes, and applies edits to
 * it. The text changes in Replace and Insert alone, and Delete works by inserting nothing over the
 * selection; afterwards caret and anchor stand together behind what came in. Next, Previous and
 * the word methods only work out places, which the caller hands to MoveTo or Delete.
 */
using System.Globalization;

namespace Korvalith.Engine.Ui;

/// <summary>A text under edit. The caret and the selection's other end stand between whole characters, however many codes those take.</summary>
internal sealed class TextEdit
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    public int Anchor { get; private set; }

    public int Limit { get; set; } = int.MaxValue;

    public int SelectionStart => Math.Min(Caret, Anchor);

    public int SelectionEnd => Math.Max(Caret, Anchor);

    public string Selected => Text[SelectionStart..SelectionEnd];

    public void Replace(string text)
    {
        Text = Cut(text, Limit);
        Caret = Anchor = Text.Length;
    }

    public void Insert(string text)
    {
        var rest = Text.Remove(SelectionStart, SelectionEnd - SelectionStart);
        // The limit holds for what stays plus what comes: with a limit of 10 and 8 codes left, 2
        // may enter, and none once the rest is over it.
        var added = Cut(text, Math.Max(0, Limit - rest.Length));
        var start = SelectionStart;
        Text = rest.Insert(start, added);
        Caret = Anchor = start + added.Length;
    }

    /// <summary>Deletes the selection, or what lies between the caret and another place.</summary>
    public void Delete(int to)
    {
        if (Caret == Anchor)
        {
            // Not clamped here, so the place must lie within the text.
            Anchor = to;
        }

        Insert("");
    }

    public void MoveTo(int place, bool select)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        Anchor = select ? Anchor : Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    public int Next(int place) => place + StringInfo.GetNextTextElementLength(Text, place);

    public int Previous(int place)
    {
        var previous = 0;
        // Boundaries are found forwards, so it walks from the start.
        for (var next = 0; next < place; next = Next(next))
        {
            previous = next;
        }

        return previous;
    }

    public int NextWord(int place)
    {
        var space = Text.IndexOf(' ', Math.Min(place, Text.Length));
        return space < 0 ? Text.Length : space + 1;
    }

    /// <summary>
    /// Starting two back skips the space right before the place: in "ab cd", 5 gives 3 and 3 gives
    /// 0.
    /// </summary>
    public int PreviousWord(int place) => place < 2 ? 0 : Text.LastIndexOf(' ', place - 2) + 1;

    private static string Cut(string text, int limit)
    {
        if (text.Length <= limit)
        {
            return text;
        }

        var end = 0;
        // A character that would straddle the limit is left out whole: "ab" and a surrogate pair,
        // cut at 3, give "ab".
        while (end + StringInfo.GetNextTextElementLength(text, end) is var next && next <= limit)
        {
            end = next;
        }

        return text[..end];
    }
}
