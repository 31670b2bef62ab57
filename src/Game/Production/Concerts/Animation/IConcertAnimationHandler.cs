namespace Korvalith.Game.Production.Concerts.Animation;

/// <summary>What the player sees of a concert's begin and end. Every wait ends with the run that it belongs to.</summary>
public interface IConcertAnimationHandler
{
    /// <summary>Whether the player may go back to the studio.</summary>
    bool EndConcertScreenTransitionComplete { get; }

    Task StartConcertAnimation(CancellationToken run);

    /// <param name="skipEndAnimation">The player has seen the failure already.</param>
    Task EndConcertAnimation(bool isVictory, bool skipEndAnimation, CancellationToken run);

    /// <summary>Shows a failure that a second chance may turn.</summary>
    Task FakeFailConcertAnimation(CancellationToken run);

    void Clear();
}
