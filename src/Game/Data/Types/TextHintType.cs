namespace Korvalith.Game.Data.Types;

/// <summary>The subject of a text hint; its name builds the localization keys.</summary>
public enum TextHintType
{
    None = 0,
    CurrencyHard = 1,
    CurrencyCash = 2,
    CurrencyTalent = 3,
    CurrencyHype = 4,
    CurrencyInspiration = 5,
    CurrencyPrestige = 6,
    CurrencyTicket = 7,
    CurrencySTDisk = 8,
    ManagerCommonCard = 9,
    ManagerRareCard = 10,
    ManagerEpicCard = 11,
    AbilityPauseOnStudio = 12,
    AbilityPauseOnConcert = 13,
    AvatarItemCommon = 14,
    AvatarItemRare = 15,
    AvatarItemEpic = 16,
    CurrencyRespect = 17,
    CurrencyCrit = 18,
    PrestigeResetBonus = 19,
}
