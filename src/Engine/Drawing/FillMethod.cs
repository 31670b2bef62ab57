namespace Korvalith.Engine.Drawing;

public enum FillMethod
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,

    /// <summary>Clockwise from the top.</summary>
    Radial,
}
