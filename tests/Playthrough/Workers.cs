using System.Diagnostics;

namespace Korvalith.Playthrough;

/// <summary>
/// The threads beside the game's own: the backend's and those that write files. Frames that wait for them can't outrun them, and the same
/// play comes out the same whatever else the machine does.
/// </summary>
internal static class Workers
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    // Whoever runs the game may do so on such a thread, and others may have nothing to do with it.
    private static int _strangers = Busy;

    private static int Busy
    {
        get
        {
            ThreadPool.GetAvailableThreads(out var free, out _);
            ThreadPool.GetMaxThreads(out var all, out _);
            return all - free;
        }
    }

    public static void WaitUntilIdle()
    {
        var start = Stopwatch.GetTimestamp();
        var pause = default(SpinWait);
        int busy;
        while ((busy = Busy) > _strangers || ThreadPool.PendingWorkItemCount > 0)
        {
            if (Stopwatch.GetElapsedTime(start) > Patience)
            {
                break;
            }

            pause.SpinOnce(sleep1Threshold: -1);
        }

        _strangers = busy;
    }
}
