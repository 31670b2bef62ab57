namespace Korvalith.Game.Data.Types;

/// <summary>How the last concert stands.</summary>
public enum ConcertState
{
    Confirmed,
    Pending,
    Failed,
    Completed,
}
