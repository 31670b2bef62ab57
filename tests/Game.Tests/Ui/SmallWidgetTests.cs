using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Concerts.Venue;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Layout;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Stars;
using Korvalith.Game.Ui.Texts;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tests.Ui;

public sealed class SmallWidgetTests : IDisposable
{
    private readonly WidgetWorld _world = new(composer =>
    {
        composer.InstanceAs(new Templates().AddAllOf(typeof(Kit).Assembly));
        composer.InstanceAs(new[] { new PoolSettings(typeof(StarView), typeof(StarView)) });
        composer.SingleSelfOnly<GeneralPool>();
    });

    public void Dispose() => _world.Dispose();

    [Fact]
    public void ARowSparklesWhenOneMoreStarFills()
    {
        var sparkles = 0;
        _world.Signals.Subscribe<FXSignals.RunEffectRequest>(_ => sparkles++);
        var row = new StarsView(5);
        var node = _world.Add(Kit.Row().With(row));
        foreach (var (count, filled, total) in new[] { (2, 2, 0), (3, 3, 1), (5, 5, 1), (6, 5, 1), (4, 4, 1) })
        {
            row.UpdateView(count);
            Assert.Equal((filled, total), (node.AllInChildren<StarView>().Count(star => star.IsChecked), sparkles));
        }

        node.SetActive(false);
        node.SetActive(true);
        row.UpdateView(5);
        Assert.Equal(1, sparkles);
    }

    [Fact]
    public void AnImpatientFanLandsWhereHeStood()
    {
        var (icon, glow) = (new Image(), new Image());
        var fan = new ConcertFanView(icon, glow);
        var node = _world.Add(new Node("Fan").With(fan, new Engine.Ui.Button()).Holding(new Node("Icon").With(icon), new Node("Glow").With(glow)));
        var special = new Sprite("special", new Vector2(70, 90));
        fan.Initialize(3, new Sprite("ordinary", new Vector2(50)), special);
        fan.UpdateView(isOrdinary: false);
        Assert.Equal((special, special.Size, true), (icon.Sprite, icon.Node.Size, glow.Enabled));
        var start = node.LocalPosition;
        fan.Jump();
        _world.Stage.Play(0.1, 0.05f);
        fan.Jump();
        _world.Stage.Play(0.15, 0.05f);
        Assert.Equal(start.Y + 20, node.LocalPosition.Y, 1f);
        _world.Stage.Play(0.5, 0.05f);
        Assert.Equal(start, node.LocalPosition);
    }

    [Theory]
    [InlineData(0, "0s")]
    [InlineData(599, "9m 59s")]
    [InlineData(600, "10m")]
    public void ARemainingTimeIsWrittenShort(float seconds, string text)
    {
        var label = new Label();
        var view = new TimeView();
        _world.Add(new Node("Time").With(label, view));
        using var time = new ReactiveProperty<float>(seconds);
        view.Bind(time);
        Assert.Equal(text, label.Text);
        view.Dispose();
        Assert.Equal("", label.Text);
    }

    [Fact]
    public void AnArrowBobsOnlyWhileItIsToldTo()
    {
        var arrow = new IconArrowView();
        var node = _world.Add(new Node("Arrow").With(arrow));
        arrow.SetPlayState(true);
        _world.Stage.Play(0.35);
        Assert.InRange(node.AnchoredPosition.Y, 7, 8);
        arrow.SetPlayState(false);
        Assert.Equal(0, node.AnchoredPosition.Y);
    }

    [Fact]
    public void ALightStillBreathesAfterDays()
    {
        var (image, light) = (new Image(), new PulsingView());
        _world.Add(new Node("Light").With(image, light));
        light.Update(1e6f);
        var seen = new List<float>();
        for (var frame = 0; frame < 75; frame++)
        {
            _world.Stage.Advance(1 / 60f);
            seen.Add(image.Color.A);
        }

        Assert.InRange(seen.Max() - seen.Min(), 0.6f, 0.65f);
    }

    [Fact]
    public void AGrowingNodeStopsAtItsLimitUntilItIsShownAgain()
    {
        var text = new Node("Text").With(new LayoutElement { Min = new Vector2(100, 900) });
        var column = _world.Add(Kit.Column().Fitting(height: true).Holding(text).With(new ContentHeightLimiter(500)));
        Assert.Equal(500, column.Size.Y);
        column.SetActive(false);
        text.Need<LayoutElement>().Min = new Vector2(100, 200);
        column.SetActive(true);
        _world.Stage.Play(0.05);
        Assert.Equal(200, column.Size.Y);
    }

    [Theory]
    [InlineData(0.4f, 0.8f)]
    [InlineData(0.6f, 0.9f)]
    [InlineData(0.8f, 1)]
    public void ANodeIsScaledByTheScreensShape(float aspect, float scale)
    {
        _world.Stage.Resize(new Vector2(1000 * aspect, 1000));
        var scaler = new AspectRatioScaler { AspectStart = 0.45f, ScaleStart = 0.8f, AspectEnd = 0.75f, ScaleEnd = 1, ScaleOnEnable = true };
        var node = _world.Add(new Node("Scaled").With(scaler));
        Assert.Equal(scale, node.LocalScale.X, 0.001f);
    }

    [Theory]
    [InlineData(1000, 2000, 100)]
    [InlineData(1500, 2000, 185)]
    public void RowsFillTheAreaOnWideScreensOnly(float width, float height, float rowHeight)
    {
        _world.Stage.Resize(new Vector2(width, height));
        var grid = new GridLayout { Columns = 2, CellSize = new Vector2(200, 100), Spacing = new Vector2(10) };
        _world.Add(new Node("Grid").With(grid, new GridScaler(new Node("Area").Sized(500, 400), 2)));
        Assert.Equal(new Vector2(rowHeight * 2, rowHeight), grid.CellSize);
    }
}
