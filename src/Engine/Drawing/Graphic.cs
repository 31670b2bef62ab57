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

    /// <summary>Draws itself; <paramref name="opacity"/> is what the groups above leave of it.</summary>
    public abstract void Paint(IPainter painter, float opacity);
}
