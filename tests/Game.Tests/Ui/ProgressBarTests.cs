using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Bars;
using R3;

namespace Korvalith.Game.Tests.Ui;

public sealed class ProgressBarTests : IDisposable
{
    private readonly WidgetWorld _world = new();
    private readonly Image _fill = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void AShareIsToldBeforeItIsEasedTo()
    {
        var view = new ProgressView(_fill);
        var told = new List<float>();
        _world.Add(new Node("Bar").With(_fill, view));
        view.PercentChanged += told.Add;
        view.Init(0.2f);
        view.UpdatePercent(0.8f);
        Assert.Equal([0.2f, 0.2f], told);
        _world.Stage.Play(0.15);
        Assert.Equal(0.8f, _fill.Fill);

        var reversed = new ProgressView(_fill) { Reversed = true };
        reversed.Init(0.25f);
        Assert.Equal(0.75f, _fill.Fill);
    }

    [Theory]
    [InlineData(new[] { 0.3f, 0.5f, 0.7f }, 0.2, 0.3f, 0.7f)]
    [InlineData(new[] { 0.8f, 0.3f }, 0.1, 0.8f, 0.3f)]
    public void ABarHurriesToTheLatestValueOnly(float[] values, double halfTime, float latest, float end)
    {
        var bar = Bar(new ProgressBarView(_fill));
        Array.ForEach(values, value => bar.UpdateProgress(value));
        _world.Stage.Play(halfTime);
        Assert.InRange(_fill.Fill, 0.05f, latest + 0.1f);
        _world.Stage.Play(1);
        Assert.Equal(end, _fill.Fill, 0.001f);
    }

    [Fact]
    public void ANewRoundFirstFillsTheOldOne()
    {
        var bar = Bar(new ProgressBarView(_fill) { CheckFullProgress = true });
        bar.UpdateProgress(0.6f, force: true);
        bar.UpdateProgress(0);
        _world.Stage.Play(0.3);
        Assert.InRange(_fill.Fill, 0.8f, 0.999f);
        _world.Stage.Play(0.2);
        Assert.Equal(0, _fill.Fill);
    }

    [Fact]
    public void ABoundBarShowsValueAndNumbersUntilItIsCleared()
    {
        var text = new ProgressTextView();
        var label = new Label();
        var node = new Node("Text").With(label, text);
        var bar = Bar(new ProgressBarView(_fill, text) { ForceProgressOnInitialization = true });
        _world.Add(node);
        using var songs = new ReactiveProperty<int>(2);
        bar.Initialize(songs, 8);
        Assert.Equal((0.25f, "2/8"), (_fill.Fill, label.Text));
        songs.Value = 1;
        Assert.Equal((0.125f, "1/8"), (_fill.Fill, label.Text));
        bar.Clear(0.5f);
        songs.Value = 8;
        _world.Stage.Play(1);
        Assert.Equal((0.5f, "1/8"), (_fill.Fill, label.Text));
    }

    [Theory]
    [InlineData(false, "150/200")]
    [InlineData(true, "200")]
    public void AmountsAreWrittenShort(bool single, string text)
    {
        var label = new Label();
        var view = new ProgressTextView { Single = single };
        _world.Add(new Node("Text").With(label, view));
        using var cash = new ReactiveProperty<Currency>(new Currency(150_000L));
        view.Initialize(cash, new Currency(200_000L), CurrencyType.Cash);
        Assert.Equal(text, label.Text);
    }

    private ProgressBarView Bar(ProgressBarView bar)
    {
        _world.Add(new Node("Bar").With(_fill, bar));
        return bar;
    }
}
