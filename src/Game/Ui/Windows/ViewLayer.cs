namespace Korvalith.Game.Ui.Windows;

/// <summary>Where a view is drawn. Pop-ups are windows on a layer of their own.</summary>
public enum ViewLayer
{
    Window = 0,
    PopUp = 1,
    Hint = 2,
    Global = 3,
    ScreenWindow = 4,
    Tutorial = 5,

    /// <summary>Beneath all windows: what passes the time until there is a game.</summary>
    Waiting = 6,
}
