/*
 * Makes one pulse tween at creation, plays and pauses it as the node is enabled and disabled, and
 * kills it at the end.
 */
using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Lets a part of its node, or the node itself, swell again and again.</summary>
public sealed class BlinkView(Node? blinkObject = null) : Component
{
    private const float AnimationDuration = 0.3f;
    private const float AnimationScale = 1.1f;
    private const float AnimationDelay = 1;

    private Tween _pulse = null!;
    private Vector3 _originalScale;

    private Node Target => blinkObject ?? Node;

    protected override void OnCreated()
    {
        // Read before the pulse is made, so that it is the scale at rest.
        _originalScale = Target.LocalScale;
        _pulse = Target.CreatePulseSequence(AnimationScale, AnimationDuration, AnimationDelay);
    }

    protected override void OnEnabled() => _pulse.Play();

    protected override void OnDisabled()
    {
        _pulse.Pause();
        // A pause can catch the target in the middle of a swell, so its scale is put back by hand.
        Target.LocalScale = _originalScale;
    }

    protected override void OnDestroyed() => _pulse.Kill();
}
