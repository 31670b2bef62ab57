/*
 * Puts one window, notice or comic of the game on the stage per page, with fixed sample data. The
 * pages take the container that StudioPage.Show returns, so the studio stands behind them, and
 * resolve from it the service that opens their window. Two do without that: the preloader starts
 * from KitStage.ShowLevel, and the already-running notice has no container at all. Window data is
 * passed in directly, so the failures, versions and saves shown here need not have happened.
 */
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Backend.Sync;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Profile;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Ui.Comics;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Gallery;

internal sealed class SponsorBreakPage : IGalleryPage
{
    public string Name => "sponsor-break";

    /// <summary>
    /// The callback ignores its argument, so the end of the ad has no effect on the page.
    /// </summary>
    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IAdMediation>().Show("concert", _ => { });
}

internal sealed class PreloaderPage : IGalleryPage
{
    public string Name => "preloader";

    /// <summary>
    /// Return alone would complete the stream straight after 0.6. Joining it to Never keeps it
    /// open, so the preloader gets one value and no completion, and stays at that progress.
    /// </summary>
    public void Build(Stage stage) => KitStage.ShowLevel(stage).Resolve<IViewController>()
        .ShowView<PreloaderScreenPresenter, PreloaderScreenPresenter.Data>(new PreloaderScreenPresenter.Data(Observable.Return(0.6f).Concat(Observable.Never<float>())));
}

internal sealed class MessagePage : IGalleryPage
{
    public string Name => "message";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IViewController>()
        .ShowView<MessageWindowPresenter, MessageWindowPresenter.Data>(new MessageWindowPresenter.Data
        {
            TitleKey = "levelFailedTitle",
            MessageKey = "levelFailedMessage",
            DetailsKey = "loadingTooltip3",
            ButtonKey = "levelFailedRetry",
        });
}

internal sealed class SaveFailsPage : IGalleryPage
{
    public string Name => "save-fails";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IProgressNotice>()
        .TellThatSavingFails("No space left on device: '/home/nova/.local/share/Korvalith/PlayerData.new'");
}

internal sealed class SaveUnreadablePage : IGalleryPage
{
    public string Name => "save-unreadable";

    /// <summary>
    /// The notice needs an action to run on the player's answer. The empty one leaves the page as
    /// it is, and the same holds for the locked save below.
    /// </summary>
    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IProgressNotice>()
        .TellOfUnreadable("/home/nova/.local/share/Korvalith/PlayerData.unreadable-202607010900001234567", () => { });
}

internal sealed class SaveLockedPage : IGalleryPage
{
    public string Name => "save-locked";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IProgressNotice>().TellThatLoadingFails(
        "The process cannot access the file '/home/nova/.local/share/Korvalith/PlayerData' because it is being used by another process.", () => { });
}

internal sealed class AlreadyRunningPage : IGalleryPage
{
    public string Name => "already-running";

    /// <summary>
    /// Without a container there is no view controller to ask, so the node is built by hand and
    /// added to the root. Its texts have to be looked up beforehand, through Text.
    /// </summary>
    public void Build(Stage stage) => stage.Root.Children.Add(AlreadyRunning.Build(Text("alreadyRunning"), Text("ok"), () => { }));

    private static string Text(string key) => BalanceFiles.ReadText(ShippedContent.Folder, KitStage.Language, key);
}

internal sealed class TextInfoPage : IGalleryPage
{
    public string Name => "text-info";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IViewController>()
        .ShowView<TextInfoWindowPresenter, TextInfoWindowPresenter.Data>(new TextInfoWindowPresenter.Data(
            "Cash: 40 %\nTalent: 25 %\nChest: 20 %\nManager: 10 %\nNothing at all: 5 %"));
}

internal sealed class NetworkErrorPage : IGalleryPage
{
    public string Name => "network-error";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<INetworkErrorNotice>()
        .Show("Env: PROD\nOrigin: Save Service\nTime elapsed: 2500 ms\n");
}

internal sealed class NewVersionPage : IGalleryPage
{
    public string Name => "new-version";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IViewController>()
        .ShowView<WarningWindowPresenter, WarningWindowPresenter.Data>(new WarningWindowPresenter.Data("https://korvalith.example"));
}

internal sealed class ChooseProgressPage : IGalleryPage
{
    public string Name => "choose-progress";

    public void Build(Stage stage)
    {
        // Both ages count back from the stage's clock, not the system's. In milliseconds, 8e6 is 2
        // hours, 13 minutes and 20 seconds, and 3e8 is 3 days, 11 hours and 20 minutes. The
        // concert arrays hold only nulls, so their lengths, 12 and 9, are all they tell.
        var now = stage.Clock.GetUtcNow().ToUnixTimeMilliseconds();
        StudioPage.Show(stage).Resolve<IViewController>()
            .ShowView<ChooseProgressWindowPresenter, ChooseProgressWindowPresenter.Data>(new ChooseProgressWindowPresenter.Data(
                new PlayerData { Version = 1204, CompleteConcerts = new string[12], Timestamp = now - 8e6 },
                new PlayerData { Version = 986, CompleteConcerts = new string[9], Timestamp = now - 3e8 }));
    }
}

/// <summary>
/// The story key serves twice: "van" gives the page name "comics-van" and is also the story that
/// the presenter receives. A further comic needs only a subclass with its key.
/// </summary>
internal abstract class StoryComicsPage(string story) : IGalleryPage
{
    public string Name => $"comics-{story}";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IViewController>()
        .ShowView<StoryComicsPresenter, StoryComicsPresenter.Data>(new StoryComicsPresenter.Data(story));
}

internal sealed class VanComicsPage() : StoryComicsPage("van");

internal sealed class CriticComicsPage() : StoryComicsPage("critic");

internal sealed class MirageComicsPage() : StoryComicsPage("mirage");

internal sealed class DogComicsPage() : StoryComicsPage("dog");

internal sealed class FogComicsPage() : StoryComicsPage("fog");

internal sealed class SofaComicsPage() : StoryComicsPage("sofa");

internal sealed class WhaleComicsPage() : StoryComicsPage("whale");

internal sealed class NeighbourComicsPage() : StoryComicsPage("neighbour");

internal sealed class GetMorePage : IGalleryPage
{
    public string Name => "get-more";

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        // Comes on top of the 3 concerts that StudioPage.Show adds, and before the popup opens, so
        // the popup is built on the later state.
        game.Resolve<ConcertService>().AddCompletedConcerts(10);
        game.Resolve<IViewController>().ShowView<GetMorePopupPresenter, GetMorePopupPresenter.Data>(new GetMorePopupPresenter.Data("Hard", CurrencyType.Hard));
    }
}
