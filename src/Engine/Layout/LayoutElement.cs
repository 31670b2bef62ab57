using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Layout;

/// <summary>What a node asks of the layout around it. Without one it keeps its own size.</summary>
public class LayoutElement : Component
{
    private Vector2 _min;
    private Vector2? _preferred;
    private Vector2 _flexible;
    private bool _ignored;

    public Vector2 Min
    {
        get => _min;
        set => Change(ref _min, value);
    }

    /// <summary>None means the minimum for a side that has one or is flexible, and the node's own size for another.</summary>
    public Vector2? Preferred
    {
        get => _preferred;
        set => Change(ref _preferred, value);
    }

    /// <summary>The node's share in the room that is left, beside the shares of the others.</summary>
    public Vector2 Flexible
    {
        get => _flexible;
        set => Change(ref _flexible, value);
    }

    /// <summary>The layout acts as if the node weren't there, as for a background.</summary>
    public bool Ignored
    {
        get => _ignored;
        set => Change(ref _ignored, value);
    }

    protected override void OnEnabled() => Stage.MarkLayout(Node);

    protected override void OnDisabled() => Node.Stage?.MarkLayout(Node);

    private void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Node?.Stage?.MarkLayout(Node);
        }
    }
}
