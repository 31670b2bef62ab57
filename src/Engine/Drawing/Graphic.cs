using System.Numerics;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Drawing;

/// <summary>A component that is seen, and that catches the pointer unless told otherwise.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;

    public Look Look { get; set; }

    /// <summary>Whether the pointer hits this graphic.</summary>
    public bool Raycast { get; set; } = true;

    /// <summary>What the graphic may cover, in the node's own space; outside the screen or its clip it isn't drawn.</summary>
    public virtual Rect Bounds => Node.Rect;

    /// <summary>Draws itself; <paramref name="opacity"/> is what the groups above leave of it.</summary>
    public abstract void Paint(IPainter painter, float opacity);

    /// <summary>Whether a point of the node's own space belongs to it; a refused touch goes to what lies below.</summary>
    public virtual bool Hits(Vector2 point) => Node.Rect.Contains(point);

    protected Color Faded(float opacity) => Color.WithAlpha(Color.A * opacity);
}
