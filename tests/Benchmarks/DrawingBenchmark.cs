/*
 * Opens the Studio of a prepared career on an offscreen device and times two ways of filling the
 * same target. In each frame the StageView draws the stage, then a BarePainter records the same
 * stage and draws only its rectangles. The medians of both series are printed with their ratio.
 */
using System.Diagnostics;
using Korvalith.Desktop.Host;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.LocalServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Korvalith.Benchmarks;

/// <summary>Draws the Studio screen of a grown career, and beside it the same rectangles with nothing but a sprite batch.</summary>
internal static class DrawingBenchmark
{
    private const int Width = 562;
    private const int Height = 1218;
    private const int Frames = 200;

    public static void Run()
    {
        var log = PlatformLog.Target;
        PlatformLog.Target = new TextLog();
        var folder = Directory.CreateTempSubdirectory("korvalith").FullName;
        GrownCareer.LayInto(folder);
        var offscreen = new Offscreen();
        using (var view = new StageView(offscreen.Device))
        using (var stage = new Stage(StageView.Phone, Console.WriteLine))
        using (var game = new LocalGame(stage, new Device("en", _ => { }), ShippedContent.Folder, folder))
        using (var target = new RenderTarget2D(offscreen.Device, Width, Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents))
        {
            view.Serve(stage);
            var views = GrownCareer.OpenStudio(game, stage);
            Compare(view, stage, target);
            Console.WriteLine($"on screen: {GrownCareer.Describe(views)}");
        }

        // The game works in this folder, so it is deleted only after the using block has disposed
        // of the game.
        Directory.Delete(folder, recursive: true);
        PlatformLog.Target = log;
    }

    private static void Compare(StageView view, Stage stage, RenderTarget2D target)
    {
        using var bare = new BarePainter(target);
        var (ours, plain) = (new double[Frames], new double[Frames]);
        // Starts at -50, and frames below zero are drawn but not kept, which leaves 50 frames to
        // warm up.
        for (var i = -Frames / 4; i < Frames; i++)
        {
            stage.Advance(1 / 60f);
            var own = Time(target, () => view.Draw(stage, target));
            // Clear has to precede Paint, since it lays the base clip. Recording stays outside the
            // timing; only the drawing of the recorded places is compared.
            bare.Clear();
            stage.Paint(bare);
            var other = Time(target, bare.Draw);
            stage.EndFrame();
            if (i >= 0)
            {
                (ours[i], plain[i]) = (own, other);
            }
        }

        // Each series is sorted by itself, so the middle values may come from different frames. A
        // few slow frames hardly move them.
        Array.Sort(ours);
        Array.Sort(plain);
        var (frame, comparison) = (ours[Frames / 2], plain[Frames / 2]);
        Console.WriteLine(
            $"studio: {frame:0.00} ms in {view.DrawCalls} draw calls   {bare.Count} bare sprites {comparison:0.00} ms   time x{frame / comparison:0.00}");
    }

    // Reading a pixel back waits until all is drawn.
    private static double Time(RenderTarget2D target, Action draw)
    {
        var watch = Stopwatch.StartNew();
        draw();
        // The target is unbound before it is read. Both ways of drawing go through this method, so
        // both carry the same cost of reading back.
        target.GraphicsDevice.SetRenderTarget(null);
        target.GetData(0, new Rectangle(0, 0, 1, 1), new Color[1], 0, 1);
        return watch.Elapsed.TotalMilliseconds;
    }
}
