using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Tests.Content;
using Korvalith.Game.Ui.Comics;

namespace Korvalith.Game.Tests.Ui;

public sealed class ComicsTests : IDisposable
{
    private readonly UiWorld _world = new();
    private readonly List<string?> _rewards = [];

    public ComicsTests() => _world.Signals.Subscribe<RoadToGlorySignals.CollectStoryRewardRequest>(request => _rewards.Add(request.ItemId));

    private Node Page => _world.Find<ComicsRunner>().Node.Children.Single(page => page.ActiveSelf);

    private IEnumerable<float> Frames => Page.AllInChildren<ComicsFrameItem>().Select(frame => frame.Node.Need<CanvasGroup>().Alpha);

    public void Dispose() => _world.Dispose();

    [Fact]
    public void ATapShowsThePageAndAnotherTurnsIt()
    {
        _world.Views.ShowView<IntroComicsPresenter>();
        _world.Stage.Play(1);
        var first = Page;
        Assert.Equal([1, 0, 0], Frames);
        _world.Stage.Tap(first);
        Assert.Equal([1, 1, 1], Frames);
        _world.Stage.Tap(first);
        Assert.NotSame(first, Page);
        _world.Stage.Tap(Page);
        _world.Stage.Tap(Page);
        Assert.False(_world.Views.IsViewShowing(typeof(IntroComicsPresenter)));

        _world.Stage.Play(1);
        _world.Views.ShowView<IntroComicsPresenter>();
        Assert.Same(first, Page);
    }

    [Fact]
    public void LastTapsOfAConcertTurnNoPage()
    {
        _world.Views.ShowView<AfterConcertComicsPresenter>();
        for (var tap = 0; tap < 6; tap++)
        {
            _world.Stage.Play(0.12f);
            _world.Stage.Tap(Page);
        }

        Assert.Contains(0, Frames);
        _world.Stage.Play(2);
        _world.Stage.Tap(Page);
        _world.Stage.Tap(Page);
        Assert.False(_world.Views.IsViewShowing(typeof(AfterConcertComicsPresenter)));
    }

    [Fact]
    public void AStoryIsPaidOnceItHasBeenReadAndNotWhenNobodyWroteIt()
    {
        Tell("unwritten");
        Assert.False(_world.Views.IsViewShowing(typeof(StoryComicsPresenter)));
        string[] stories = [.. ContentLint.ReadBalance().Story!.Select(story => story.Id)];
        foreach (var story in stories)
        {
            Tell(story);
            for (var tap = 0; tap < 6; tap++)
            {
                Assert.DoesNotContain(story, _rewards);
                _world.Stage.Tap(Page);
            }

            Assert.False(_world.Views.IsViewShowing(typeof(StoryComicsPresenter)));
        }

        Assert.Equal(stories, _rewards);
    }

    private void Tell(string story) => _world.Views.ShowView<StoryComicsPresenter, StoryComicsPresenter.Data>(new StoryComicsPresenter.Data(story));
}
