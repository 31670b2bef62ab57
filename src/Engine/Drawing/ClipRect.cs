using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Drawing;

/// <summary>Shows the nodes below only inside this node's rectangle.</summary>
public sealed class ClipRect : Clip
{
    internal override Node Frame => Node;

    internal override bool HidesOutside => true;

    internal override void Push(IPainter painter) => painter.PushClip(Node.Rect, Node.ToWorldMatrix);

    internal override void Pop(IPainter painter) => painter.PopClip();
}
