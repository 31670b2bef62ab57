/*
 * Keeps a short text for each notice and the callback of the latest, which a test calls in the
 * player's place.
 */
namespace Korvalith.Game.Tests.Data;

/// <summary>Notes what the player was told; a test answers.</summary>
public sealed class RecordedNotice : IProgressNotice
{
    public List<string> Told { get; } = [];

    public Action Answer { get; private set; } = () => { };

    public void TellThatLoadingFails(string reason, Action retry) => Note("locked", retry);

    public void TellOfUnreadable(string file, Action beginNewGame) => Note(file, beginNewGame);

    public bool TellThatSavingFails(string reason)
    {
        // There is nothing to answer here, so an earlier notice's callback is replaced by an empty
        // one.
        Note("not saved", () => { });
        return true;
    }

    private void Note(string what, Action answer)
    {
        Told.Add(what);
        Answer = answer;
    }
}
