namespace Korvalith.Engine.Ui;

public enum ButtonState
{
    Normal,
    Pressed,
    Disabled,
}
