namespace Korvalith.Game.Ui;

/// <summary>
/// Gold goes on, or spends the game's own money. Lime takes what is the player's, raises a level, or asks for real money. One of the two is
/// the screen's main action. Sky plays an ad or tells more, teal changes how much or how many, plum is all the rest.
/// </summary>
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
