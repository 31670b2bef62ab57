/*
 * Covers everything with a full shade that closes itself. Show starts the fade and a timer, and
 * the timer asks the view controller to hide the view. That leads back to Hide, which drops the
 * timer.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Shell;

/// <summary>A moment of darkness over a change of scenes.</summary>
[AttributeViewType(ViewType.Hint)]
public sealed class GlobalFadeScreenPresenter : BaseAnimatedView<FastFadeViewAnimation>
{
    private static readonly TimeSpan Stay = TimeSpan.FromSeconds(0.7);

    private readonly SerialDisposable _hideStream = new();
    private IViewController _viewController = null!;

    public override ViewLayer ViewLayer => ViewLayer.Global;

    [Inject]
    public void Construct(IViewController viewController)
    {
        Life.Add(_hideStream);
        _viewController = viewController;
    }

    public override void Show()
    {
        base.Show();
        // Assigning to the SerialDisposable cancels the previous timer, so a repeated Show waits
        // the full 0.7 seconds again.
        _hideStream.Disposable = Observable.Timer(Stay).Subscribe(_ => _viewController.HideView<GlobalFadeScreenPresenter>());
    }

    public override void Hide()
    {
        // If something else hides the view early, a timer left running could cut the next showing
        // short.
        _hideStream.Disposable = null;
        base.Hide();
    }

    /// <summary>
    /// Works on the CanvasGroup that Template puts on the same node with an Alpha of 0.
    /// </summary>
    protected override void InitializeAnimation() => Animation = new FastFadeViewAnimation(Node.Need<CanvasGroup>());

    [Template]
    private static Node Template() => new Node("Fade")
    {
        Components = { new CanvasGroup { Alpha = 0 }, new GlobalFadeScreenPresenter() },
        Children = { Kit.Shade(1) },
    }.Fill();
}
