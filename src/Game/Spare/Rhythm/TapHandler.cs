using Korvalith.Engine.Input;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Production.Taps.Rhythm;

/// <summary>Reports taps on something that is no button.</summary>
public sealed class TapHandler : Component, IPointerTarget
{
    public event Action? OnHitEvent;

    public bool Takes(in PointerEvent pointer) => pointer.Kind == PointerKind.Click;

    public void Handle(in PointerEvent pointer) => OnHitEvent?.Invoke();
}
