/*
 * Turns loading and saving problems into message windows through one shared method, which hands
 * the follow-up action to the window as its OnHide.
 */
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile;

public sealed class ProgressNotice(IViewController viewController, IConcerts concerts) : IProgressNotice
{
    public void TellThatLoadingFails(string reason, Action retry) => Show("progressLocked", reason, "levelFailedRetry", retry);

    public void TellOfUnreadable(string file, Action beginNewGame) => Show("progressUnreadable", file, "progressUnreadableButton", beginNewGame);

    public bool TellThatSavingFails(string reason)
    {
        // Nothing is shown while the concert is pending, and false tells the caller that the
        // player hasn't been told.
        if (concerts.CurrentConcertState == ConcertState.Pending)
        {
            return false;
        }

        Show("progressNotSaved", reason, "ok");
        return true;
    }

    /// <summary>
    /// The key is a stem: "progressLocked" leads to progressLockedTitle and progressLockedMessage,
    /// so both texts have to exist for each stem.
    /// </summary>
    private void Show(string key, string details, string buttonKey, Action? next = null) =>
        viewController.ShowView<MessageWindowPresenter, MessageWindowPresenter.Data>(new MessageWindowPresenter.Data
        {
            TitleKey = key + "Title",
            MessageKey = key + "Message",
            DetailsKey = details,
            ButtonKey = buttonKey,
            OnHide = next,
        });
}
