namespace Korvalith.Engine.Drawing;

/// <summary>Widths along the four sides of a rectangle.</summary>
public readonly record struct Borders(float Left, float Bottom, float Right, float Top)
{
    public Borders(float all)
        : this(all, all, all, all)
    {
    }

    public bool IsEmpty => this == default;
}
