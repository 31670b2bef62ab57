using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Swipes;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Tests.Core;

public sealed class SwipeServiceTests : IDisposable
{
    private readonly Stage _stage = new(new Vector2(1125, 2436));
    private readonly List<Vector2> _swipes = [];
    private SwipeService? _service;

    public void Dispose()
    {
        _service?.Dispose();
        _stage.Dispose();
    }

    [Theory]
    [InlineData(201, 0, 0.3, true)]
    [InlineData(-201, 0, 0.3, true)]
    [InlineData(200, 0, 0.3, false)]
    [InlineData(300, 0, 0.52, false)]
    [InlineData(10, 500, 0.3, false)]
    public void OnlyAWideAndQuickDragIsASwipe(float right, float up, double seconds, bool isSwipe)
    {
        foreach (var handler in new IPointerHandler[] { new MobilePointerHandler(_stage), new StandalonePointerHandler(_stage) })
        {
            _swipes.Clear();
            using (_service = Listen(handler))
            {
                Drag(new Vector2(500, 1200), new Vector2(right, up), seconds);
            }

            Assert.Equal(isSwipe ? [new Vector2(right, up)] : [], _swipes.Select(swipe => new Vector2(MathF.Round(swipe.X), MathF.Round(swipe.Y))));
        }
    }

    [Fact]
    public void ADragFromOutsideTheAreaIsNone()
    {
        _service = Listen(new MobilePointerHandler(_stage));
        Drag(new Vector2(500, 2400), new Vector2(400, 0), 0.1);
        Assert.Empty(_swipes);
    }

    private SwipeService Listen(IPointerHandler handler)
    {
        var service = new SwipeService(_stage, new InputSettings(), handler);
        var area = new SwipeInteractionData(new Node("Area").Sized(1000, 1000));
        area.Callback += _swipes.Add;
        area.InteractableArea.SetParent(_stage.Root);
        service.Initialize();
        service.SubscribeSwipableArea(area);
        return service;
    }

    private void Drag(Vector2 start, Vector2 way, double seconds)
    {
        _stage.Pointers.Press(start);
        _stage.Play(seconds);
        _stage.Pointers.Release(start + way);
        _stage.Play(0.05);
    }
}
