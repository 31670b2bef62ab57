/*
 * Lines children up along the axis given by direction, 0 for a row and 1 for a column, and aligns
 * each on its own across it. Total sums the children's wishes: ContentSize reports the sum, and
 * PlaceAlong compares it with the room to stretch or squeeze them. Place is called once per axis
 * and takes one of the two paths.
 */
namespace Korvalith.Engine.Layout;

/// <summary>Places children one after another along one side.</summary>
public abstract class LineLayout(int direction) : LayoutGroup
{
    private float _spacing;
    private bool _stretch;

    public float Spacing
    {
        get => _spacing;
        set => Change(ref _spacing, value);
    }

    /// <summary>Makes all children as long as the other side.</summary>
    public bool Stretch
    {
        get => _stretch;
        set => Change(ref _stretch, value);
    }

    public override float ContentSize(int axis)
    {
        var sum = Total(axis, out var longest).Preferred;
        return PaddingOf(axis) + (axis == direction ? sum : longest);
    }

    internal override void Place(int axis)
    {
        var room = Node.Size[axis] - PaddingOf(axis);
        if (axis == direction)
        {
            PlaceAlong(axis, room);
        }
        else
        {
            PlaceAcross(axis, room);
        }
    }

    private Extent Total(int axis, out float longest)
    {
        longest = 0;
        // Starts at minus one gap because each child adds one: three children of 50 with spacing
        // 10 give -10 + 180 = 170.
        var total = new Extent(-_spacing, -_spacing, 0);
        foreach (var child in Node.Children)
        {
            if (TakesPart(child))
            {
                var wish = Extent.Of(child, axis);
                longest = Math.Max(longest, wish.Preferred);
                total = new Extent(total.Min + wish.Min + _spacing, total.Preferred + wish.Preferred + _spacing, total.Flexible + wish.Flexible);
            }
        }

        return total;
    }

    private void PlaceAlong(int axis, float room)
    {
        var total = Total(axis, out _);
        var spare = Math.Max(0, room - total.Preferred);
        var growth = total.Flexible > 0 ? spare / total.Flexible : 0;
        // How far children shrink from preferred towards minimum: preferred 200, minimum 100 and
        // room 150 give 0.5. Capped at 1, so they overflow rather than go below their minimum.
        var squeeze = total.Preferred > total.Min ? Math.Clamp((total.Preferred - room) / (total.Preferred - total.Min), 0, 1) : 0;
        // Flexible children use up the spare room, which leaves nothing to align.
        var start = total.Flexible > 0 ? 0 : spare * Lead(axis);
        foreach (var child in Node.Children)
        {
            if (TakesPart(child))
            {
                var wish = Extent.Of(child, axis);
                var length = wish.Preferred + (growth * wish.Flexible) - (squeeze * (wish.Preferred - wish.Min));
                Put(child, axis, start, length);
                start += length + _spacing;
            }
        }
    }

    private void PlaceAcross(int axis, float room)
    {
        foreach (var child in Node.Children)
        {
            if (TakesPart(child))
            {
                var wish = Extent.Of(child, axis);
                var length = _stretch || wish.Flexible > 0 ? room : wish.Preferred;
                Put(child, axis, (room - length) * Lead(axis), length);
            }
        }
    }

    /// <summary>
    /// Put counts from the top on the vertical axis, while Align counts from the bottom.
    /// </summary>
    private float Lead(int axis) => axis == 0 ? Align.X : 1 - Align.Y;
}
