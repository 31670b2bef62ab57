/*
 * Checks the sizes and places that rows, columns, grids, scalers and fitted scenes give their
 * nodes. Each test builds a small tree under the stage's root, lets the layout settle, and
 * compares with numbers worked out from the stage of 1000 by 2000. SettleLayout is called before a
 * node's size is read directly, while GetScreenRect is also used straight after a change and must
 * then answer with the settled layout. Screen coordinates start at the lower left, with y pointing
 * up.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Tests.Ui;

public sealed class LayoutTests : IDisposable
{
    private readonly Stage _stage = new(new Vector2(1000, 2000));

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ARowFlowsAroundATabWhoseMinimumGrows()
    {
        var growing = new LayoutElement { Min = new Vector2(200, 0) };
        var tabs = new[] { Tab(new LayoutElement { Flexible = Vector2.UnitX }), Tab(growing), Tab(new LayoutElement { Flexible = Vector2.UnitX }), Tab(new LayoutElement { Ignored = true }) };
        var bar = new Node("bar") { SizeDelta = new Vector2(1000, 100), Components = { new RowLayout { Spacing = 10, Padding = new Borders(20, 0, 20, 0) } }, Children = { tabs } };
        _stage.Root.Children.Add(bar);
        // Padding takes 40 of the 1000 and two gaps take 20; less the fixed 200, the two flexible
        // tabs share 740, so 370 each. The ignored tab takes no room or gap and keeps its 50.
        Assert.Equal([370, 200, 370, 50], Widths());
        growing.MinSizeTo(new Vector2(300, 0), 0.5f);
        _stage.Play(0.6);
        // The growth lasts 0.5 s and is over; with a minimum of 300, 640 remain for two tabs.
        Assert.Equal([320, 300, 320, 50], Widths());
        tabs[0].SetActive(false);
        // With the first tab off, its gap goes too, and the next one starts right at the padding
        // of 20. It is 50 high and centred on 1000.
        AssertCovers(tabs[1], new Rect(20, 975, 300, 50));

        Node Tab(LayoutElement element) => new("tab") { SizeDelta = new Vector2(50), Components = { element } };

        int[] Widths()
        {
            _stage.SettleLayout();
            return [.. tabs.Select(tab => (int)MathF.Round(tab.Size.X))];
        }
    }

    [Fact]
    public void ARowOfNothingHasNoLengthAndLeavesNoGapInAnother()
    {
        var boosts = Row("boosts", new Node("boost") { ActiveSelf = false });
        var totals = Row("totals", new Node("total") { SizeDelta = new Vector2(50) }, boosts);
        _stage.Root.Children.Add(totals);
        _stage.SettleLayout();
        // The empty inner row costs no spacing either: 50, not 50 + 14.
        Assert.Equal((50, 0), (totals.Size.X, boosts.Size.X));
        totals.Children[0].SetActive(false);
        _stage.SettleLayout();
        Assert.Equal((0, 0), (totals.Size.X, boosts.Size.X));

        static Node Row(string name, params Node[] children) => new(name) { Components = { new RowLayout { Spacing = 14 }, new FitContent { Width = true } }, Children = { children } };
    }

    [Fact]
    public void AParagraphAsHighAsItsTextPushesWhatFollowsInTheFrameInWhichItAppears()
    {
        var text = new Label { Text = "short", Size = 20, Wrap = true };
        var next = new Node("next") { SizeDelta = new Vector2(50, 50) };
        var column = new Node("column")
        {
            ActiveSelf = false,
            SizeDelta = new Vector2(300, 10),
            Components = { new ColumnLayout { Stretch = true }, new FitContent { Height = true } },
            Children = { new Node("text") { Components = { text, new FitContent { Height = true } } }, next },
        };
        _stage.Root.Children.Add(column);
        column.SetActive(true);
        // Asking for the rectangle settles the layout in the very frame the column was switched
        // on, so its height can be read below without another frame.
        Assert.Equal(50, _stage.Screen.GetScreenRect(next).Height);
        var line = text.Measure().Y;
        Assert.Equal(line + 50, column.Size.Y, 3);
        text.Text = "a text that is far too long for a single line of this column";
        _stage.SettleLayout();
        // At a width of 300 the text wraps into three lines, and the column grows by the two new
        // ones.
        Assert.Equal((line * 3) + 50, column.Size.Y, 3);
        Assert.Equal(300, next.Size.X);
    }

    [Theory]
    [InlineData(3, 50, 950)]
    [InlineData(0, 350, 1050)]
    public void AGridFillsItsRowsFromTheUpperLeft(int columns, float x, float y)
    {
        var cells = Enumerable.Range(0, 4).Select(i => new Node($"{i}")).ToArray();
        var grid = new GridLayout { Columns = columns, CellSize = new Vector2(100), Spacing = new Vector2(0, 0), Align = new Vector2(0, 1) };
        _stage.Root.Children.Add(new Node("grid") { SizeDelta = new Vector2(400, 200), Components = { grid }, Children = { cells } });
        // The grid covers 300 to 700 across and 900 to 1100 up. With three columns the fourth cell
        // starts the second row, centred at (350, 950); with 0, as many as fit are used, here
        // four, which puts it at (650, 1050).
        Assert.Equal(new Vector2(300 + x, y), _stage.Screen.GetScreenRect(cells[3]).Center);
    }

    /// <summary>
    /// The width asks for 1000 / 2000 = 0.5 and the height for 2000 / 1000 = 2. Halfway between
    /// them is 1, the geometric mean, and not 1.25.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(1, 2)]
    [InlineData(0.5f, 1)]
    public void TheScalerMatchesWidthOrHeight(float match, float scale)
    {
        var canvas = new Node("canvas") { Components = { new CanvasScaler { Reference = new Vector2(2000, 1000), Match = match } } };
        _stage.Root.Children.Add(canvas);
        Assert.Equal(scale, canvas.LocalScale.X, 4);
        AssertCovers(canvas, new Rect(0, 0, 1000, 2000));
    }

    /// <summary>
    /// For a scene of 400 in 1000 by 2000 the ratios are 2.5 and 5: Cover takes the larger, Inside
    /// the smaller, and Shrink the smaller but at most 1. At 600 by 800 they are 1.5 and 2.
    /// </summary>
    [Theory]
    [InlineData(ParentFit.Cover, 5, 2)]
    [InlineData(ParentFit.Inside, 2.5f, 1.5f)]
    [InlineData(ParentFit.Shrink, 1, 1)]
    public void ASceneOfFixedSizeFollowsTheScreen(ParentFit fit, float scale, float scaleOnceResized)
    {
        // A screen may be ready before the canvas around it.
        var scene = new Node("scene") { SizeDelta = new Vector2(400), Components = { new FitParent(fit) } };
        var canvas = new Node("canvas") { Children = { scene } };
        _stage.Root.Children.Add(canvas);
        canvas.Add(new CanvasScaler { Reference = new Vector2(1000, 2000) });
        _stage.SettleLayout();
        Assert.Equal(scale, scene.LocalScale.X, 4);
        canvas.Get<CanvasScaler>()!.Reference = new Vector2(600, 800);
        _stage.Resize(new Vector2(600, 800));
        _stage.SettleLayout();
        Assert.Equal(scaleOnceResized, scene.LocalScale.X, 4);
        scene.SetActive(false);
        canvas.Get<CanvasScaler>()!.Reference = new Vector2(200, 200);
        _stage.Resize(new Vector2(200, 200));
        scene.SetActive(true);
        // The scene was off during the last resize and must catch up when switched on. Both ratios
        // are 0.5, so each way of fitting gives the same square.
        AssertCovers(scene, new Rect(0, 0, 200, 200));
    }

    private void AssertCovers(Node node, Rect expected)
    {
        var actual = _stage.Screen.GetScreenRect(node);
        // Adds the distances of two opposite corners, so rounding passes but a shift or a wrong
        // size does not.
        Assert.True(Vector2.Distance(expected.Min, actual.Min) + Vector2.Distance(expected.Max, actual.Max) < 0.01f, $"{actual} is not {expected}");
    }
}
