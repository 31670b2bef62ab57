using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;

namespace Korvalith.Desktop.Host;

/// <summary>What the window library knows but the framework above it keeps to itself.</summary>
internal static unsafe partial class Sdl
{
    private const string Library = "SDL2";
    private const uint LeftButtonMask = 1;
    private const int Enable = 1;
    private const int X11 = 2;
    private const uint ErrorMessage = 0x10;

    public enum EventKind : uint
    {
        Window = 0x200,
        System = 0x201,
        KeyDown = 0x300,
        KeyUp = 0x301,
        MouseMotion = 0x400,
        MouseDown = 0x401,
        MouseUp = 0x402,
        MouseWheel = 0x403,
    }

    public enum WindowChange : byte
    {
        Hidden = 2,
        Minimized = 7,
        Maximized = 8,
        Restored = 9,
        MouseLeft = 11,
    }

    [Flags]
    public enum WindowState : uint
    {
        Fullscreen = 0x1,
        Hidden = 0x8,
        Minimized = 0x40,
        Maximized = 0x80,

        /// <summary>Covers the desktop without changing the monitor's mode.</summary>
        FullscreenDesktop = 0x1001,
    }

    /// <summary>What each monitor has left beside the system's own bars.</summary>
    public static IReadOnlyList<Rectangle> Monitors
    {
        get
        {
            var monitors = new List<Rectangle>();
            for (var i = 0; i < GetNumVideoDisplays(); i++)
            {
                Rectangle bounds;
                if (GetDisplayUsableBounds(i, &bounds) == 0)
                {
                    monitors.Add(bounds);
                }
            }

            return monitors;
        }
    }

    public static string Clipboard
    {
        get
        {
            var text = GetClipboardText();
            try
            {
                return Marshal.PtrToStringUTF8(text) ?? string.Empty;
            }
            finally
            {
                Free(text);
            }
        }

        set => _ = SetClipboardText(value);
    }

    /// <summary>Where it reaches no display, the library may still open windows that nobody sees.</summary>
    public static bool HasDisplay => VideoDriver is not (null or "offscreen" or "dummy" or "evdev");

    /// <summary>Through what the library shows its windows.</summary>
    public static string? VideoDriver => Marshal.PtrToStringUTF8(GetCurrentVideoDriver());

    public static string? LastError => Marshal.PtrToStringUTF8(GetError());

    [ModuleInitializer]
    internal static void FindLibrary() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, static (name, assembly, path) => name == Library
        ? NativeLibrary.Load(OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0", assembly, path)
        : nint.Zero);

    /// <summary>The click that brings the window to the front also counts for what it hits.</summary>
    public static void HearFirstClick() => _ = SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");

    /// <summary>Passes on what the system tells the window, which is kept back otherwise.</summary>
    public static void HearSystem() => _ = SetEventState(EventKind.System, Enable);

    /// <summary>The screen may lock and the machine fall asleep, which the framework forbids as it starts.</summary>
    public static void LetScreenRest(nint window)
    {
        EnableScreenSaver();

        // Where the desktop has no service for it, the library has told the X server itself, and leaves it at that.
        var system = new SystemWindow { Version = 2 };
        if (GetWindowWMInfo(window, &system) != 0 && system.Kind == X11
            && NativeLibrary.TryLoad("libXss.so.1", out var library) && NativeLibrary.TryGetExport(library, "XScreenSaverSuspend", out var suspend))
        {
            ((delegate* unmanaged[Cdecl]<nint, int, void>)suspend)(system.Display, 0);
        }
    }

    /// <summary>The window library takes the left button for held, but it was let go where nobody told.</summary>
    public static bool HasMissedRelease => (GetMouseState(null, null) & LeftButtonMask) != 0 && !IsLeftButtonHeld;

    /// <summary>As the system knows it, whatever the window library believes.</summary>
    public static bool IsLeftButtonHeld => (GetGlobalMouseState(null, null) & LeftButtonMask) != 0;

    /// <summary>Waits until somebody has closed the message. Needs neither a window nor OpenGL.</summary>
    public static void ShowError(string title, string message) => _ = ShowMessage(ErrorMessage, title, message, nint.Zero);

    /// <returns>How high the title bar is, once the system has told; 0 without one.</returns>
    public static int GetTitleBar(nint window) => GetBordersSize(window, out var top, out _, out _, out _) == 0 ? top : 0;

