/*
 * Plays a story comic whose pages come from the view config, picked by the story id in Data. Show
 * looks the story up, fills the runner with one page per picture and starts it. When the last page
 * is done the view is hidden and a request for the story's reward is fired.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Comics;

/// <summary>Tells a story of the road, for which the player is paid in the end.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class StoryComicsPresenter : BaseViewWithInput<StoryComicsPresenter.Data>
{
    private ComicsRunner _comicsRunner = null!;
    private IViewController _viewController = null!;
    private ViewConfig _viewConfig = null!;
    private SignalBus _signalBus = null!;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(IViewController viewController, ViewConfig viewConfig, SignalBus signalBus) =>
        (_viewController, _viewConfig, _signalBus) = (viewController, viewConfig, signalBus);

    public override void Show(Data data)
    {
        Show();
        // A story that is not found, or has no pages, closes the view at once, and no reward is
        // requested.
        if (Array.Find(_viewConfig.StoryComicsDatas, story => story.StoryId == data.StoryId) is not { ComicsPages.Length: > 0 } story)
        {
            _viewController.HideView(this);
            return;
        }

        // The template leaves the runner empty, and StartFlow reads its pages only once, so they
        // have to be set first.
        _comicsRunner.SetPages(story.ComicsPages.Select(Page));
        _comicsRunner.StartFlow(() =>
        {
            _viewController.HideView(this);
            _signalBus.Fire(new RoadToGlorySignals.CollectStoryRewardRequest { Param = data.StoryId });
        });
    }

    // Nothing follows the one picture, so a tap soon turns the page.
    private static Node Page(ViewConfig.ComicsPageData page)
    {
        var picture = new Node("Picture") { Components = { new Image { Sprite = page.PageImage, Raycast = false } } };
        // If no tap comes, the page is ready to turn after 0.3 for its own fade, 0.5 for the
        // frame's fade and 0.4 of stay, 1.2 seconds in all.
        return ComicsPageItem.Build(ComicsFrameItem.Build(picture, page.PageTextKey, 1000, stayTime: 0.4f));
    }

    [Template]
    private static Node Template() => ComicsCover.Build(ComicsRunner.Build().Out(out ComicsRunner runner))
        .With(new StoryComicsPresenter { _comicsRunner = runner });

    public sealed record Data(string StoryId);
}
