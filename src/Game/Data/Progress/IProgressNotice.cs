namespace Korvalith.Game.Data.Progress;

/// <summary>Tells the player what threatens the progress, and what to do about it.</summary>
public interface IProgressNotice
{
    /// <summary>Offers to try again, as often as it takes: a new game would replace the progress.</summary>
    void TellThatLoadingFails(string reason, Action retry);

    /// <summary>No stored progress could be read. A new game begins once the player knows where the old one lies.</summary>
    void TellOfUnreadable(string file, Action beginNewGame);

    /// <returns>False while the player is busy; a later failure tries again.</returns>
    bool TellThatSavingFails(string reason);
}
