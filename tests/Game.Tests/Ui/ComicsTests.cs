using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Avatar.Figure;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Tests.Content;
using Korvalith.Game.Ui.Comics;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Ui;

public sealed class ComicsTests
{
    [Fact]
    public void ATapShowsThePageAndAnotherTurnsIt()
    {
        using var game = new GameHarness().Start();
        var views = game.Get<IViewController>();
        views.ShowView<IntroComicsPresenter>();
        game.Play(1);
        var first = PageOf(game.Stage);
        Assert.Equal([1, 0, 0], FramesOf(first));
        game.Stage.Tap(first);
        Assert.Equal([1, 1, 1], FramesOf(first));
        game.Stage.Tap(first);
        Assert.NotSame(first, PageOf(game.Stage));
        game.Stage.Tap(PageOf(game.Stage));
        game.Stage.Tap(PageOf(game.Stage));
        Assert.False(views.IsViewShowing(typeof(IntroComicsPresenter)));

        game.Play(1);
        views.ShowView<IntroComicsPresenter>();
        Assert.Same(first, PageOf(game.Stage));
    }

    [Fact]
    public void OneTapTurnsAPageThatIsAllThere()
    {
        using var game = new GameHarness().Start();
        game.Get<IViewController>().ShowView<StoryComicsPresenter, StoryComicsPresenter.Data>(new StoryComicsPresenter.Data(game.Balance.Story![0].Id));
        game.Play(1.4);
        var first = PageOf(game.Stage);
        game.Stage.Tap(first);
        Assert.NotSame(first, PageOf(game.Stage));
    }

    [Fact]
    public void LastTapsOfAConcertTurnNoPage()
    {
        using var game = new GameHarness().Start();
        var views = game.Get<IViewController>();
        views.ShowView<AfterConcertComicsPresenter>();
        for (var tap = 0; tap < 6; tap++)
        {
            game.Play(0.12);
            game.Stage.Tap(PageOf(game.Stage));
        }

        Assert.Contains(0, FramesOf(PageOf(game.Stage)));
        game.Play(2);
        game.Stage.Tap(PageOf(game.Stage));
        game.Stage.Tap(PageOf(game.Stage));
        Assert.False(views.IsViewShowing(typeof(AfterConcertComicsPresenter)));
    }

    [Fact]
    public void ThePlayerIsTheHero()
    {
        using var game = new GameHarness().Start(hasBody: false);
        game.Get<AvatarService>().SetAvatarType(AvatarType.FemaleWhite);
        game.Get<IViewController>().ShowView<IntroComicsPresenter>();
        Assert.NotEmpty(PageOf(game.Stage).AllInChildren<FemaleAvatarView>());
        game.Get<AvatarService>().SetAvatarType(AvatarType.MaleBlack);
        Assert.Empty(PageOf(game.Stage).AllInChildren<FemaleAvatarView>());
        Assert.NotEmpty(PageOf(game.Stage).AllInChildren<MaleAvatarView>());
    }

    [Fact]
    public void AStoryIsPaidOnceItHasBeenReadAndNotWhenNobodyWroteIt()
    {
        using var world = new UiWorld();
        var rewards = new List<string?>();
        world.Signals.Subscribe<RoadToGlorySignals.CollectStoryRewardRequest>(request => rewards.Add(request.ItemId));
        Tell("unwritten");
        Assert.False(world.Views.IsViewShowing(typeof(StoryComicsPresenter)));
        string[] stories = [.. ContentLint.ReadBalance().Story!.Select(story => story.Id)];
        foreach (var story in stories)
        {
            Tell(story);
            for (var tap = 0; tap < 6; tap++)
            {
                Assert.DoesNotContain(story, rewards);
                world.Stage.Tap(PageOf(world.Stage));
            }

            Assert.False(world.Views.IsViewShowing(typeof(StoryComicsPresenter)));
        }

        Assert.Equal(stories, rewards);

        void Tell(string story) => world.Views.ShowView<StoryComicsPresenter, StoryComicsPresenter.Data>(new StoryComicsPresenter.Data(story));
    }

    private static Node PageOf(Stage stage) => stage.Persistent.AllInChildren<ComicsRunner>().Single().Node.Children.Single(page => page.ActiveSelf);

    private static IEnumerable<float> FramesOf(Node page) => page.AllInChildren<ComicsFrameItem>().Select(frame => frame.Node.Need<CanvasGroup>().Alpha);
}
