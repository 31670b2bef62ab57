namespace Korvalith.Game.Production.Concerts.Handlers;

/// <summary>Leads through one concert. A run whose token is cancelled changes nothing any more.</summary>
public interface IConcertHandler
{
    /// <summary>From the start to the confirmed result.</summary>
    Task StartConcert(CancellationToken run);

    /// <summary>Rewards a concert that is won, and counts it.</summary>
    Task ConfirmFinalize(CancellationToken run);

    /// <summary>Takes from the screen what the run put there.</summary>
    void Clean();
}
