using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Money;

namespace Korvalith.Game.Tests.Ui.Effects;

public sealed class EffectWidgetTests : IDisposable
{
    private readonly UiWorld _world = new(1080, 1920);

    public void Dispose() => _world.Dispose();

    [Fact]
    public void FiguresShrinkOnWideScreens()
    {
        var figure = new Node("Figure").With(new CharacterScaleRatio());
        _world.Stage.Root.GetInChildren<TransitionFX>()!.Node.Children.Add(figure);
        _world.Stage.Play(0.1);
        Assert.Equal(0.967f, figure.LocalScale.X, 0.001f);
    }

    [Fact]
    public void AnIconPulsesUntilItsButtonIsClickedAndLeavesTheButtonItsWork()
    {
        var clicks = 0;
        var icon = new Node("Icon").With(new IconPulseView());
        var button = _world.Add(new Node("Button").Holding(icon).With(new Button { Click = { () => clicks++ } })).Need<Button>();
        _world.Stage.Play(0.5);
        Assert.InRange(icon.LocalScale.X, 1.05f, 1.11f);
        button.Press();
        _world.Stage.Play(0.3);
        Assert.Equal(Vector3.One, icon.LocalScale);
        icon.Destroy();
        button.Press();
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void AnAmountComesSinksAndGoes()
    {
        var label = new Label();
        var tag = new MoneyTagView();
        var panel = _world.Add(new Node("Amount").Asleep().Holding(new Node("Tag").With(label, tag)).With(new CanvasGroup { Alpha = 0 }, new PopupEffectView(tag)));
        var height = panel.WorldPosition.Y;
        panel.Need<PopupEffectView>().Show(new PricePair(CurrencyType.Hard, new Currency(7)));
        _world.Stage.Play(1.2);
        Assert.Contains(">7<", label.Text);
        Assert.True(panel.ActiveSelf);
        Assert.Equal(height - 1, panel.WorldPosition.Y, 0.001f);
        _world.Stage.Play(1);
        Assert.False(panel.ActiveSelf);
    }

    [Fact]
    public void ParticlesFallOnTheirScreensOnly()
    {
        var snow = new Particles(new ParticleLook { Pictures = [null], Rate = 5 });
        _world.Add(new Node("Weather").Holding(new Node("Snow").With(snow)).With(new FallingEffectView(snow, ScreenType.Road, ScreenType.City)));
        foreach (var (screen, falls) in new[] { (ScreenType.Road, true), (ScreenType.City, true), (ScreenType.Shop, false) })
        {
            _world.Signals.Fire(new SignalsToView.SelectScreenRequest(screen));
            Assert.Equal(falls, snow.IsPlaying);
        }
    }

    [Fact]
    public void AListScrollsToATargetAlongTheWantedAxis()
    {
        var target = new Node("Target").Center(-300, -2000);
        var content = new Node("Content").Sized(2000, 5000).Holding(target);
        var view = new ScrollView { Content = content, Elastic = false };
        _world.Add(new Node("Scroll").Sized(1000, 1000).Holding(content).With(view));
        var x = content.WorldPosition.X;
        view.FindLocation(target, 0.2f, yLock: true);
        _world.Stage.Play(0.3);
        Assert.Equal((x, 0), (content.WorldPosition.X, MathF.Round(target.WorldPosition.Y, 3)));
    }
}
