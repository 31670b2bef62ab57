namespace Korvalith.Game.Ui.Effects;

/// <summary>The lettering of a floating text.</summary>
public enum FontType
{
    WhiteBlackOutlineGlow = 0,
    WhiteOutline = 1,
    BlueShadowGlow = 2,
}
