namespace Korvalith.Engine.Ui;

public enum ButtonState
{
    Normal,
    Pressed,
    Disabled,

    /// <summary>Has only just come, and wants to be seen before it is pressed.</summary>
    Fresh,
}
