using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Drawing;

/// <summary>
/// With its own sorting, takes the subtree out of the tree's drawing order: layers are drawn from the lowest to the highest, in a
/// layer the orders, and only then counts the place in the tree. Clips and masks above such a canvas don't cut it.
/// </summary>
public class Canvas : Component
{
    private bool _overrideSorting;
    private int? _layer;
    private int _order;

    public bool OverrideSorting
    {
        get => _overrideSorting;
        set => Change(ref _overrideSorting, value);
    }

    /// <summary>None takes the layer of the canvas above.</summary>
    public int? Layer
    {
        get => _layer;
        set => Change(ref _layer, value);
    }

    public int Order
    {
        get => _order;
        set => Change(ref _order, value);
    }

    /// <summary>The layer in which the canvas is drawn after all.</summary>
    public int DrawnLayer => (_overrideSorting ? _layer : null) ?? Node.Parent?.GetInParents<Canvas>()?.DrawnLayer ?? 0;

    private void Change<T>(ref T field, T value)
    {
        field = value;
        Node?.Stage?.MarkOrder();
    }
}
