using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Core.Swipes;

/// <summary>An area over which swipes count, and the drag that goes on there.</summary>
public sealed class SwipeInteractionData(Node interactableArea)
{
    private const int NoFinger = -1;

    /// <summary>Gets the way of each swipe.</summary>
    public event Action<Vector2>? Callback;

    public Node InteractableArea => interactableArea;

    public double DragSecondsPassed { get; private set; }

    public int FingerId { get; private set; } = NoFinger;

    public bool IsDragging => FingerId != NoFinger;

    public Vector2 StartPosition { get; private set; }

    internal void Begin(int fingerId, Vector2 position) => (FingerId, StartPosition, DragSecondsPassed) = (fingerId, position, 0);

    internal void End() => FingerId = NoFinger;

    internal void AddTime(float seconds) => DragSecondsPassed = IsDragging ? DragSecondsPassed + seconds : 0;

    internal void InvokeCallback(Vector2 direction) => Callback?.Invoke(direction);
}
