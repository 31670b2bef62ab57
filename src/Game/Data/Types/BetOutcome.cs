namespace Korvalith.Game.Data.Types;

/// <summary>How a fight can end, for its bets.</summary>
public enum BetOutcome
{
    Unknown = 0,
    Win = 1,
    Lose = 2,
    Draw = 3,
}
