using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Korvalith.Desktop.Host;

/// <summary>An X server that refuses something ends the program, unless the program listens to refusals.</summary>
internal static unsafe partial class XServer
{
    /// <summary>Over ssh, or without its drivers, the server refuses OpenGL. The framework notices then that it has none.</summary>
    public static void OutliveRefusals(GameWindow untilStarted)
    {
        if (Sdl.VideoDriver == "x11")
        {
            var before = SetErrorHandler((nint)(delegate* unmanaged[Cdecl]<nint, nint, int>)&Overlook);
            untilStarted.Started += _ => SetErrorHandler(before);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Overlook(nint display, nint refusal) => 0;

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(nint handler);
}
