/*
 * Passes the engine's clipboard text straight to and from SDL, keeping no copy.
 */
using Korvalith.Engine.Input;

namespace Korvalith.Desktop.Host;

internal sealed class SystemClipboard : IClipboard
{
    public string Text
    {
        get => Sdl.Clipboard;
        set => Sdl.Clipboard = value;
    }
}
