using System.Diagnostics;

namespace Korvalith.Desktop.Host;

/// <summary>Lets frames begin at even intervals and sleeps in between.</summary>
internal sealed class FramePace
{
    private long _next = Stopwatch.GetTimestamp();

    public void Wait(TimeSpan interval)
    {
        var now = Stopwatch.GetTimestamp();
        var early = Stopwatch.GetElapsedTime(now, _next);
        if (early > TimeSpan.Zero)
        {
            Thread.Sleep(early < interval ? early : interval);
        }

        // Who is late starts counting anew instead of hurrying after lost frames.
        _next = Math.Max(_next, now) + (long)(interval.TotalSeconds * Stopwatch.Frequency);
    }
}