    [LibraryImport(Library, EntryPoint = "SDL_AddEventWatch")]
    public static partial void AddEventWatch(delegate* unmanaged[Cdecl]<nint, Event*, int> watch, nint data);

    [LibraryImport(Library, EntryPoint = "SDL_DelEventWatch")]
    public static partial void RemoveEventWatch(delegate* unmanaged[Cdecl]<nint, Event*, int> watch, nint data);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowMinimumSize")]
    public static partial void SetMinimumSize(nint window, int width, int height);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowFlags")]
    public static partial WindowState GetState(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowPosition")]
    public static partial void GetPosition(nint window, out int x, out int y);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowPosition")]
    public static partial void SetPosition(nint window, int x, int y);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowSize")]
    public static partial void SetSize(nint window, int width, int height);

    [LibraryImport(Library, EntryPoint = "SDL_MaximizeWindow")]
    public static partial void Maximize(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowFullscreen")]
    public static partial int SetFullscreen(nint window, WindowState state);

    [LibraryImport(Library, EntryPoint = "SDL_EnableScreenSaver")]
    private static partial void EnableScreenSaver();

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowWMInfo")]
    private static partial int GetWindowWMInfo(nint window, SystemWindow* info);

    [LibraryImport(Library, EntryPoint = "SDL_SetHint", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetHint(string name, string value);

    [LibraryImport(Library, EntryPoint = "SDL_EventState")]
    private static partial byte SetEventState(EventKind kind, int state);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowBordersSize")]
    private static partial int GetBordersSize(nint window, out int top, out int left, out int bottom, out int right);

    [LibraryImport(Library, EntryPoint = "SDL_GetMouseState")]
    private static partial uint GetMouseState(int* x, int* y);

    [LibraryImport(Library, EntryPoint = "SDL_GetGlobalMouseState")]
    private static partial uint GetGlobalMouseState(int* x, int* y);

    [LibraryImport(Library, EntryPoint = "SDL_GetNumVideoDisplays")]
    private static partial int GetNumVideoDisplays();

    [LibraryImport(Library, EntryPoint = "SDL_GetDisplayUsableBounds")]
    private static partial int GetDisplayUsableBounds(int display, Rectangle* bounds);

    [LibraryImport(Library, EntryPoint = "SDL_GetClipboardText")]
    private static partial nint GetClipboardText();

    [LibraryImport(Library, EntryPoint = "SDL_SetClipboardText", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetClipboardText(string text);

    [LibraryImport(Library, EntryPoint = "SDL_GetCurrentVideoDriver")]
    private static partial nint GetCurrentVideoDriver();

    [LibraryImport(Library, EntryPoint = "SDL_GetError")]
    private static partial nint GetError();

    [LibraryImport(Library, EntryPoint = "SDL_ShowSimpleMessageBox", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int ShowMessage(uint kind, string title, string message, nint window);

    [LibraryImport(Library, EntryPoint = "SDL_free")]
    private static partial void Free(nint memory);

    /// <summary>The shared head of all events, and the fields of those that are listened to.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 56)]
    public struct Event
    {
        [FieldOffset(0)]
        public EventKind Kind;

        [FieldOffset(8)]
        public WindowsMessage* WindowsMessage;

        [FieldOffset(12)]
        public WindowChange WindowChange;

        [FieldOffset(16)]
        public byte Button;

        [FieldOffset(20)]
        public int X;

        /// <summary>The key's place, named by what an American keyboard has there.</summary>
        [FieldOffset(16)]
        public int KeyPlace;

        /// <summary>The letter that the key writes.</summary>
        [FieldOffset(20)]
        public int KeyLetter;

        [FieldOffset(24)]
        public ushort KeyModifiers;

        [FieldOffset(24)]
        public int Y;

        [FieldOffset(28)]
        public float WheelX;

        [FieldOffset(32)]
        public float WheelY;
    }

    /// <summary>A window as its system knows it.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 128)]
    private struct SystemWindow
    {
        /// <summary>The library's, without which it answers nothing.</summary>
        [FieldOffset(0)]
        public byte Version;

        [FieldOffset(4)]
        public int Kind;

        /// <summary>The connection to the X server.</summary>
        [FieldOffset(8)]
        public nint Display;
    }

    /// <summary>What Windows tells a window, behind the library's own head.</summary>
    [StructLayout(LayoutKind.Sequential)]
    public struct WindowsMessage
    {
        public const uint EndSession = 0x16;

        private readonly int _version;
        private readonly int _system;
        private readonly nint _window;
        public uint Kind;
        public nint Parameter;
    }
}
