/*
 * Decides whether a network error may be shown to the player now, and shows it as a message with a
 * button for the bug report. Show doesn't check IsWelcome itself, so whoever calls it has to ask
 * first.
 */
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Sync;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Shell;

public sealed class NetworkErrorNotice(IViewController viewController, IConcerts concerts, ITutorials tutorials, BackendConnection backend) : INetworkErrorNotice
{
    // Without a line that could go dead, a failure is one of the disk, of which the player hears otherwise.
    public bool IsWelcome => !backend.IsOnThisDevice
        && concerts.CurrentConcertState != ConcertState.Pending
        && !tutorials.IsTutorialRunning.CurrentValue
        && tutorials.IsTutorialPassed<TutorialStartGame1>()
        && !viewController.IsViewShowing(typeof(MessageWindowPresenter));

    /// <summary>
    /// The details take the way of a localization key, since the message window assigns them to a
    /// text's Id. Because the notice gives way, a later message replaces it instead of waiting
    /// behind it.
    /// </summary>
    public void Show(string details) =>
        viewController.ShowView<MessageWindowPresenter, MessageWindowPresenter.Data>(new MessageWindowPresenter.Data
        {
            TitleKey = "networkError",
            MessageKey = "networkErrorMessage",
            DetailsKey = details,
            ButtonKey = "ok",
            ActivateBugReportButton = true,
            GivesWay = true,
        });
}
