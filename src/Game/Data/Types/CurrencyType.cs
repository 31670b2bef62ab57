namespace Korvalith.Game.Data.Types;

/// <summary>What an amount counts. Wallets are saved under these names.</summary>
public enum CurrencyType
{
    Nope = -1,
    Cash = 0,
    Gems = 1,
    Fans = 2,
    Hard = 3,
    Prestige = 4,
    Creds = 5,
    Inspiration = 6,
    Talent = 7,
    Real = 8,
    Hype = 9,
    Ticket = 10,
    STDisk = 11,
}
