namespace Korvalith.Game.Progression.Chests;

/// <summary>Tickets end with their event, so chests hold none while there is nothing to spend them on.</summary>
public interface ITicketSeason
{
    bool IsOpen { get; }
}
