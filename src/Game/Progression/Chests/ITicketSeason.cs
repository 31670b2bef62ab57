namespace Korvalith.Game.Progression.Chests;

/// <summary>Says when chests hold tickets. These end with their event, so there are none while nothing is sold for them.</summary>
public interface ITicketSeason
{
    bool IsOpen { get; }
}
