using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Animations;

namespace Korvalith.Game.Ui.Windows;

/// <summary>
/// A pop-up: bounces in and out with a sound. Its root fades, and the child named <see cref="Kit.PanelName"/> swells;
/// <see cref="Kit.PopUp"/> builds such a tree.
/// </summary>
[AttributeViewType(ViewType.Window)]
public abstract class AnimatedPopUpView : BaseAnimatedView<FadeAndScaleViewAnimation>
{
    public override ViewLayer ViewLayer => ViewLayer.PopUp;

    protected SignalBus SignalBus { get; private set; } = null!;

    [Inject]
    public void Construct(SignalBus signalBus) => SignalBus = signalBus;

    public override void Show()
    {
        base.Show();
        SignalBus.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_POPUP_OPEN));
    }

    public override void Hide()
    {
        base.Hide();
        SignalBus.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_POPUP_CLOSE));
    }

    protected override void InitializeAnimation()
    {
        if (Node.Get<CanvasGroup>() is { } canvasGroup && Node.Find(Kit.PanelName) is { } panel)
        {
            Animation = new FadeAndScaleViewAnimation(canvasGroup, panel);
        }
    }
}

/// <summary>A pop-up that is filled when it is shown.</summary>
public abstract class AnimatedPopUpWithInputView<TViewInput> : AnimatedPopUpView, IViewWithInput<TViewInput>
{
    public virtual void Show(TViewInput data) => Show();
}
