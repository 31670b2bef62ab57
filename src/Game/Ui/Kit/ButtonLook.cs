namespace Korvalith.Game.Ui;

/// <summary>Gold or lime is the screen's main action, and there is one a screen. Real money is asked for in lime, a look at an ad in sky.</summary>
public enum ButtonLook
{
    Gold,
    Lime,
    Teal,
    Sky,
    Coral,
    Plum,
    Grey,
}
