using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Hints;

/// <summary>A bubble that explains something and goes at the player's next touch, wherever that falls, or with the window that it belongs to.</summary>
[AttributeViewType(ViewType.Hint)]
public abstract class BaseHintView : BaseAnimatedView<FadeViewAnimation>, IUpdated
{
    // The second half of a double click falls on a bubble that is going.
    private const float LeastSeen = 0.1f;

    private IViewController _viewController = null!;
    private IDisposable? _tapStream;
    private Vector2 _bubblePlace;
    private Type? _window;

    /// <summary>What is kept on the screen; the hint's own node is a point on its target.</summary>
    public Node Bubble { get; init; } = null!;

    public override ViewLayer ViewLayer => ViewLayer.Hint;

    /// <summary>Whether a tap on the bubble is for the bubble alone, and clicks nothing that it hides.</summary>
    protected virtual bool CatchesTaps => true;

    private bool IsAlone => _window is not null && !_viewController.IsViewShowing(_window);

    [Inject]
    public void Constrtuct(IViewController viewController) => _viewController = viewController;

    public override void Show()
    {
        _tapStream?.Dispose();
        _window = _viewController.ShownViews(ViewType.Window).LastOrDefault();
        _tapStream = Observable.EveryUpdate().Where(this, static (_, hint) => hint.Stage.Pointers.Released || hint.IsAlone).Take(1)
            .Subscribe(this, static (_, hint) => hint._viewController.HideView(hint));
        base.Show();
    }

    public override void Hide()
    {
        _tapStream?.Dispose();
        base.Hide();
    }

    /// <summary>It can't just stop touches: the prices below would take themselves for covered, and lists and the stage would go deaf.</summary>
    public void Update(float seconds)
    {
        if (Stage.Pointers.Pressed && CatchesTaps && Node.Need<CanvasGroup>().Alpha > LeastSeen
            && Stage.Screen.GetScreenRect(Bubble).Contains(Stage.Pointers.Position) && _viewController.AllViewsAreClosed(ViewType.Tutorial))
        {
            Stage.Pointers.CatchBelow(Bubble.Need<Image>());
        }
    }

    protected override void InitializeAnimation()
    {
        _bubblePlace = Bubble.AnchoredPosition;
        var canvasGroup = Node.Need<CanvasGroup>();
        canvasGroup.Alpha = 0;
        Animation = new FadeViewAnimation(canvasGroup);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _tapStream?.Dispose();
    }

    /// <summary>Moves the bubble sideways until all of it can be read; its tail stays at the target.</summary>
    protected void KeepOnScreen()
    {
        Bubble.AnchoredPosition = _bubblePlace;
        HintLayout.KeepOnScreen(Bubble);
    }
}

/// <summary>A hint that is filled when it is shown.</summary>
public abstract class BaseHintViewWithInput<TViewInput> : BaseHintView, IViewWithInput<TViewInput>
{
    public virtual void Show(TViewInput data) => Show();
}
