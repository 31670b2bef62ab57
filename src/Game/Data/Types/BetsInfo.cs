namespace Korvalith.Game.Data.Types;

/// <summary>All players' bets on one outcome of a fight.</summary>
public readonly record struct BetsInfo(BetOutcome Outcome, int BetsCount, int BetsAmount);
