/*
 * Builds two artificial scenes and lets FrameMeter play them. Each builder fills a new stage and
 * returns the action that FrameMeter calls before every frame, which is where the list gets its
 * scrolling.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Benchmarks;

/// <summary>Frames without a window: a full screen with tweens, and a long list while it scrolls.</summary>
internal static class FrameBenchmark
{
    public static void Run()
    {
        Measure("2,000 nodes, 200 tweens", FullScreen);
        Measure("500 rows of 8 nodes, scrolling", LongList);
    }

    private static void Measure(string name, Func<Stage, Action<int>> build)
    {
        using var stage = new Stage(new Vector2(1125, 2436));
        FrameMeter.Print(name, stage, build(stage));
    }

    /// <summary>
    /// Ten nodes in each of 200 cards make the 2,000. They stand in 10 columns and 20 rows, 100
    /// apart, from (-450, -950) to (450, 950), so the grid is centred on the anchor.
    /// </summary>
    private static Action<int> FullScreen(Stage stage)
    {
        for (var i = 0; i < 200; i++)
        {
            var card = Card(10);
            card.AnchoredPosition = new Vector2((i % 10 * 100) - 450, (i / 10 * 100) - 950);
            stage.Root.Children.Add(card);
            // One pass takes half a second, or 30 frames. Without the loops all tweens would be
            // over before the warm-up ends.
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
        // Goes from 0 to 0.998 in 500 frames and then jumps back to 0, so the 2,000 measured
        // frames scroll through the list four times.
        return frame => scroll.VerticalPosition = frame % 500 / 500f;
    }

    /// <summary>
    /// The card itself counts as one of the nodes. Every third part is a label: with 8 nodes there
    /// are 7 parts, of which 2 are labels.
    /// </summary>
    private static Node Card(int nodes)
    {
        var card = new Node("card") { Components = { new Image() } };
        card.Children.Add(Enumerable.Range(1, nodes - 1).Select(i => new Node("part") { Components = { i % 3 == 0 ? new Label { Text = "1.25K" } : new Image() } }));
        return card;
    }
}
