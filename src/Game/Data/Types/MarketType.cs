namespace Korvalith.Game.Data.Types;

/// <summary>The store that a purchase was made in, as the backend knows it.</summary>
public enum MarketType
{
    android = 0,
    apple = 1,
    Generic = 2,
}
