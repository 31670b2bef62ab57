using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Audio;

namespace Korvalith.Desktop.Sound;

/// <summary>What the sound library knows of devices but the framework above it never asks.</summary>
internal static unsafe partial class OpenAl
{
    private const string Library = "openal";
    private const int DeviceClock = 0x1600;

    /// <summary>
    /// How much the framework's device has played. Where that stands still nobody hears anything; some sound servers end without
    /// telling the library.
    /// </summary>
    public static long Played
    {
        get
        {
            long played;
            ((delegate* unmanaged[Cdecl]<nint, int, int, long*, void>)GetFunction(0, "alcGetInteger64vSOFT"))(Device, DeviceClock, 1, &played);
            return played;
        }
    }

    private static nint Device => GetDevice(GetCurrentContext());

    /// <summary>Whether anything could be heard now. May take its time, so it has no place in a frame.</summary>
    public static bool FindDevice()
    {
        if (!NativeLibrary.TryLoad(Library, typeof(SoundEffect).Assembly, null, out var library))
        {
            return false;
        }

        var device = ((delegate* unmanaged[Cdecl]<byte*, nint>)NativeLibrary.GetExport(library, "alcOpenDevice"))(null);
        if (device != 0)
        {
            // Only this reaches the device itself.
            var context = ((delegate* unmanaged[Cdecl]<nint, int*, nint>)NativeLibrary.GetExport(library, "alcCreateContext"))(device, null);
            if (context != 0)
            {
                ((delegate* unmanaged[Cdecl]<nint, void>)NativeLibrary.GetExport(library, "alcDestroyContext"))(context);
            }

            _ = ((delegate* unmanaged[Cdecl]<nint, byte>)NativeLibrary.GetExport(library, "alcCloseDevice"))(device);
            if (context != 0)
            {
                return true;
            }
        }

        if (OperatingSystem.IsLinux())
        {
            // The library looks only once which sound server is running: next time it has to be a fresh one.
            NativeLibrary.Free(library);
        }

        return false;
    }

    /// <summary>
    /// Lets the framework's device go on in the one that is there now. Without any it may wait for ever.
    /// </summary>
    public static bool Reopen() => ((delegate* unmanaged[Cdecl]<nint, byte*, int*, byte>)GetFunction(0, "alcReopenDeviceSOFT"))(Device, null, null) != 0;

    /// <summary>On Linux the library and its helpers complain on the console whenever they find no device.</summary>
    public static void Quieten()
    {
        if (OperatingSystem.IsLinux())
        {
            _ = SetEnvironment("ALSOFT_LOGLEVEL", "0", 0);
            if (NativeLibrary.TryLoad("libasound.so.2", out var alsa))
            {
                _ = ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)NativeLibrary.GetExport(alsa, "snd_lib_error_set_handler"))(&Ignore);
            }
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore()
    {
    }

    [LibraryImport(Library, EntryPoint = "alcGetCurrentContext")]
    private static partial nint GetCurrentContext();

    [LibraryImport(Library, EntryPoint = "alcGetContextsDevice")]
    private static partial nint GetDevice(nint context);

    [LibraryImport(Library, EntryPoint = "alcGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetFunction(nint device, string name);

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int overwrite);
}
