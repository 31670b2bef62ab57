using Korvalith.Game.Backend.Messages;

namespace Korvalith.Game.Backend;

/// <summary>Takes the bets on fights, which go by their ids. The backend has no routes for them, so this machine does it.</summary>
public interface IBetOffice
{
    ClientMessage.EventStatusData GetStatus(string? fightId);

    /// <returns>Unknown until the fight is over.</returns>
    BetOutcome GetResult(string? fightId);

    /// <returns>Those on the fight, until there is one on another.</returns>
    ClientMessage.BetData[] GetMadeBets(string? fightId);

    /// <summary>Whether the bet stands, and why it doesn't.</summary>
    (bool IsTaken, string Message) Take(ClientMessage.BetData bet);
}
