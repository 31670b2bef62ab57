namespace Korvalith.Engine.Input;

/// <summary>The mouse's buttons; only the left one touches things.</summary>
public enum PointerButton
{
    Left,
    Right,
    Middle,
}
