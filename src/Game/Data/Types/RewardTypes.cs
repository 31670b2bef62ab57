namespace Korvalith.Game.Data.Types;

/// <summary>The kind of thing a reward grants.</summary>
public enum RewardTypes
{
    Manager = 0,
    Currency = 1,
    BuildingBonus = 2,
    MinigameBonus = 3,
    FansBonus = 4,
    AvatarItem = 5,
    Lootbox = 6,
    TempEffect = 7,
    None = 8,
    Custom = 9,
    Clothes = 10,
    EventPass = 11,
}
