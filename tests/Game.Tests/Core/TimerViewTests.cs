using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using R3;

namespace Korvalith.Game.Tests.Core;

public sealed class TimerViewTests : IDisposable
{
    private readonly TestClock _clock = new();
    private readonly RecordedLog _log = new();
    private readonly Label _label = new();
    private readonly TimerView _view = new();
    private readonly LocalizationService _localization;

    public TimerViewTests()
    {
        var texts = new[] { ("timeSpansShort", "d:h:m:s"), ("ends", "Ends in {0}!"), ("torn", "Ends in {") };
        var shipped = new GameData { EnLocalizationSettings = [.. texts.Select(text => new LocalizationSettings { Key = text.Item1, Value = text.Item2 })] };
        _localization = new LocalizationService(_clock.Signals, new LocalizationRegistry(shipped));
        _localization.SetLanguage("en");
        _log.Lines.Clear();
        var node = new Node("timer") { Components = { _label, _view } };
        node.SetInjector(component => ((TimerView)component).Construct(_localization, _clock.Signals));
        node.SetParent(_clock.Stage.Root);
    }

    public void Dispose()
    {
        _clock.Dispose();
        _log.Dispose();
    }

    [Theory]
    [InlineData(null, "1h 0m")]
    [InlineData("", "1h 0m")]
    [InlineData("ends", "Ends in 1h 0m!")]
    [InlineData("torn", "")]
    public void ItShowsTheTimersNextChangeInItsFormat(string? format, string shown)
    {
        using var timer = new GameTimeTimer(_clock.Signals, _clock.Time);
        timer.Initialize(3601);
        _view.Initialize(timer, format);
        Assert.Equal("", _label.Text);
        _clock.Signals.Fire(new TimeSignals.SkipTimeRequest(1));
        Assert.Equal(shown, _label.Text);
        Assert.Equal(format == "torn", _log.Lines.Exists(line => line.Contains("Error in timer view: ")));
    }

    [Fact]
    public void AStoppedTimerShowsDashesAndANewSourceReplacesTheOld()
    {
        using var timer = new GameTimeTimer(_clock.Signals, _clock.Time);
        timer.IsStopped.Value = true;
        _view.Initialize(timer);
        Assert.Equal("--:--", _label.Text);
        using var seconds = new ReactiveProperty<long>(5);
        _view.Initialize(seconds);
        Assert.Equal("5s", _label.Text);
        timer.IsStopped.Value = false;
        timer.Initialize(100);
        Assert.Equal("5s", _label.Text);
        seconds.Value = 4;
        Assert.Equal("4s", _label.Text);
    }

    [Fact]
    public void ATimeBoundBeforeTheViewIsReadyShowsOnceItIs()
    {
        using var seconds = new ReactiveProperty<long>(5);
        var label = new Label();
        var view = new TimerView();
        _ = new Node("early") { Components = { label, view } };
        view.Initialize(seconds);
        view.Construct(_localization, _clock.Signals);
        Assert.Equal("5s", label.Text);
    }
}
