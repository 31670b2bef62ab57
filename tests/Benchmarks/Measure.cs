using System.Diagnostics;

namespace Korvalith.Benchmarks;

/// <summary>Times a piece of code beside a plain way of doing the same. Only the ratio travels between machines.</summary>
internal static class Measure
{
    private const int Rounds = 7;
    private static readonly TimeSpan RoundTime = TimeSpan.FromMilliseconds(60);

    public static void Compare(string what, Action ours, Action plain)
    {
        var (time, bytes) = Cost(ours);
        var (plainTime, plainBytes) = Cost(plain);
        Console.WriteLine(
            $"{what,-34} {time,9:F1} ns {bytes,6:F0} B   plain {plainTime,9:F1} ns {plainBytes,6:F0} B   time x{time / plainTime:F2}");
    }

    /// <summary>The nanoseconds of the best round and the bytes that one run leaves on the heap.</summary>
    private static (double Nanoseconds, double Bytes) Cost(Action action)
    {
        Round(action);
        var before = GC.GetAllocatedBytesForCurrentThread();
        const int counted = 1000;
        for (var run = 0; run < counted; run++)
        {
            action();
        }
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / (double)counted;
        return (Enumerable.Range(0, Rounds).Min(_ => Round(action)), bytes);
    }

    private static double Round(Action action)
    {
        const int batch = 100;
        var runs = 0;
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start) < RoundTime)
        {
            for (var run = 0; run < batch; run++)
            {
                action();
            }
            runs += batch;
        }
        return Stopwatch.GetElapsedTime(start).TotalNanoseconds / runs;
    }
}
