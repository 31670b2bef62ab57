/*
 * A text field is driven by mouse and keyboard on a stage and checked for its text, focus, painted
 * lines and clipboard. The constructor puts one field in the middle and logs each change as the
 * text and each finished edit with "end" before it. Clicks and keys need a frame before they
 * count, which Click and Keys run themselves, while calling Type on the field works at once.
 */
using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using R3;

namespace Korvalith.Engine.Tests.Ui;

public sealed class TextFieldTests : IDisposable
{
    private readonly Stage _stage = new(new Vector2(1000, 2000));
    private readonly TextField _field = new();
    private readonly List<string> _log = [];

    public TextFieldTests()
    {
        _stage.Root.Children.Add(new Node("field") { SizeDelta = new Vector2(600, 60), Components = { _field } });
        _field.Changed.Subscribe(text => _log.Add(text));
        _field.EndEdit.Subscribe(text => _log.Add($"end {text}"));
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ClickingTypingAndLeaving()
    {
        _stage.Keyboard.Press(ConsoleKey.A);
        _stage.Advance(0.01f);
        Assert.True(_stage.Keyboard.WasPressed(ConsoleKey.A));
        Click(new Vector2(500, 1000));
        _stage.Keyboard.Press(ConsoleKey.B);
        _stage.Keyboard.Type("MC <b>");
        _stage.Advance(0.01f);
        // B went to the focused field, so the rest of the program does not see it as pressed,
        // unlike A before the click.
        Assert.False(_stage.Keyboard.AnyPressed);
        var painter = new RecordingPainter();
        _stage.Paint(painter);
        // The text is painted as typed, without taking <b> for markup.
        Assert.Contains("MC <b>", painter.Log);
        Click(new Vector2(500, 100));
        Assert.False(_field.IsFocused);
        Assert.Equal(["MC <b>", "end MC <b>"], _log);
    }

    [Fact]
    public void EditingKeepsWholeCharactersAndTheLimit()
    {
        _field.CharacterLimit = 8;
        _field.Focus();
        // Pasting before anything was copied must leave the field unchanged.
        Keys((ConsoleKey.V, ConsoleModifiers.Control));
        _field.Type("ab👍🏽cdef");
        // The limit counts UTF-16 units: the thumb with its skin tone takes 4, so 2 + 4 + 2 reach
        // the 8.
        Assert.Equal("ab👍🏽cd", _field.Text);
        // Steps back over d and c, then one Backspace removes the whole emoji, not just a part of
        // it.
        Keys((ConsoleKey.LeftArrow, 0), (ConsoleKey.LeftArrow, 0), (ConsoleKey.Backspace, 0));
        Assert.Equal("abcd", _field.Text);
        Keys((ConsoleKey.Home, ConsoleModifiers.Shift), (ConsoleKey.X, ConsoleModifiers.Control), (ConsoleKey.End, 0), (ConsoleKey.V, ConsoleModifiers.Control));
        Assert.Equal("cdab", _field.Text);
        _field.Type("\r\nx\t");
        // A field of one line turns the line break into one space and drops the tab.
        Assert.Equal("cdab x", _field.Text);
        Keys((ConsoleKey.A, ConsoleModifiers.Control), (ConsoleKey.Delete, 0), (ConsoleKey.Enter, 0));
        Assert.Equal("end ", _log[^1]);
        _field.Focus();
        _field.Node.SetParent(null);
        // Leaving the stage gives up the focus, so keys no longer go to a field that is gone.
        Assert.Null(_stage.Keyboard.Focus);
    }

    [Fact]
    public void LongTextsWrapAndArrowsMoveBetweenTheLines()
    {
        _field.Node.SizeDelta = new Vector2(230, 200);
        _field.Multiline = true;
        _field.Focus();
        _field.Type("one two three\nfour");
        Keys((ConsoleKey.UpArrow, 0));
        _field.Type("|");
        Keys((ConsoleKey.UpArrow, 0), (ConsoleKey.Home, 0));
        _field.Type("|");
        // Up from the end of "four" lands after the fourth letter of "three", a line that exists
        // only through wrapping; the next Up and Home reach the very start.
        Assert.Equal("|one two thre|e\nfour", _field.Text);
        var painter = new RecordingPainter();
        _stage.Paint(painter);
        Assert.Equal(["|one two ", "thre|e", "four"], painter.Log.Where(line => line.Length > 5 || line == "four").Except(["plain", "/clip"]));
    }

    [Fact]
    public void ADragStraightDownSelectsLines()
    {
        _field.Node.SizeDelta = new Vector2(600, 200);
        _field.Multiline = true;
        _field.Type("one\ntwo");
        // The field spans 200 to 800 across and 900 to 1100 in height, so this is just left of the
        // first letter; 50 lower is the start of the second line.
        _stage.Pointers.Press(new Vector2(201, 1095));
        _stage.Pointers.Move(new Vector2(201, 1045));
        _stage.Pointers.Release(new Vector2(201, 1045));
        _stage.Play(0.1);
        Keys((ConsoleKey.C, ConsoleModifiers.Control));
        Assert.Equal("one\n", _stage.Keyboard.Clipboard.Text);
    }

    private void Keys(params (ConsoleKey Key, ConsoleModifiers Modifiers)[] keys)
    {
        // All keys are queued in order and then handled within the one frame below.
        foreach (var (key, modifiers) in keys)
        {
            _stage.Keyboard.Press(key, modifiers);
            _stage.Keyboard.Release(key);
        }

        _stage.Advance(0.01f);
    }

    private void Click(Vector2 place)
    {
        _stage.Pointers.Press(place);
        _stage.Pointers.Release(place);
        _stage.Play(0.05);
    }
}
