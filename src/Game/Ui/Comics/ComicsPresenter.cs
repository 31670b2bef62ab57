/*
 * Base of the comics that play a fixed set of pages and then hide themselves. A subclass passes
 * itself and its pages to Build from its template; Show then starts the runner, whose completion
 * asks the view controller to hide this view.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Comics;

/// <summary>A comic over the game that closes itself after its last page.</summary>
[AttributeViewType(ViewType.Window)]
public abstract class ComicsPresenter : BaseAnimatedView<FadeViewAnimation>
{
    private ComicsRunner _comicsRunner = null!;
    private IViewController _viewController = null!;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(IViewController viewController) => _viewController = viewController;

    public override void Show()
    {
        base.Show();
        _comicsRunner.StartFlow(() => _viewController.HideView(this));
    }

    protected override void InitializeAnimation() => Animation = new FadeViewAnimation(Node.Need<CanvasGroup>());

    protected static Node Build(ComicsPresenter presenter, params ReadOnlySpan<Node> pages)
    {
        // Out stores the runner in the presenter while the tree is built, so Show finds it ready.
        var cover = ComicsCover.Build(ComicsRunner.Build(pages).Out(out presenter._comicsRunner));
        // The view starts transparent, and InitializeAnimation decides how it becomes visible.
        return cover.With(new CanvasGroup { Alpha = 0 }, presenter);
    }
}
