/*
 * Keeps set texts in two generations, so that old ones go without any record of when they were
 * used. A hit in the older generation moves up to the recent one. When the recent one is full the
 * two change places and the new recent one is emptied, which drops what wasn't asked for since the
 * last change.
 */
using Korvalith.Engine.Drawing;

namespace Korvalith.Desktop.Text;

/// <summary>Sets texts and remembers the recent ones, so that asking again costs nothing.</summary>
internal sealed class TextSetter(Fonts fonts, Func<string, Sprite?> findPicture) : ITextSetter
{
    private const int MostRemembered = 1000;

    private Dictionary<Request, TextBlock> _recent = [];
    private Dictionary<Request, TextBlock> _older = [];

    public ITextBlock Set(string text, in TextStyle style, float width, bool rich)
    {
        var request = new Request(text, style, width, rich);
        if (_recent.TryGetValue(request, out var block))
        {
            return block;
        }

        if (!_older.Remove(request, out block))
        {
            block = new LineBreaker(fonts, findPicture, style, width).Set(text, rich);
        }

        if (_recent.Count >= MostRemembered)
        {
            (_recent, _older) = (_older, _recent);
            _recent.Clear();
        }

        _recent[request] = block;
        return block;
    }

    private readonly record struct Request(string Text, TextStyle Style, float Width, bool Rich);
}
