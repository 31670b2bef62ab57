using System.Numerics;

namespace Korvalith.Desktop.Drawing;

/// <summary>The part of a coarse grid over the screen that a shape may touch: a bit for each column, and the rows between two.</summary>
internal readonly record struct Cells(ulong Columns, int Top, int Bottom)
{
    public const int Side = 64;

    /// <param name="min">As a fraction of the screen, y down.</param>
    /// <param name="max">Likewise.</param>
    public static Cells Of(Vector2 min, Vector2 max)
    {
        var (left, right) = (At(min.X), At(max.X));
        return new Cells((ulong.MaxValue << left) & (ulong.MaxValue >> (Side - 1 - right)), At(min.Y), At(max.Y));
    }

    private static int At(float fraction) => (int)Math.Clamp(fraction * Side, 0, Side - 1);
}
