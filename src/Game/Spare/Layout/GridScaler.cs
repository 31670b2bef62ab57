/*
 * Resizes the grid's cells on enabling so that its rows fill the area's height, keeping the cells'
 * proportions.
 */
using System.Numerics;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Layout;

/// <summary>Lets the rows of the grid beside it fill an area on wide screens.</summary>
public sealed class GridScaler(Node area, int rowsCount) : Component
{
    private const float TriggerRatio = 1.6f;

    protected override void OnEnabled()
    {
        var grid = Node.Need<GridLayout>();
        // Tall screens keep their cells: 1080 by 1920 gives 1.78 and is left alone, while 1200 by
        // 1600 gives 1.33 and goes on.
        if (grid.Columns == 0 || (float)Stage.Screen.Height / Stage.Screen.Width > TriggerRatio)
        {
            return;
        }

        // Counts a gap above and below the rows too: 3 rows in 1000 with gaps of 10 and no padding
        // get 320 each.
        var height = MathF.Abs(area.Size.Y - grid.Padding.Top - grid.Padding.Bottom - (grid.Spacing.Y * (rowsCount + 1))) / rowsCount;
        grid.CellSize = new Vector2(height * grid.CellSize.X / grid.CellSize.Y, height);
    }
}
