/*
 * Opens the comics of one story when its button is activated, or when other code calls OpenComics
 * directly. Bind chooses the story and may be called again to change it.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Ui.Comics;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>Tells a story of the road.</summary>
public sealed class StoryOpener : AbstractButtonCommand
{
    private IViewController _views = null!;
    /// <summary>
    /// Starts empty, so activating the button before Bind opens nothing.
    /// </summary>
    private string _storyId = "";

    [Inject]
    public void Construct(IViewController views) => _views = views;

    /// <param name="storyId">Without one the button does nothing.</param>
    public void Bind(string storyId) => _storyId = storyId;

    public override void Activate() => OpenComics();

    public void OpenComics()
    {
        if (_storyId.Length > 0)
        {
            _views.ShowView<StoryComicsPresenter, StoryComicsPresenter.Data>(new StoryComicsPresenter.Data(_storyId));
        }
    }
}
