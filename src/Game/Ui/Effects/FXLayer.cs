namespace Korvalith.Game.Ui.Effects;

/// <summary>Where an effect is drawn.</summary>
public enum FXLayer
{
    Screen = 0,
    ScreenWindow = 1,
    Window = 2,
    PopUp = 3,
    World = 4,
}
