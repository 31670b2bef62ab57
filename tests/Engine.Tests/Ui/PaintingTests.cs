/*
 * Checks what a stage paints, in which order, and which nodes a touch finds there. Trees are built
 * from Picture nodes, whose sprite carries the node's name, so the recording painter's log reads
 * as a list of names with clips and masks between them. That log is never cleared within a test:
 * later assertions include what earlier paints left. Touch tests use the same trees, since hits
 * must agree with order and clipping. The last test paints into a painter that does nothing, to
 * measure allocations alone.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Tests.Ui;

public sealed class PaintingTests : IDisposable
{
    private readonly Stage _stage = new(new Vector2(1000, 2000));
    private readonly RecordingPainter _painter = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void CanvasesAreDrawnByLayerAndOrderAndEscapeTheClipsAround()
    {
        _stage.Root.Children.Add(Picture("tutorial", new Canvas { OverrideSorting = true, Layer = 5 }));
        var window = Picture("window", new Canvas { OverrideSorting = true, Layer = 2 }, new ClipRect());
        window.Children.Add(Picture("row"));
        window.Children.Add(Picture("above", new Canvas { OverrideSorting = true, Order = 1 }));
        window.Children.Add(Picture("last row"));
        _stage.Root.Children.Add(window);
        _stage.Root.Children.Add(Picture("screen"));
        _stage.Paint(_painter);
        // The layer decides first: screen has none of its own and comes before window at 2 and
        // tutorial at 5. Inside the window, "above" sorts by its own canvas, so it waits until the
        // clip is closed, though "last row" follows it in the tree.
        Assert.Equal(["screen", "window", "clip", "row", "last row", "/clip", "above", "tutorial"], _painter.Log);
        // Hits come topmost first, exactly the painting order reversed.
        Assert.Equal(["tutorial", "above", "last row", "row", "window", "screen"], _stage.Pointers.HitsAt(new Vector2(500, 1000)).Select(node => node.Name));
        // Above sets only an order; its layer comes from the window around it.
        Assert.Equal(2, window.Find("above")!.Need<Canvas>().DrawnLayer);
    }

    [Fact]
    public void ClipsAndMasksNestAndCutTouchesToo()
    {
        var shape = new Sprite("hole", new Vector2(10));
        var list = new Node("list") { SizeDelta = new Vector2(400), Components = { new ClipRect() } };
        list.Children.Add(new Node("left") { SizeDelta = new Vector2(100), AnchoredPosition = new Vector2(-150, 0), Components = { new SpriteMask { Shape = shape } }, Children = { Picture("a") } });
        list.Children.Add(new Node("right") { Components = { new ClipRect() }, Children = { Picture("b"), Picture("c") } });
        list.Children.Add(Picture("d"));
        list.Find("a")!.AnchoredPosition = new Vector2(50, 0);
        list.Find("d")!.AnchoredPosition = new Vector2(200, 0);
        _stage.Root.Children.Add(list);
        _stage.Paint(_painter);
        Assert.Equal(["clip", "mask", "a", "/mask", "clip", "b", "c", "/clip", "d", "/clip"], _painter.Log);
        // The masked node spans 300 to 400 across, and "a" is centred on its right edge, so 390
        // hits and 420 is cut away.
        Assert.Equal("a", _stage.Pointers.HitAt(new Vector2(390, 1000))?.Name);
        Assert.Null(_stage.Pointers.HitAt(new Vector2(420, 1000)));
        // The list ends at 700, where "d" is centred: 690 is inside the clip and 710 outside.
        Assert.Equal("d", _stage.Pointers.HitAt(new Vector2(690, 1000))?.Name);
        Assert.Null(_stage.Pointers.HitAt(new Vector2(710, 1000)));
    }

    [Fact]
    public void GroupsMultiplyAndWhatCantBeSeenIsNotDrawn()
    {
        var group = new CanvasGroup { Alpha = 0.5f };
        var outer = new Node("outer") { Components = { group }, Children = { Picture("a", new CanvasGroup { Alpha = 0.5f }), Picture("b") } };
        _stage.Root.Children.Add(outer);
        _stage.Paint(_painter);
        // Nested groups multiply, 0.5 * 0.5 for "a", while "b" has only the outer 0.5.
        Assert.Equal([0.25f, 0.5f], _painter.Opacities);
        // Moved up by 1100 from the middle of a stage 2000 high, "a" is wholly off screen, and
        // only a second "b" joins the log.
        outer.Children[0].AnchoredPosition = new Vector2(0, 1100);
        _stage.Paint(_painter);
        Assert.Equal(["a", "b", "b"], _painter.Log);
        group.Alpha = 0;
        _stage.Paint(_painter);
        Assert.Equal(3, _painter.Log.Count);
        // Being invisible does not stop a group from taking touches; only BlocksInput does.
        Assert.Equal("b", _stage.Pointers.HitAt(new Vector2(500, 1000))?.Name);
        group.BlocksInput = false;
        Assert.Null(_stage.Pointers.HitAt(new Vector2(500, 1000)));
    }

    [Fact]
    public void ASlicedPictureKeepsItsBordersAndAFilledOneIsCut()
    {
        var image = new Image { Sprite = new Sprite("bar", new Vector2(60), new Borders(20)), Kind = ImageKind.Sliced };
        _stage.Root.Children.Add(new Node("bar") { SizeDelta = new Vector2(200, 60), Components = { image } });
        _stage.Paint(_painter);
        Assert.Equal(9, _painter.Quads.Count);
        // Quad 4 of the nine is the middle one: 200 by 60 less a border of 20 on each side leaves
        // 160 by 20 around the centre.
        Assert.Equal(new Rect(-80, -10, 160, 20), _painter.Quads[4]);
        // Old quads reach farther right and would spoil the maximum below.
        _painter.Quads.Clear();
        (image.Kind, image.Fill) = (ImageKind.Filled, 0.25f);
        _stage.Paint(_painter);
        // The picture starts at -100, and a quarter of its 200 ends at -50.
        Assert.Equal(-50, _painter.Quads.Max(quad => quad.Right));
        (image.FillMethod, image.Fill) = (FillMethod.Radial, 0.5f);
        _stage.Paint(_painter);
        // A radial cut is no rectangle, so it arrives as a mesh.
        Assert.Equal("mesh 3", _painter.Log[^1]);
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        var column = new Node("column") { SizeDelta = new Vector2(900, 1900), Components = { new Layout.ColumnLayout() } };
        for (var i = 0; i < 50; i++)
        {
            var row = Picture($"row {i}", new Layout.RowLayout());
            row.Children.Add(new Node("text") { Components = { new Label { Text = "a text", Wrap = true } } });
            column.Children.Add(row);
        }

        _stage.Root.Children.Add(column);
        var painter = new BlindPainter();
        // The first frames may allocate while layouts and buffers are set up; only the hundred
        // after them must not.
        Frames(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Frames(int count)
        {
            for (var i = 0; i < count; i++)
            {
                // Pointer and column move in each frame, so hit tests and positions have real work
                // to do while being measured.
                _stage.Pointers.Move(new Vector2(i));
                column.AnchoredPosition = new Vector2(i);
                _stage.Advance(1 / 60f);
                _stage.Paint(painter);
                _stage.EndFrame();
            }
        }
    }

    /// <summary>
    /// The image is added before the given components, and its sprite shares the node's name so
    /// that the log can tell pictures apart.
    /// </summary>
    private static Node Picture(string name, params Component[] components)
    {
        var node = new Node(name) { Components = { new Image { Sprite = new Sprite(name, new Vector2(100)) } } };
        foreach (var component in components)
        {
            node.Add(component);
        }

        return node;
    }

    /// <summary>
    /// Keeps no record, since a growing log would itself count as allocation.
    /// </summary>
    private sealed class BlindPainter : IPainter
    {
        public void Quad(Sprite? sprite, Rect target, Rect part, in Matrix4x4 toWorld, Color color, Look look)
        {
        }

        public void Mesh(Sprite? sprite, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix4x4 toWorld, Look look)
        {
        }

        public void Text(ITextBlock text, Vector2 origin, in Matrix4x4 toWorld, Color color, Look look)
        {
        }

        public void PushClip(Rect area, in Matrix4x4 toWorld)
        {
        }

        public void PopClip()
        {
        }

        public void PushMask(Sprite shape, Rect target, in Matrix4x4 toWorld, bool inverted)
        {
        }

        public void PopMask()
        {
        }
    }
}
