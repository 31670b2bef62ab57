using System.Diagnostics;
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Benchmarks;

/// <summary>Frames without a window: a full screen with tweens, and a long list while it scrolls.</summary>
internal static class FrameBenchmark
{
    private const int Frames = 2000;

    public static void Run()
    {
        Measure("2,000 nodes, 200 tweens", FullScreen);
        Measure("500 rows of 8 nodes, scrolling", LongList);
    }

    private static void Measure(string name, Func<Stage, Action<int>> build)
    {
        using var stage = new Stage(new Vector2(1125, 2436));
        var step = build(stage);
        var painter = new CountingPainter();
        Play(Frames / 4);
        var memory = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        painter.Count = 0;
        Play(Frames);
        var milliseconds = watch.Elapsed.TotalMilliseconds / Frames;
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - memory) / Frames;
        Console.WriteLine($"{name}: {milliseconds:0.000} ms and {bytes} bytes a frame, {painter.Count / Frames} things drawn");

        void Play(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                step(i);
                stage.Advance(1 / 60f);
                stage.Paint(painter);
                stage.EndFrame();
            }
        }
    }

    private static Action<int> FullScreen(Stage stage)
    {
        for (var i = 0; i < 200; i++)
        {
            var card = Card(10);
            card.AnchoredPosition = new Vector2((i % 10 * 100) - 450, (i / 10 * 100) - 950);
            stage.Root.Children.Add(card);
            card.ScaleTo(1.1f, 0.5f).SetLoops(-1, LoopKind.Yoyo);
        }

        return _ => { };
    }

    private static Action<int> LongList(Stage stage)
    {
        var content = new Node("content") { SizeDelta = new Vector2(1000, 0), Components = { new ColumnLayout(), new FitContent { Height = true } } };
        content.Children.Add(Enumerable.Range(0, 500).Select(_ => Card(8)));
        var scroll = new ScrollView { Content = content };
        stage.Root.Children.Add(new Node("list") { SizeDelta = new Vector2(1000, 2000), Components = { scroll }, Children = { content } });
        return frame => scroll.VerticalPosition = frame % 500 / 500f;
    }

    private static Node Card(int nodes)
    {
        var card = new Node("card") { Components = { new Image() } };
        card.Children.Add(Enumerable.Range(1, nodes - 1).Select(i => new Node("part") { Components = { i % 3 == 0 ? new Label { Text = "1.25K" } : new Image() } }));
        return card;
    }

    private sealed class CountingPainter : IPainter
    {
        public int Count { get; set; }

        public void Quad(Sprite? sprite, Rect target, Rect part, in Matrix4x4 toWorld, Color color, Look look) => Count++;

        public void Mesh(Sprite? sprite, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix4x4 toWorld, Look look) => Count++;

        public void Text(ITextBlock text, Vector2 origin, in Matrix4x4 toWorld, Color color, Look look) => Count++;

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
