using System.Diagnostics;
using Korvalith.Engine.Scene;

namespace Korvalith.Benchmarks;

/// <summary>Plays frames without a window, after enough of them to warm up.</summary>
internal static class FrameMeter
{
    private const int Frames = 2000;

    public static void Print(string name, Stage stage, Action<int> step)
    {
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
}
