using System.Runtime.InteropServices;

namespace Korvalith.Desktop.Host;

/// <summary>The memory of the native libraries, which hold the pictures wherever there is no graphics card.</summary>
internal static partial class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int TopPad = -2;
    private const int MapThreshold = -3;

    /// <summary>
    /// Has large blocks go back to the system as soon as they are free. Left to itself the heap of GNU systems soon puts them among the
    /// small ones, which then hold tens of megabytes for good.
    /// </summary>
    public static void Tidy()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        try
        {
            _ = SetOption(MapThreshold, 256 << 10);

            // What every frame takes and gives back stays at hand. The second figure is what a heap keeps whenever it gives back: drawing
            // without a graphics card, threads otherwise empty theirs and fetch it again many times a frame.
            _ = SetOption(TrimThreshold, 2 << 20);
            _ = SetOption(TopPad, 8 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Other systems' heaps need no such advice.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
