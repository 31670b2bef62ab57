using System.Numerics;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Layout;

/// <summary>Lets the columns of the grid beside it share the screen's width.</summary>
public sealed class UpdateCellSizeByColumnCount : Component
{
    protected override void OnStarted()
    {
        var grid = Node.Need<GridLayout>();
        var spacing = grid.Spacing.X * (grid.Columns - 1);
        var width = (Stage.CanvasSize.X - spacing - grid.Padding.Left - grid.Padding.Right) / grid.Columns;
        grid.CellSize = new Vector2(width, width * grid.CellSize.Y / grid.CellSize.X);
    }
}
