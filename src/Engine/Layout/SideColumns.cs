using System.Numerics;

namespace Korvalith.Engine.Layout;

/// <summary>
/// Columns on either side of something that has to stay free. They share one size, and whatever is too much costs the gaps before the size.
/// Columns that are slim enough to pass beside what is in the middle may use the whole height, others end above it.
/// </summary>
public sealed class SideColumns : LayoutGroup
{
    public float Gap { get; init; }

    public float LeastGap { get; init; }

    /// <summary>How far down columns of any width may reach.</summary>
    public float HeightAboveMiddle { get; init; }

    public float MiddleWidth { get; init; }

    public override float ContentSize(int axis) => Node.Size[axis];

    internal override void Place(int axis)
    {
        if (axis == 0)
        {
            return;
        }

        var (above, beside) = (1f, 1f);
        foreach (var column in Node.Children)
        {
            var least = LengthOf(column, LeastGap);
            above = Math.Min(above, HeightAboveMiddle / least);
            beside = Math.Min(beside, Math.Min(Node.Size.Y / least, (Node.Size.X - MiddleWidth) / 2 / column.Size.X));
        }

        var scale = Math.Max(above, beside);
        var room = (beside >= above ? Node.Size.Y : HeightAboveMiddle) / scale;
        foreach (var column in Node.Children)
        {
            var least = LengthOf(column, LeastGap);
            var more = LengthOf(column, Gap) - least;
            column.Need<ColumnLayout>().Spacing = more > 0 ? LeastGap + ((Gap - LeastGap) * Math.Clamp((room - least) / more, 0, 1)) : Gap;
            column.LocalScale = new Vector3(scale);
        }
    }

    private static float LengthOf(Scene.Node column, float gap)
    {
        var layout = column.Need<ColumnLayout>();
        layout.Spacing = gap;
        return Math.Max(1, layout.ContentSize(1));
    }
}
