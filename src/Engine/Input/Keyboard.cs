using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Input;

/// <summary>
/// Keys and typed text. Whoever owns the window tells it what happens, repeated presses of a held key included; the next frame begins
/// with the answers.
/// </summary>
public sealed class Keyboard
{
    private readonly Stage _stage;
    private readonly Switches<ConsoleKey> _keys = new();
    private readonly List<Report> _reports = [];
    private IKeyTarget? _focus;

    internal Keyboard(Stage stage) => _stage = stage;

    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    /// <summary>Who is typed into; the one before loses it.</summary>
    public IKeyTarget? Focus
    {
        get => _focus;
        set
        {
            if (_focus != value)
            {
                var left = _focus;
                _focus = value;
                left?.LoseFocus();
            }
        }
    }

    /// <summary>Any key went down in this frame.</summary>
    public bool AnyPressed => _keys.AnyPressed;

    public bool IsDown(ConsoleKey key) => _keys.IsDown(key);

    /// <summary>Went down in this frame.</summary>
    public bool WasPressed(ConsoleKey key) => _keys.WasPressed(key);

    public void Press(ConsoleKey key, ConsoleModifiers modifiers = ConsoleModifiers.None) => _reports.Add(new Report(key, modifiers, null));

    public void Release(ConsoleKey key) => _reports.Add(new Report(key, null, null));

    /// <summary>The system took the keys away: none is down any more.</summary>
    public void Cancel() => Array.ForEach(Enum.GetValues<ConsoleKey>(), Release);

    /// <summary>The characters that a key or an input method produced.</summary>
    public void Type(string text) => _reports.Add(new Report(default, null, text));

    internal void Advance()
    {
        _keys.NextFrame();
        foreach (var report in _reports)
        {
            Answer(report);
        }

        _reports.Clear();
    }

    private void Answer(Report report)
    {
        if (report.Text is null && report.Modifiers is null)
        {
            _keys.Release(report.Key);
        }
        else if (_focus is { } focus)
        {
            _stage.Guard(() => Pass(focus, report));
            if (report is { Text: null, Key: ConsoleKey.Escape } && focus.SharesEscape)
            {
                _keys.Press(report.Key);
            }
        }
        else if (report.Text is null)
        {
            _keys.Press(report.Key);
        }
    }

    private static void Pass(IKeyTarget focus, Report report)
    {
        if (report.Text is { } text)
        {
            focus.Type(text);
        }
        else
        {
            focus.Press(report.Key, report.Modifiers!.Value);
        }
    }

    private readonly record struct Report(ConsoleKey Key, ConsoleModifiers? Modifiers, string? Text);
}
