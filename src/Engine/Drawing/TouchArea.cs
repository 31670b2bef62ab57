namespace Korvalith.Engine.Drawing;

/// <summary>Catches the pointer without being seen.</summary>
public class TouchArea : Graphic
{
    public override void Paint(IPainter painter, float opacity)
    {
    }
}
