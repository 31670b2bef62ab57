using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Korvalith.Desktop.Host;

/// <summary>
/// Hears of the mouse and the window as things happen. Asking once a frame, as the framework does, misses a tap that is shorter.
/// </summary>
internal sealed unsafe class WindowWatch : IDisposable
{
    private readonly GCHandle _self;

    public WindowWatch()
    {
        _self = GCHandle.Alloc(this);
        Sdl.AddEventWatch(&Hear, GCHandle.ToIntPtr(_self));
    }

    public event Action<int, bool, Vector2>? ButtonChanged;

    public event Action<Vector2>? Moved;

    public event Action<Vector2>? WheelTurned;

    public event Action<bool>? Minimized;

    public event Action? MouseLeft;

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

    private void Tell(in Sdl.Event happened)
    {
        var place = new Vector2(happened.X, happened.Y);
        switch (happened.Kind)
        {
            case Sdl.EventKind.MouseDown or Sdl.EventKind.MouseUp:
                ButtonChanged?.Invoke(happened.Button, happened.Kind == Sdl.EventKind.MouseDown, place);
                break;
            case Sdl.EventKind.MouseMotion:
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
        }
    }
}
