using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Layout;

/// <summary>Places the active children of its node.</summary>
public abstract class LayoutGroup : Component, IContentSize
{
    // Of a child's length. A neighbour's text that changes moves it less.
    private const float NoticedShift = 0.25f;

    private Borders _padding;
    private Vector2 _align = new(0.5f, 1);

    public Borders Padding
    {
        get => _padding;
        set => Change(ref _padding, value);
    }

    /// <summary>Where the children gather when there is room to spare, as fractions of it from the lower left.</summary>
    public Vector2 Align
    {
        get => _align;
        set => Change(ref _align, value);
    }

    public abstract float ContentSize(int axis);

    internal abstract void Place(int axis);

    protected override void OnEnabled() => Stage.MarkLayout(Node);

    protected static bool TakesPart(Node child) => child.ActiveSelf && child.Get<LayoutElement>() is not { Enabled: true, Ignored: true };

    protected float PaddingOf(int axis) => axis == 0 ? _padding.Left + _padding.Right : _padding.Bottom + _padding.Top;

    /// <summary>Lays a child along one side, <paramref name="start"/> counting from the left or from the top inside the padding.</summary>
    protected void Put(Node child, int axis, float start, float length)
    {
        if (child.AnchorMin != child.AnchorMax)
        {
            var size = child.Size;
            child.AnchorMin = child.AnchorMax = new Vector2(0.5f);
            child.SizeDelta = size;
        }

        var delta = child.SizeDelta;
        delta[axis] = length;
        child.SizeDelta = delta;

        var area = Node.Rect;
        var low = axis == 0 ? area.X + _padding.Left + start : area.Top - _padding.Top - start - length;
        var position = child.LocalPosition;
        var place = low + (child.Pivot[axis] * length);
        if (Math.Abs(place - position[axis]) > length * NoticedShift)
        {
            child.MarkCome();
        }

        position[axis] = place;
        child.LocalPosition = position;
    }

    protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Node?.Stage?.MarkLayout(Node);
        }
    }
}
