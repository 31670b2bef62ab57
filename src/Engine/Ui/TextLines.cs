using System.Numerics;
using Korvalith.Engine.Drawing;

namespace Korvalith.Engine.Ui;

/// <summary>A plain text broken into lines, with the way between characters and places. Places count from the upper left, downwards.</summary>
internal sealed class TextLines
{
    private readonly List<Line> _lines = [];
    private ITextSetter _texts = null!;
    private TextStyle _style;
    private string _text = "";

    public float LineHeight { get; private set; }

    public IReadOnlyList<Line> Lines => _lines;

    public void Set(ITextSetter texts, string text, in TextStyle style, float width)
    {
        (_texts, _text, _style) = (texts, text, style);
        LineHeight = texts.Set("|", style, float.PositiveInfinity, rich: false).Size.Y;
        _lines.Clear();
        var start = 0;
        do
        {
            var end = text.IndexOf('\n', start) is var found and >= 0 ? found : text.Length;
            Wrap(start, end, width);
            start = end + 1;
        }
        while (start <= text.Length);
    }

    public Vector2 PlaceOf(int index)
    {
        var row = _lines.FindLastIndex(line => line.Start <= index);
        return new Vector2(Width(_lines[row].Start, index), row * LineHeight);
    }

    public int IndexAt(Vector2 place, TextEdit edit)
    {
        var line = _lines[Math.Clamp((int)MathF.Floor(place.Y / LineHeight), 0, _lines.Count - 1)];
        var index = line.Start;
        while (index < line.End && (Width(line.Start, index) + Width(line.Start, edit.Next(index))) / 2 < place.X)
        {
            index = edit.Next(index);
        }

        return index;
    }

    // Fonts drop spaces at a line's end, so the text is measured in front of a mark.
    public float Width(int start, int end) => Measure($"{_text.AsSpan(start, end - start)}|") - Measure("|");

    private void Wrap(int start, int end, float width)
    {
        while (Width(start, end) > width)
        {
            var next = Break(start, end, width);
            Add(start, next);
            start = next;
        }

        Add(start, end);
    }

    // After the last space that fits; a word that is longer than the line is broken.
    private int Break(int start, int end, float width)
    {
        var fits = start + 1;
        while (fits < end && Width(start, fits + 1) <= width)
        {
            fits++;
        }

        var space = _text.LastIndexOf(' ', fits - 1, fits - start);
        return space >= 0 ? space + 1 : char.IsLowSurrogate(_text[fits]) && fits > start + 1 ? fits - 1 : fits;
    }

    private void Add(int start, int end) =>
        _lines.Add(new Line(start, end, _texts.Set(_text[start..end], _style, float.PositiveInfinity, rich: false)));

    private float Measure(string text) => _texts.Set(text, _style, float.PositiveInfinity, rich: false).Size.X;

    internal readonly record struct Line(int Start, int End, ITextBlock Block);
}
