/*
 * Draws an editable text and turns keys and pointer events into edits of a TextEdit. Changes of
 * the text run through Edit, and caret moves by key or pointer through MoveCaret; both mark the
 * layout stale and restart the blink. Lay rebuilds the lines, the caret's place and the scroll
 * when they are next needed, so code that reads them must call it first. Focus is held by the
 * stage's keyboard, not here, and the field gives it up by setting it to null.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Input;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Engine.Ui;

/// <summary>Lets the player write plain text into the node's rectangle.</summary>
public class TextField : Graphic, IPointerTarget, IKeyTarget, IUpdated
{
    private const float BlinkSeconds = 0.5f;
    private const float CaretWidth = 4;

    private readonly TextEdit _edit = new();
    private readonly TextLines _lines = new();
    private readonly Subject<string> _changed = new();
    private readonly Subject<string> _endEdit = new();
    private TextStyle _style = new(40, Bold: false, Align: TextAlign.Left);
    private ITextBlock? _hint;
    private string _placeholder = "";
    /// <summary>
    /// The node's size at the last Lay; another size makes the layout stale even while _isSet is
    /// true.
    /// </summary>
    private Vector2 _setFor;
    /// <summary>
    /// Upper left of the caret within the text, counted downwards and before scrolling.
    /// </summary>
    private Vector2 _caret;
    private Vector2 _scroll;
    private float _sinceMove;
    private bool _isSet;

    public TextField() => Color = Color.Hex("#2A1238");

    public string Text
    {
        get => _edit.Text;
        set
        {
            // Replace sends the caret to the end, so setting the same text again must not reach
            // it.
            if (value != _edit.Text)
            {
                Edit(() => _edit.Replace(value));
            }
        }
    }

    /// <summary>Shown, faded, while there is no text.</summary>
    public string Placeholder
    {
        get => _placeholder;
        // Dropping the block makes Paint set the new words.
        set => (_placeholder, _hint) = (value, null);
    }

    public float Size
    {
        get => _style.Size;
        set => (_style, _hint, _isSet) = (_style with { Size = value }, null, false);
    }

    public int CharacterLimit
    {
        get => _edit.Limit;
        set => _edit.Limit = value;
    }

    /// <summary>Wraps long lines, and the enter key begins a new one instead of ending the edit.</summary>
    public bool Multiline { get; set; }

    /// <inheritdoc/>
    public bool SharesEscape { get; init; }

    public bool Interactable { get; set; } = true;

    public Color SelectionColor { get; set; } = Color.Hex("#4DA8FF80");

    /// <summary>
    /// Without a current stage this compares null with the field and gives false.
    /// </summary>
    public bool IsFocused => Scene.Stage.Current?.Keyboard.Focus == this;

    /// <summary>The text after every change, by the player or by program.</summary>
    public Observable<string> Changed => _changed;

    /// <summary>The text when the player is done with it.</summary>
    public Observable<string> EndEdit => _endEdit;

    public void Focus() => Stage.Keyboard.Focus = this;

    public void LoseFocus()
    {
        // The selection collapses onto the caret before EndEdit is heard.
        _edit.MoveTo(_edit.Caret, select: false);
        _endEdit.OnNext(Text);
    }

    public void Type(string text) => Edit(() => _edit.Insert(Clean(text)));

    public void Press(ConsoleKey key, ConsoleModifiers modifiers)
    {
        // A key that is no shortcut goes on to the switch, so that Control with an arrow,
        // Backspace or Delete works by words.
        if (modifiers.HasFlag(ConsoleModifiers.Control) && Shortcut(key))
        {
            return;
        }

        var word = modifiers.HasFlag(ConsoleModifiers.Control);
        switch (key)
        {
            case ConsoleKey.Backspace:
                // The place counts only when nothing is selected. At the start of the text it
                // equals the caret, so nothing changes and nothing is told.
                Edit(() => _edit.Delete(Left(word)));
                break;
            case ConsoleKey.Delete:
                Edit(() => _edit.Delete(Right(word)));
                break;
            case ConsoleKey.Enter when Multiline:
                Type("\n");
                break;
            case ConsoleKey.Enter or ConsoleKey.Escape:
                Stage.Keyboard.Focus = null;
                break;
            default:
                Travel(key, word, modifiers.HasFlag(ConsoleModifiers.Shift));
                break;
        }
    }

    /// <summary>
    /// A single line claims a drag only when it begins more sideways than upright: a delta of (10,
    /// 3) is taken, (3, 10) is refused.
    /// </summary>
    public bool Takes(in PointerEvent pointer) => Interactable && CanvasGroup.Allows(Node) && pointer.Kind switch
    {
        PointerKind.Down => true,
        PointerKind.BeginDrag => Multiline || Math.Abs(pointer.Delta.X) > Math.Abs(pointer.Delta.Y),
        PointerKind.Drag => true,
        _ => false,
    };

    public void Handle(in PointerEvent pointer)
    {
        if (pointer.Kind == PointerKind.Down)
        {
            Focus();
        }

        Lay();
        var place = Stage.Screen.ToLocal(Node, pointer.Position);
        var area = Node.Rect;
        // Local places grow upwards and text places downwards, hence the distance from the top;
        // adding the scroll leads from the visible spot to the one in the text. A press sets both
        // ends, a drag moves only the caret, so the selection starts where the press was.
        MoveCaret(_lines.IndexAt(new Vector2(place.X - area.X, area.Top - place.Y) + _scroll, _edit), select: pointer.Kind != PointerKind.Down);
    }

    public void Update(float seconds)
    {
        // Runs from 0 up to 1 second and starts over; Paint shows the caret during the first half.
        _sinceMove = (_sinceMove + seconds) % (BlinkSeconds * 2);
        if (IsFocused && Stage.Pointers.Pressed && !Node.Rect.Contains(Stage.Screen.ToLocal(Node, Stage.Pointers.Position)))
        {
            Stage.Keyboard.Focus = null;
        }
    }

    public override void Paint(IPainter painter, float opacity)
    {
        Lay();
        var area = Node.Rect;
        painter.PushClip(area, Node.ToWorldMatrix);
        if (Text.Length == 0 && _placeholder.Length > 0)
        {
            // Kept between frames until the placeholder or the size changes.
            _hint ??= Stage.Texts.Set(_placeholder, _style, Multiline ? area.Width : float.PositiveInfinity, rich: false);
            painter.Text(_hint, Corner(area), Node.ToWorldMatrix, Faded(opacity * 0.5f), Look);
        }

        // Painted before the lines so that the bars lie beneath the letters; the caret comes last,
        // on top.
        PaintSelection(painter, area, opacity);
        for (var row = 0; row < _lines.Lines.Count; row++)
        {
            painter.Text(_lines.Lines[row].Block, Corner(area) - new Vector2(0, row * _lines.LineHeight), Node.ToWorldMatrix, Faded(opacity), Look);
        }

        if (IsFocused && _sinceMove < BlinkSeconds)
        {
            Bar(painter, area, _caret, CaretWidth, Faded(opacity));
        }

        painter.PopClip();
    }

    protected override void OnCreated()
    {
        Life.Add(_changed);
        Life.Add(_endEdit);
    }

    protected override void OnDisabled()
    {
        // The node may have left the stage already.
        if (IsFocused)
        {
            // IsFocused has just shown that there is a current stage, so Current is not null here.
            Scene.Stage.Current!.Keyboard.Focus = null;
        }
    }

    private bool Shortcut(ConsoleKey key)
    {
        var clipboard = Stage.Keyboard.Clipboard;
        switch (key)
        {
            case ConsoleKey.A:
                _edit.SelectAll();
                // The caret is there already; this call marks the layout stale and restarts the
                // blink, and select keeps the anchor at 0.
                MoveCaret(_edit.Caret, select: true);
                return true;
            case ConsoleKey.C or ConsoleKey.X when _edit.Selected.Length > 0:
                clipboard.Text = _edit.Selected;
                if (key == ConsoleKey.X)
                {
                    // Typing nothing over the selection deletes it and tells Changed.
                    Type("");
                }

                return true;
            case ConsoleKey.V:
                Type(clipboard.Text);
                return true;
            default:
                return false;
        }
    }

    private void Travel(ConsoleKey key, bool word, bool select)
    {
        // Rows are found from _caret, which must fit the latest edit.
        Lay();
        // Without Shift, Left and Right collapse a selection to its edge on that side instead of
        // moving on. Up and Down aim at the middle of the neighbouring row: with rows 40 high and
        // the caret at 40, that is 20 and 100. IndexAt clamps the row, so Up on the first row
        // stays in it. Other keys give null and move nothing.
        int? place = key switch
        {
            ConsoleKey.LeftArrow => select || _edit.Selected.Length == 0 ? Left(word) : _edit.SelectionStart,
            ConsoleKey.RightArrow => select || _edit.Selected.Length == 0 ? Right(word) : _edit.SelectionEnd,
            ConsoleKey.UpArrow => _lines.IndexAt(_caret - new Vector2(0, _lines.LineHeight / 2), _edit),
            ConsoleKey.DownArrow => _lines.IndexAt(_caret + new Vector2(0, _lines.LineHeight * 1.5f), _edit),
            ConsoleKey.Home => _lines.IndexAt(_caret with { X = 0 }, _edit),
            ConsoleKey.End => _lines.IndexAt(_caret with { X = float.PositiveInfinity }, _edit),
            _ => null,
        };
        if (place is { } found)
        {
            MoveCaret(found, select);
        }
    }

    private int Left(bool word) => word ? _edit.PreviousWord(_edit.Caret) : _edit.Previous(_edit.Caret);

    private int Right(bool word) => word ? _edit.NextWord(_edit.Caret) : _edit.Next(_edit.Caret);

    /// <summary>
    /// Line breaks are evened out before the filter, which drops control characters such as tabs
    /// but spares the line feed. So "a", a carriage return with line feed, "b" and a tab become two
    /// lines in a multiline field and "a b" otherwise.
    /// </summary>
    private string Clean(string text) =>
        string.Concat(text.ReplaceLineEndings(Multiline ? "\n" : " ").Where(letter => !char.IsControl(letter) || letter == '\n'));

    /// <summary>
    /// The texts are compared after the change, so an edit without effect, such as typing at the
    /// limit, is not told. The layout is marked stale before subscribers run, so one that uses the
    /// field at once gets a new layout.
    /// </summary>
    private void Edit(Action change)
    {
        var before = Text;
        change();
        _isSet = false;
        _sinceMove = 0;
        if (Text != before)
        {
            _changed.OnNext(Text);
        }
    }

    private void MoveCaret(int place, bool select)
    {
        _edit.MoveTo(place, select);
        _isSet = false;
        _sinceMove = 0;
    }

    private void Lay()
    {
        if (_isSet && _setFor == Node.Size)
        {
            return;
        }

        (_isSet, _setFor) = (true, Node.Size);
        _lines.Set(Stage.Texts, Text, _style, Multiline ? _setFor.X : float.PositiveInfinity);
        _caret = _lines.PlaceOf(_edit.Caret);
        // The least scroll that still shows the caret's right and lower edges; the caret's own
        // place is the most, as beyond it the caret would leave on the other side. In a width of
        // 100, a caret at 150 moves the scroll from 0 to 150 + 4 - 100 = 54, and a return to 30
        // lowers it to 30.
        var far = _caret + new Vector2(CaretWidth, _lines.LineHeight) - _setFor;
        _scroll = Vector2.Max(Vector2.Zero, Vector2.Min(Vector2.Max(_scroll, far), _caret));
        if (!Multiline)
        {
            // Centres the one line: 40 high in a field of 60 gives -10, which Corner turns into 10
            // below the top.
            _scroll.Y = (_lines.LineHeight - _setFor.Y) / 2;
        }
    }

    private Vector2 Corner(Rect area) => new(area.X - _scroll.X, area.Top + _scroll.Y);

    private void PaintSelection(IPainter painter, Rect area, float opacity)
    {
        if (_edit.SelectionStart == _edit.SelectionEnd)
        {
            return;
        }

        foreach (var line in _lines.Lines)
        {
            // The part of the selection that lies on this line; where they do not meet, start is
            // not below end and no bar is drawn.
            var start = Math.Max(line.Start, _edit.SelectionStart);
            var end = Math.Min(line.End, _edit.SelectionEnd);
            if (start < end)
            {
                var place = _lines.PlaceOf(start);
                Bar(painter, area, place, _lines.Width(start, end), SelectionColor.WithAlpha(SelectionColor.A * opacity));
            }
        }
    }

    private void Bar(IPainter painter, Rect area, Vector2 place, float width, Color color)
    {
        // The quad grows from its lower left corner, while place is an upper left counted
        // downwards, so one line height more is taken off.
        var corner = Corner(area) + new Vector2(place.X, -place.Y - _lines.LineHeight);
        painter.Quad(null, new Rect(corner, new Vector2(width, _lines.LineHeight)), new Rect(0, 0, 1, 1), Node.ToWorldMatrix, color, Look);
    }
}
