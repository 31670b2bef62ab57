namespace Korvalith.Game.Data.Types;

/// <summary>The main screens of the game.</summary>
public enum ScreenType
{
    Concert = 0,
    Studio = 1,
    Shop = 2,
    City = 4,
    Managers = 5,
    Rewards = 6,
    Road = 7,
}
