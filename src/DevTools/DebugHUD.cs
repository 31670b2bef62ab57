using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.DevTools;
using Korvalith.Game.Ui;

namespace Korvalith.DevTools;

/// <summary>A line for each thing that a developer watches, over every screen. A press opens the panel with all the rest.</summary>
public sealed class DebugHUD : Component, IUpdated
{
    private readonly Dictionary<string, string> _debugCategories = [];
    private readonly HUDFPS _rate = new();
    private Label _output = null!;
    private Image _mark = null!;

    [Inject]
    public void Construct(SignalBus signals, DebugSettings? settings = null)
    {
        Node.Need<Button>().Click.Add(signals.Fire<OpenDevInfoPanel>);
        if (settings?.DebugSprite is { Length: > 0 } sprite)
        {
            _mark.Sprite = Art.Find(sprite);
        }
    }

    public void Log(string category, string text)
    {
        _debugCategories[category] = text;
        _output.Text = string.Join('\n', _debugCategories.Values);
    }

    public void Log(string text) => Log("general", text);

    public void Update(float seconds)
    {
        if (_rate.Count(seconds) is { } text)
        {
            Log("FPS", text);
        }
    }

    internal static Node Build()
    {
        var hud = new DebugHUD();
        return Kit.Picture("ui/rounded", Palette.Ink.WithAlpha(0.6f)).Named("DebugHUD").Sized(350, 48).BottomLeft(4, 192).Holding(
            Kit.Icon("ui/settings", 36).Left(8).Out(out hud._mark),
            Kit.Value(TextLook.NoteOnDark.Sized(22).Left, "FPS").Fill(50, 2, 8, 2).Out(out hud._output)).With(new TouchArea(), new Button(), hud);
    }
}

/// <summary>How many frames a second the game draws: lately, at worst and at best.</summary>
public sealed class HUDFPS
{
    private const float UpdateInterval = 0.5f;

    private float _accum;
    private int _frames;
    private float _timeleft = UpdateInterval;
    private float _min = float.MaxValue;
    private float _max;

    /// <returns>The text when it is time for a new one. Frames that took no time say nothing about the rate.</returns>
    public string? Count(float seconds)
    {
        if (seconds <= 0)
        {
            return null;
        }

        _timeleft -= seconds;
        _accum += 1 / seconds;
        _frames++;
        if (_timeleft > 0)
        {
            return null;
        }

        var fps = _accum / _frames;
        (_min, _max) = (Math.Min(_min, fps), Math.Max(_max, fps));
        (_timeleft, _accum, _frames) = (UpdateInterval, 0, 0);
        return string.Create(CultureInfo.InvariantCulture, $"{fps:F2} FPS, R: {_min:F2}..{_max:F2}");
    }
}
