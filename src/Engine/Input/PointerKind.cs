namespace Korvalith.Engine.Input;

public enum PointerKind
{
    Down,

    /// <summary>The press ended, by release or because it became a drag of something else.</summary>
    Up,

    /// <summary>Pressed and released on the same node without dragging.</summary>
    Click,
    BeginDrag,
    Drag,
    EndDrag,
    Wheel,

    /// <summary>The mouse came over what it could click.</summary>
    Enter,
    Leave,
}
