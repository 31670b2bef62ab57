using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Ui;

public sealed class GameScreenTests : IDisposable
{
    private readonly UiWorld _world = new();
    private readonly Node _level;

    public GameScreenTests()
    {
        _level = _world.Add(new Node("Game").Fill());
        _level.Children.Add(GameLevel.Build());
        Select(ScreenType.Studio);
        _world.Stage.Play(0.5);
        _world.Get<GameScreenManager>().ScreenChanged += screen => _world.Heard.Add($"{screen} opened");
    }

    private IEnumerable<TabScreenButtonGraphicCommand> Tabs => _level.AllInChildren<TabScreenButtonGraphicCommand>();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void AnotherScreenOpensOnceTheHintsAreGoneAndLightsItsTabAlone()
    {
        _world.Views.ShowView<PlainHint>();
        Select(ScreenType.Studio);
        Assert.True(_world.Views.IsViewShowing(typeof(PlainHint)));

        _world.Heard.Clear();
        Select(ScreenType.Road);
        Assert.Equal(["PlainHint hidden, all closed", "Road opened"], _world.Heard);
        Assert.Equal("Road", Assert.Single(Tabs, tab => tab.IsSelected).Node.Name);
        Assert.Equal(["Road"], _level.AllInChildren<GameScreenView>().Select(view => view.Node.Name).Where(name => name != "TopButtons"));
    }

    [Fact]
    public void TheWindowOfAnInstrumentClosesWithItsScreen()
    {
        using var game = new GameHarness().Start();
        var views = game.Get<IViewController>();
        game.Get<InstrumentInventory>().CreateModelById("ins1st1")!.SetInitialState(1);
        views.ShowView<InstrumentUpgradePresenter, InstrumentUpgradePresenter.Data>(new InstrumentUpgradePresenter.Data("ins1st1"));
        Assert.True(views.IsViewShowing(typeof(InstrumentUpgradePresenter)));
        game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.City));
        Assert.False(views.IsViewShowing(typeof(InstrumentUpgradePresenter)));
    }

    [Fact]
    public void ATabWidensWithinThreeTenthsOfASecondAndStandsStillWhenChosenAgain()
    {
        var tab = Tabs.Single(tab => tab.Node.Name == "Shop");
        _world.Stage.Tap(tab.Node);
        Assert.Equal(ScreenType.Shop, _world.Get<GameScreenManager>().ActiveScreenType);
        _world.Stage.Play(0.3);
        var width = tab.Node.Need<LayoutElement>().Min.X;
        Assert.Equal(tab.SelectedScaleDelta, width);

        tab.IsSelected = true;
        _world.Stage.Play(0.1);
        Assert.Equal(width, tab.Node.Need<LayoutElement>().Min.X);
    }

    [Fact]
    public void AClosedTabExplainsItselfInsteadOfOpening()
    {
        var tab = Tabs.Single(tab => tab.Node.Name == "City");
        tab.IsAvailable = false;
        _world.Stage.Tap(tab.Node);
        Assert.Equal(ScreenType.Studio, _world.Get<GameScreenManager>().ActiveScreenType);
        Assert.Equal("TopTextHintView shown", _world.Heard[^1]);
    }

    [Fact]
    public void AnObjectThatProgressForbidsStaysHiddenOnItsOwnScreen()
    {
        var gated = new Node("Gated").With(new ClosedGate(), new GameScreenView(ScreenType.Shop));
        _level.Children.Add(gated);
        Select(ScreenType.Shop);
        Assert.False(gated.ActiveSelf);
    }

    [Theory]
    [InlineData(3, 1, 50)]
    [InlineData(4, 1, 46.7f)]
    [InlineData(6, 0.82f, 50)]
    [InlineData(12, 0.466f, 30)]
    public void ManyButtonsBesideTheRoomComeNearerAndThenGetSmallerOnBothSides(int count, float scale, float gap)
    {
        Node[] columns = [.. _level.AllInChildren<TopButtonsWindowPresenter>().Single().Node.Children];
        var column = columns[0];
        for (var i = 0; i < count; i++)
        {
            column.Children.Add(new Node("Button").Sized(130, 130));
        }

        _world.Stage.Play(0.1);
        Assert.All(columns, side => Assert.Equal(scale, side.LocalScale.Y, 0.01f));
        Assert.Equal(gap, column.Need<ColumnLayout>().Spacing, 0.1f);
        Assert.Equal(column.Parent!.Size.Y / 2, column.LocalPosition.Y, 0.1f);
    }

    [Fact]
    public void AnObjectStaysOnAnyScreenWhileItsWindowIsOpen()
    {
        var node = new Node("Panel").With(new OpenedViewActivator([ScreenType.Shop], nameof(Game.Ui.Hints.InfoTextHint)));
        _level.Children.Add(node);
        Assert.False(node.ActiveSelf);
        _world.Views.ShowView<Game.Ui.Hints.InfoTextHint>();
        Assert.True(node.ActiveSelf);
        _world.Views.HideAllByType(ViewType.Hint);
        Assert.False(node.ActiveSelf);
    }

    [Theory]
    [InlineData(1080, 2088, 0)]
    [InlineData(1080, 2084, 0.5)]
    [InlineData(1536, 2048, 0.5)]
    [InlineData(1200, 1596, 1)]
    public void TheCanvasFollowsTheScreensShape(float width, float height, float match)
    {
        using var world = new UiWorld(width, height);
        var canvas = world.Stage.Persistent.Find("Views")!.Need<CanvasScaler>();
        Assert.Equal(match, canvas.Match);
        world.Stage.Resize(new Vector2(1125, 2436));
        Assert.Equal((0, new Vector2(1125, 2436)), (canvas.Match, canvas.Node.Size));
    }

    private void Select(ScreenType screen) => _world.Signals.Fire(new SignalsToView.SelectScreenRequest(screen));

    private sealed class ClosedGate : Component, IActivityState
    {
        public bool IsActive => false;
    }
}
