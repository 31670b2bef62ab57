namespace Korvalith.Game.Data.Types;

/// <summary>How a chest is come by: won, waited for, or bought as currency.</summary>
public enum ChestTypes
{
    Lootbox,
    Timer,
    Currency,
}
