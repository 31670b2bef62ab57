/*
 * Names the groups under which bonuses are collected, with explicit numbers that stay put when
 * members are added between others.
 */
namespace Korvalith.Game.Data.Types;

/// <summary>The part of the economy that a bonus applies to.</summary>
public enum UpgradeCategories
{
    None = 0,
    AllBuildings = 1,
    Fans = 2,
    Minigames = 3,
    BasicBuildings = 4,
    SpecialBuildings = 5,
    AllManagers = 6,
    FactionBuildings = 7,
    CashProduce = 8,
    UpgradeAnyBuilding = 9,
    EndMinigame = 10,
    DailyInterest = 11,
    PrestigePoints = 12,
    Investments = 13,
    /// <summary>
    /// GetBonusesByCategory also counts entries under this key for categories in
    /// CashSourcesUpgradeCategories.
    /// </summary>
    AllCashSources = 14,
    Trophies = 15,
    ConcertLootbox = 16,
    Song = 17,
    Concert = 18,
    Instruments = 19,
    Studio = 20,
    ConcertAndStudio = 21,
    MarketingEvent = 22,
}
