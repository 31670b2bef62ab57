using Korvalith.Game.Backend.Messages;

namespace Korvalith.Game.Backend;

/// <summary>Takes the bets on the present fight. The backend has no routes for them, so this machine does it.</summary>
public interface IBetOffice
{
    ClientMessage.EventStatusData Status { get; }

    /// <summary>Unknown until the fight is over.</summary>
    BetOutcome Result { get; }

    ClientMessage.BetData[] MadeBets { get; }

    /// <summary>Whether the bet stands, and why it doesn't.</summary>
    (bool IsTaken, string Message) Take(ClientMessage.BetData bet);
}
