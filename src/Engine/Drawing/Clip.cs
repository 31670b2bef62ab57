using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Drawing;

/// <summary>Narrows where the nodes below its own are drawn and touched.</summary>
public abstract class Clip : Component
{
    /// <summary>The node whose rectangle is the clip's.</summary>
    internal abstract Node Frame { get; }

    /// <summary>Whether nothing outside the frame can be seen.</summary>
    internal abstract bool HidesOutside { get; }

    internal abstract void Push(IPainter painter);

    internal abstract void Pop(IPainter painter);

    internal bool Shows(Vector2 world) =>
        !HidesOutside || (Projection.TryToLocal(Frame.ToWorldMatrix, world, out var local) && Frame.Rect.Contains(local));
}
