using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Korvalith.Desktop.Host;

/// <summary>
/// Hears of the mouse and the window as things happen. Asking once a frame, as the framework does, misses a tap that is shorter.
/// </summary>
internal sealed unsafe class WindowWatch : IDisposable
{
    public const int LeftButton = 1;

    private const int LastLatinLetter = 0x24F;
    private const int PlaceOfA = 4;
    private const int PlaceOfZ = 29;

    private readonly GCHandle _self;
    private bool _willMissPress;
    private bool _wasHeld;
    private Vector2 _mouse;
    private Vector2? _missedPress;

    public WindowWatch()
    {
        _self = GCHandle.Alloc(this);
        Sdl.AddEventWatch(&Hear, GCHandle.ToIntPtr(_self));
        if (OperatingSystem.IsWindows())
        {
            Sdl.HearSystem();
        }
    }

    public event Action<int, bool, Vector2>? ButtonChanged;

    public event Action<Vector2>? Moved;

    public event Action<Vector2>? WheelTurned;

    public event Action<bool>? Minimized;

    public event Action? MouseLeft;

    /// <summary>The player logs out of Windows or shuts it down. The program may be gone as soon as this is answered.</summary>
    public event Action? SessionEnded;

    /// <summary>
    /// A key of an alphabet that the framework has no names for went down or up. It is named by its place, so that shortcuts stay
    /// under the same finger.
    /// </summary>
    public event Action<ConsoleKey, ConsoleModifiers, bool>? ForeignLetterChanged;

    /// <summary>
    /// To be called when the mouse was let go where nobody told. Some systems leave the library believing in the old press: it drops the
    /// next one, as of the click that brings the window back, and only its release will come. Others make up for the release as the window
    /// returns, which is no click; so nothing may be expected there before.
    /// </summary>
    public void ExpectMissedPress(bool isBack) => (_willMissPress, _wasHeld, _missedPress) = (isBack || OperatingSystem.IsLinux(), false, null);

    /// <summary>To be called in every frame. Only the place where the dropped press began tells a click from a drag.</summary>
    public void LookForMissedPress()
    {
        var isHeld = _willMissPress && Sdl.IsLeftButtonHeld;
        _missedPress = isHeld && !_wasHeld ? _mouse : _missedPress;
        _wasHeld = isHeld;
    }

    public void Dispose()
    {
        Sdl.RemoveEventWatch(&Hear, GCHandle.ToIntPtr(_self));
        _self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Hear(nint self, Sdl.Event* happened)
    {
        ((WindowWatch)GCHandle.FromIntPtr(self).Target!).Tell(*happened);
        return 1;
    }

    private static ConsoleKey? LetterAt(in Sdl.Event key) =>
        key.KeyLetter is > LastLatinLetter and <= char.MaxValue && key.KeyPlace is >= PlaceOfA and <= PlaceOfZ
            ? ConsoleKey.A + (key.KeyPlace - PlaceOfA)
            : null;

    private static ConsoleModifiers Modifiers(ushort held) =>
        ((held & 0x003) != 0 ? ConsoleModifiers.Shift : 0)
        | ((held & 0x0C0) != 0 ? ConsoleModifiers.Control : 0)
        | ((held & 0x300) != 0 ? ConsoleModifiers.Alt : 0);

    private void Tell(in Sdl.Event happened)
    {
        var place = new Vector2(happened.X, happened.Y);
        switch (happened.Kind)
        {
            case Sdl.EventKind.MouseDown or Sdl.EventKind.MouseUp:
                if (_willMissPress && happened.Button == LeftButton)
                {
                    _willMissPress = false;
                    ButtonChanged?.Invoke(LeftButton, true, _missedPress ?? place);
                }

                ButtonChanged?.Invoke(happened.Button, happened.Kind == Sdl.EventKind.MouseDown, place);
                break;
            case Sdl.EventKind.KeyDown or Sdl.EventKind.KeyUp when LetterAt(happened) is { } letter:
                ForeignLetterChanged?.Invoke(letter, Modifiers(happened.KeyModifiers), happened.Kind == Sdl.EventKind.KeyDown);
                break;
            case Sdl.EventKind.MouseMotion:
                _mouse = place;
                Moved?.Invoke(place);
                break;
            case Sdl.EventKind.MouseWheel:
                WheelTurned?.Invoke(new Vector2(happened.WheelX, happened.WheelY));
                break;
            case Sdl.EventKind.Window when happened.WindowChange == Sdl.WindowChange.MouseLeft:
                MouseLeft?.Invoke();
                break;
            case Sdl.EventKind.Window when happened.WindowChange is Sdl.WindowChange.Minimized or Sdl.WindowChange.Hidden:
                Minimized?.Invoke(true);
                break;
            case Sdl.EventKind.Window when happened.WindowChange is Sdl.WindowChange.Restored or Sdl.WindowChange.Maximized:
                Minimized?.Invoke(false);
                break;
            case Sdl.EventKind.System when happened.WindowsMessage->Kind == Sdl.WindowsMessage.EndSession && happened.WindowsMessage->Parameter != 0:
                SessionEnded?.Invoke();
                break;
        }
    }
}
