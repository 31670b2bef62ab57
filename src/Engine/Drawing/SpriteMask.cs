using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Drawing;

/// <summary>Shows the nodes below only where a picture is opaque, or only where it isn't.</summary>
public sealed class SpriteMask : Clip
{
    public Sprite? Shape { get; set; }

    public bool Inverted { get; set; }

    /// <summary>The node over whose rectangle the picture is stretched, so that it can move apart from what it masks; by default this one.</summary>
    public Node? ShapeNode { get; set; }

    internal override Node Frame => ShapeNode ?? Node;

    internal override bool HidesOutside => Shape is not null && !Inverted;

    internal override void Push(IPainter painter)
    {
        if (Shape is not null)
        {
            painter.PushMask(Shape, Frame.Rect, Frame.ToWorldMatrix, Inverted);
        }
    }

    internal override void Pop(IPainter painter)
    {
        if (Shape is not null)
        {
            painter.PopMask();
        }
    }
}
