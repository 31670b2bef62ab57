namespace Korvalith.Tests;

internal static class Allocations
{
    /// <summary>
    /// Bytes that an action leaves behind on this thread every time. The runtime itself allocates now and then while it
    /// optimises running code, so only what each of several tries shows counts.
    /// </summary>
    public static long Steady(Action action) => Enumerable.Range(0, 5).Min(_ =>
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
