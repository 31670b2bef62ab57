/*
 * Places children in equal cells, filling a row before starting the next. The number of columns
 * and of participating children gives the content size, and Align decides where the room beyond it
 * goes. Both passes derive the columns from the node's width, so the width must be settled before
 * heights are placed.
 */
using System.Numerics;

namespace Korvalith.Engine.Layout;

/// <summary>Children in cells of one size, row by row from the upper left.</summary>
public class GridLayout : LayoutGroup
{
    private Vector2 _cellSize = new(100);
    private Vector2 _spacing;
    private int _columns;

    public Vector2 CellSize
    {
        get => _cellSize;
        set => Change(ref _cellSize, value);
    }

    public Vector2 Spacing
    {
        get => _spacing;
        set => Change(ref _spacing, value);
    }

    /// <summary>Zero means as many as the width holds.</summary>
    public int Columns
    {
        get => _columns;
        set => Change(ref _columns, value);
    }

    public override float ContentSize(int axis)
    {
        var columns = ColumnCount();
        // Rounds the rows up: 7 children in 3 columns give (7 + 2) / 3 = 3 rows.
        return PaddingOf(axis) + Length(axis, axis == 0 ? columns : (Count() + columns - 1) / columns);
    }

    internal override void Place(int axis)
    {
        var columns = ColumnCount();
        var spare = Node.Size[axis] - ContentSize(axis);
        var start = spare * (axis == 0 ? Align.X : 1 - Align.Y);
        var index = 0;
        foreach (var child in Node.Children)
        {
            if (TakesPart(child))
            {
                var cell = axis == 0 ? index % columns : index / columns;
                Put(child, axis, start + (cell * (_cellSize[axis] + _spacing[axis])), _cellSize[axis]);
                index++;
            }
        }
    }

    /// <summary>
    /// No gap follows the last cell. Zero cells would come to minus one gap, hence the floor.
    /// </summary>
    private float Length(int axis, int cells) => Math.Max(0, (cells * (_cellSize[axis] + _spacing[axis])) - _spacing[axis]);

    /// <summary>
    /// One spacing is added because n columns need only n - 1 gaps: 320 of room, cells of 100 and
    /// spacing 10 give 330 / 110 = 3.
    /// </summary>
    private int ColumnCount() => _columns > 0
        ? _columns
        : Math.Max(1, (int)((Node.Size.X - PaddingOf(0) + _spacing.X) / (_cellSize.X + _spacing.X)));

    private int Count()
    {
        var count = 0;
        foreach (var child in Node.Children)
        {
            count += TakesPart(child) ? 1 : 0;
        }

        return count;
    }
}
