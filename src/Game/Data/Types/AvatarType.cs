namespace Korvalith.Game.Data.Types;

/// <summary>The body that the player chose.</summary>
public enum AvatarType
{
    None = 0,
    MaleWhite = 1,
    FemaleWhite = 2,
    MaleBlack = 3,
    FemaleBlack = 4,
}
