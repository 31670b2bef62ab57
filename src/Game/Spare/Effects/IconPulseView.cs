/*
 * Swings the scale of its node with a single tween, which enabling restarts, disabling pauses and
 * a click on the button above rewinds.
 */
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Calls for attention until the button around it is clicked, and anew whenever it appears.</summary>
public sealed class IconPulseView : Component
{
    private const float Time = 0.5f;
    private const float Scale = 1.1f;

    private Tween _move = null!;
    private Button? _button;

    protected override void OnCreated()
    {
        // Made paused, because OnEnabled is what starts it.
        _move = Node.ScaleTo(Scale, Time).SetEase(Ease.InBack).SetLoops(0, LoopKind.Yoyo).Keep().Pause();
        _button = Node.GetInParents<Button>();
        _button?.Click.Add(_move.Rewind);
    }

    protected override void OnEnabled() => _move.Restart();

    protected override void OnDisabled() => _move.Pause();

    protected override void OnDestroyed()
    {
        // The button may outlive this node, so it must not keep a handler for a tween that is
        // about to be killed.
        _button?.Click.Remove(_move.Rewind);
        _move.Kill();
    }
}
