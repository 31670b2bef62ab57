namespace Korvalith.Game.Data.Types;

/// <summary>The shelf of the shop that an item stands on.</summary>
public enum StoreTypes
{
    Chests = 0,
    Managers = 1,
    SpecialOffer = 2,
    HardCoins = 3,
    SpecialCoins = 4,
    Studio = 5,
    Contract = 6,
    EventPass = 7,
    Clothes = 8,
    NoAdsOffer = 9,
    InGameEventCurrency = 10,
}
