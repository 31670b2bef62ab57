/*
 * Plays a stage at 60 frames a second of game time, as fast as the machine can, and prints the
 * mean time and the garbage of a frame. The caller's step runs inside the measured part.
 */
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
        var garbage = new long[Frames];
        // These 500 frames also write into garbage, but the measured run overwrites them all.
        Play(Frames / 4);
        var watch = Stopwatch.StartNew();
        painter.Count = 0;
        Play(Frames);
        var milliseconds = watch.Elapsed.TotalMilliseconds / Frames;
        Array.Sort(garbage);
        // Whole numbers round down: 1,999 clean frames of 2,000 show as 99 %.
        var clean = garbage.Count(bytes => bytes == 0) * 100 / Frames;
        Console.WriteLine(
            $"{name}: {milliseconds:0.000} ms a frame, {painter.Count / Frames} things drawn; "
            + $"{clean} % of the frames leave no garbage, the middle one {garbage[Frames / 2]} bytes, all together {garbage.Sum() / Frames} each");

        void Play(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                // Counts this thread only; what other threads allocate meanwhile is missing.
                var memory = GC.GetAllocatedBytesForCurrentThread();
                step(i);
                stage.Advance(1 / 60f);
                stage.Paint(painter);
                stage.EndFrame();
                garbage[i] = GC.GetAllocatedBytesForCurrentThread() - memory;
            }
        }
    }
}
