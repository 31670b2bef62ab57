/*
 * Opens the windows around the player's profile: settings, language, nickname, leaderboard, rating
 * and feedback. Most pages start the studio and ask its view controller for one window, and those
 * that need a nickname set it in the player model first. The account row is shown by itself on a
 * card, and the leaderboard has to wait for the backend before it can open.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Backend;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Profile.Leaderboard;
using Korvalith.Game.Profile.Nickname;
using Korvalith.Game.Profile.Options;
using Korvalith.Game.Profile.Rating;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

internal sealed class SettingsPage : IGalleryPage
{
    public string Name => "settings";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IViewController>().ShowView<SettingsWindowPresenter>();
}

/// <summary>What the settings also hold where the backend is elsewhere.</summary>
internal sealed class AccountPage : IGalleryPage
{
    public string Name => "settings-account";

    public void Build(Stage stage) => KitStage.Show(stage, Kit.Panel(Surface.Card).Sized(980, 260).Center().Holding(AccountRow.Build().Center()));
}

internal sealed class LanguagePage : IGalleryPage
{
    public string Name => "language";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IViewController>().ShowView<LanguageWindowPresenter>();
}

internal sealed class NicknamePage : IGalleryPage
{
    public string Name => "nickname";

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        // Set before the window opens, so that the window finds a name to edit.
        game.Resolve<PlayerModel>().SetNickName("Ace#4821");
        game.Resolve<IViewController>().ShowView<EditNicknameWindowPresenter>();
    }
}

internal sealed class LeaderBoardPage : IGalleryPage
{
    public string Name => "leaderboard";

    /// <summary>
    /// Runs in a fixed order: wait for authorization, send the score, open the window from the
    /// callback, wait until it shows. Sending before the player is authorized would ask the backend
    /// too early.
    /// </summary>
    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        game.Resolve<PlayerModel>().SetNickName("Ace#4821");
        var authorized = game.Resolve<INetworkDataService>().IsAuthorizedReactiveProperty;
        KitStage.Await(stage, () => authorized.CurrentValue);
        // The window opens only when the callback comes, and the result handed to it is ignored.
        game.Resolve<LeaderBoardService>().SendLeaderboardScoreData(_ => game.Resolve<IViewController>().ShowView<LeaderBoardPresenter>());
        // Without this wait Build could return while the score is still on its way and the
        // leaderboard not yet open.
        KitStage.Await(stage, () => game.Resolve<IViewController>().IsViewShowing(typeof(LeaderBoardPresenter)));
    }
}

internal sealed class RateUsPage : IGalleryPage
{
    public string Name => "rate-us";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IViewController>().ShowView<RateUsWindowPresenter>();
}

internal sealed class FeedbackPage : IGalleryPage
{
    public string Name => "feedback";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IViewController>().ShowView<FeedbackWindowPresenter>();
}
