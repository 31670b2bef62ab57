/*
 * Numbers the canvases of GameLevel and ViewCanvas on one common scale, so that the two separate
 * trees stack properly.
 */
namespace Korvalith.Game.Ui.Level;

/// <summary>What lies above what, from the lowest up.</summary>
internal static class UiOrder
{
    public const int WorldEffects = 5;
    public const int ScreenWindow = 10;
    public const int ScreenWindowEffects = 15;
    /// <summary>
    /// Windows, from 30 up, cover the counters and tabs; screen windows, at 10, stay beneath them.
    /// </summary>
    public const int Panels = 20;
    public const int ScreenEffects = 25;
    public const int Waiting = 28;
    public const int Window = 30;
    public const int WindowEffects = 35;
    public const int PopUp = 40;
    public const int PopUpEffects = 45;
    public const int Transition = 48;
    public const int Hint = 50;
    public const int Blocker = 55;
    public const int Tutorial = 60;
    public const int Global = 70;
}
