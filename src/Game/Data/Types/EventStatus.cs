namespace Korvalith.Game.Data.Types;

/// <summary>How far a live event has come.</summary>
public enum EventStatus
{
    Undefined,
    Running,
    Finished,
    Cancelled,
}
