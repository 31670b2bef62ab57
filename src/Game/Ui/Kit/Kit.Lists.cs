using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Ui;

public static partial class Kit
{
    /// <summary>Children side by side.</summary>
    public static Node Row(float spacing = 20, float padding = 0) =>
        new("Row") { Components = { new RowLayout { Spacing = spacing, Padding = new Borders(padding), Align = new Vector2(0.5f) } } };

    /// <summary>Children one below the other.</summary>
    public static Node Column(float spacing = 20, float padding = 0) =>
        new("Column") { Components = { new ColumnLayout { Spacing = spacing, Padding = new Borders(padding) } } };

    public static Node Grid(int columns, float cellWidth, float cellHeight, float spacing = 20, float padding = 0) => new("Grid")
    {
        Components =
        {
            new GridLayout
            {
                Columns = columns, CellSize = new Vector2(cellWidth, cellHeight), Spacing = new Vector2(spacing), Padding = new Borders(padding),
            },
        },
    };

    /// <summary>Scrolls a column or grid up and down. The view above spawns its rows into <paramref name="content"/>.</summary>
    public static Node Scroll(Node content) =>
        new Node("Scroll") { Children = { content.AcrossTop(0).Fitting(height: true) }, Components = { new ScrollView { Content = content } } }.Fill();
}
