namespace Korvalith.Game.Data.Types;

/// <summary>How rare a manager or an avatar item is.</summary>
public enum RarityTypes
{
    Common = 0,
    Rare = 1,
    Epic = 2,
    Legendary = 3,
}
