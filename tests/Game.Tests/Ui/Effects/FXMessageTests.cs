using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Tests.Ui.Effects;

public sealed class FXMessageTests : IDisposable
{
    private readonly EffectWorld _effects = new();

    public void Dispose() => _effects.Dispose();

    [Theory]
    [InlineData(FXLayer.Screen, 709)]
    [InlineData(FXLayer.PopUp, 100)]
    public void ATextWithoutPlaceRisesInTheMiddle(FXLayer layer, float height)
    {
        Send("+5", layer, null);
        var place = _effects.PlaceOf(Text());
        Assert.InRange(place.X, -10, 10);
        Assert.Equal(height, place.Y, 1f);
    }

    [Fact]
    public void ATextAtTheEdgeStaysOnTheCanvas()
    {
        Send("A text that is rather long", FXLayer.Screen, 560);
        // With room for the outline, which the text is measured without.
        Assert.InRange(_effects.PlaceOf(Text()).X + (Text().Size.X / 2), 400, (1125 / 2) - 10);
    }

    [Theory]
    [InlineData(1125, 480)]
    [InlineData(1827, 830)]
    public void ATapsIncomeRisesAboveTheFingerInWindowsOfAnyShape(float width, float x)
    {
        _effects.World.Stage.Resize(new(width, 2436));
        Send("+5", FXLayer.Screen, x);
        Assert.Equal(x, _effects.PlaceOf(Text()).X, 15f);
    }

    [Fact]
    public void ATextThatIsTooWideShrinksUntilTheCanvasHoldsItAll()
    {
        Send("Managers in this studio bring ten percent more hype to every concert", FXLayer.Screen, null);
        Assert.InRange(Text().Size.X, 900, 1125);
    }

    [Fact]
    public void TheTextsOfABurstComeHalfASecondApart()
    {
        Send("4th", FXLayer.Screen, 0, number: 3);
        var text = Text();
        _effects.Play(1.49);
        Assert.False(text.ActiveSelf);
        _effects.Play(0.36);
        Assert.Equal((true, 1f), (text.ActiveSelf, MathF.Round(text.LocalScale.X, 2)));
        _effects.Play(0.42);
        Assert.Equal([FXType.FXMessage], _effects.Ended);
    }

    [Fact]
    public void OnlyTheLatestAnswerIsSeenAndLongEnoughToBeRead()
    {
        _effects.World.Signals.RunEffectAnswer("Buy the one above first!", _effects.At(0, 0));
        _effects.Play(0.2);
        _effects.World.Signals.RunEffectAnswer("Short of cash", _effects.At(0, 0));
        Assert.Equal("Short of cash", Text().Need<Label>().Text);
        _effects.Play(1.6);
        Assert.Equal(1, Text().Need<Label>().Color.A);
        _effects.Play(0.4);
        Assert.Empty(_effects.Live<FXMessageView>());
    }

    private Node Text() => _effects.Live<FXMessageView>().Single().Node.AllInChildren<Label>(inactive: true).Single().Node;

    private void Send(string text, FXLayer layer, float? x, int number = 0) => _effects.World.Signals.RunEffectMessage(
        FontType.WhiteOutline, layer, x is { } place ? _effects.At(place, 0) : null, text, Color.White, 60, number);
}
