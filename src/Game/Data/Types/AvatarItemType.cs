namespace Korvalith.Game.Data.Types;

/// <summary>The slot that an avatar item occupies.</summary>
public enum AvatarItemType
{
    Necklace = 0,
    Head = 1,
    Accessory = 2,
    UpperBody = 3,
    LowerBody = 4,
}
