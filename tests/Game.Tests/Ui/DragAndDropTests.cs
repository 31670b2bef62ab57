using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Dragging;
using R3;

namespace Korvalith.Game.Tests.Ui;

public sealed class DragAndDropTests : IDisposable
{
    private readonly WidgetWorld _world = new();
    private readonly DragAndDropService _service;
    private readonly List<DragAndDropService.DragAndDropPair> _drops = [];

    public DragAndDropTests()
    {
        _service = new DragAndDropService(_world.Stage);
        _service.ObserveRecipientFound().Subscribe(_drops.Add);
    }

    public void Dispose()
    {
        _service.Dispose();
        _world.Dispose();
    }

    [Fact]
    public void ADropIsToldEachTimeAndWhatWasDraggedReturns()
    {
        var card = new Card();
        var area = new DropArea();
        _world.Add(new Node("Area").Center(0, 600).With(new TouchArea(), area));
        var node = _world.Add(new Node("Card").With(new TouchArea(), card.EmitButton, card));
        _service.InitializeDragAndDrop(new DragAndDropData([card], [area]).AllowResetPositionOnEndDragging().AllowTopLayerWhenDragging());

        Drag(node, new Vector2(0, 600), () => Assert.Equal(600, node.AnchoredPosition.Y, 1f));
        Drag(node, new Vector2(0, 600));
        Drag(node, new Vector2(300, -600));
        Assert.Equal(2, _drops.Count);
        Assert.All(_drops, drop => Assert.Equal((area, card), (drop.Recipient, drop.Draggable)));
        Assert.Equal(Vector2.Zero, node.AnchoredPosition);
        Assert.Null(node.Get<Canvas>());
        Assert.True(card.EmitButton.Interactable);
    }

    private void Drag(Node node, Vector2 way, Action? onTheWay = null)
    {
        var start = _world.Stage.Screen.GetScreenRect(node).Center;
        _world.Stage.Pointers.Press(start);
        _world.Stage.Play(0.05);
        _world.Stage.Pointers.Move(start + (way / 2));
        _world.Stage.Pointers.Move(start + way);
        _world.Stage.Play(0.05);
        onTheWay?.Invoke();
        _world.Stage.Pointers.Release(start + way);
        _world.Stage.Play(0.05);
    }

    private sealed class Card : Component, IDraggable
    {
        public Node DraggableRectTransform => Node;

        public Button EmitButton { get; } = new();
    }
}
