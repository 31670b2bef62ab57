using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Hints;
using R3;

namespace Korvalith.Game.Tests.Ui;

public sealed class HintTests : IDisposable
{
    private readonly UiWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void TheTapThatOpensAHintLeavesItAndTheNextOneClosesItOnce()
    {
        var button = _world.Add(Kit.RoundButton(ButtonLook.Sky, "ui/info").With(new TextHintButtonCommand(TextHintType.CurrencyHype)));
        _world.Stage.Tap(button);
        _world.Stage.Play(0.6);
        var hint = _world.Find<TopTextHintView>();
        Assert.True(hint.IsShown);
        Assert.Equal(("CurrencyHypeName", "CurrencyHypeDescription"), (hint.Title.Node.Need<Label>().Text, hint.Description.Node.Need<Label>().Text));

        _world.Stage.Tap(_world.Add(new Node("Elsewhere") { AnchoredPosition = new Vector2(300, 900) }));
        _world.Stage.Play(0.6);
        Assert.False(hint.Node.ActiveInHierarchy);
        Assert.Equal(["TopTextHintView shown", "TopTextHintView hidden, all closed"], _world.Heard);
    }

    [Fact]
    public void ABubbleGoesWithTheWindowThatItBelongsTo()
    {
        _world.Views.ShowView<FirstWindow>();
        _world.Views.ShowView<TopTextHintView, BaseTextHint.Data>(new BaseTextHint.Data { TextHintType = TextHintType.CurrencyCash });
        _world.Views.ShowView<SecondWindow>();
        _world.Views.HideView<SecondWindow>();
        _world.Stage.Play(0.1);
        Assert.True(_world.Views.IsViewShowing(typeof(TopTextHintView)));
        _world.Views.HideView<FirstWindow>();
        _world.Stage.Play(0.1);
        Assert.False(_world.Views.IsViewShowing(typeof(TopTextHintView)));
    }

    [Fact]
    public void WatchingTheWindowOfABubbleAllocatesNothing()
    {
        _world.Views.ShowView<FirstWindow>();
        _world.Views.ShowView<TopTextHintView, BaseTextHint.Data>(new BaseTextHint.Data { TextHintType = TextHintType.CurrencyCash });
        _world.Stage.Play(2);
        Assert.Equal(0, Allocations.Steady(() => _world.Stage.Play(0.5)));
    }

    [Theory]
    [InlineData(-2.3f)]
    [InlineData(0)]
    [InlineData(2.3f)]
    public void ABubbleIsReadWholeWhereverItsTargetIs(float x)
    {
        _world.Views.ShowView<BottomTextHintView, BaseTextHint.Data>(new BaseTextHint.Data { TextHintType = TextHintType.CurrencyCash, Position = new Vector3(x, 0, 0) });
        var hint = _world.Find<BottomTextHintView>();
        var bubble = _world.Stage.Screen.GetScreenRect(hint.Bubble);
        Assert.InRange(bubble.X, 0, _world.Stage.Screen.Width - bubble.Width);
        Assert.Equal(x, hint.Node.WorldPosition.X, 0.001f);
    }

    [Fact]
    public void AnItemTooRareForAHintShowsNone()
    {
        var button = _world.Add(Kit.RoundButton(ButtonLook.Sky, "ui/info").With(new TextHintButtonCommand()));
        button.Need<TextHintButtonCommand>().InitializeAvatarItem(new AvatarItemSettings { Id = "crown", RarityType = RarityTypes.Legendary }, 5);
        _world.Stage.Tap(button);
        Assert.Empty(_world.Heard);
    }

    [Fact]
    public void ATapOnABubbleClosesItAndClicksNothingThatItHides()
    {
        var hint = Explain();
        var (presses, clicks, drags) = (0, 0, 0);
        var hidden = _world.Add(new Node("Hidden") { Components = { new TouchArea(), new Button() } }.Sized(900, 1200));
        hidden.Need<Button>().Click.Add(() => clicks++);
        _world.Stage.Pointers.Down(hidden).Subscribe(_ => presses++);
        _world.Stage.Pointers.BeginDrag(hidden).Subscribe(_ => drags++);

        // The second half of a double click falls on the bubble, too.
        _world.Stage.Tap(hint.Bubble);
        _world.Stage.Tap(hint.Bubble);
        Assert.Equal((2, 0), (presses, clicks));
        Assert.False(_world.Views.IsViewShowing(typeof(TopTextHintView)) && !hint.IsLeaving);

        _world.Stage.Play(0.4);
        _world.Stage.Tap(hint.Bubble);
        Assert.Equal((3, 1), (presses, clicks));

        // Whoever begins to drag there still does.
        Explain();
        var place = _world.Stage.Screen.GetScreenRect(hint.Bubble).Center;
        _world.Stage.Pointers.Press(place);
        _world.Stage.Play(0.05);
        _world.Stage.Pointers.Move(place + new Vector2(0, 200));
        _world.Stage.Play(0.05);
        _world.Stage.Pointers.Release(place + new Vector2(0, 200));
        _world.Stage.Play(0.05);
        Assert.Equal((1, 1), (clicks, drags));
    }

    [Fact]
    public void ABubbleTakesNoTapFromWhatLiesAboveIt()
    {
        var hint = Explain();
        var clicks = 0;
        var message = _world.Stage.Root.Find("GlobalViews")!;
        message.Holding(new Node("Answer") { Components = { new TouchArea(), new Button() } }.Sized(900, 1200).Out(out Button answer));
        answer.Click.Add(() => clicks++);
        _world.Stage.Tap(hint.Bubble);
        Assert.Equal(1, clicks);
    }

    private TopTextHintView Explain()
    {
        _world.Views.ShowView<TopTextHintView, BaseTextHint.Data>(new BaseTextHint.Data { TextHintType = TextHintType.CurrencyCash });
        _world.Stage.Play(0.6);
        return _world.Find<TopTextHintView>();
    }
}
