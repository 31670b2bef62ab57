/*
 * Moves the panel between a point far below and its resting place while starting or stopping its
 * particles. Showing first resets position and rotation, whereas hiding drops the panel from
 * wherever it is.
 */
using System.Numerics;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Animations;

/// <summary>The panel whirls up from below the screen with a trail of particles, and drops out again.</summary>
public sealed class ParticleViewAnimation(Node panel, Particles particles) : TweenViewAnimation
{
    /// <summary>
    /// Keep this even: the yoyo swings 0 to 180 degrees and back, so four quarter-second swings end
    /// facing front.
    /// </summary>
    private const int Turns = 4;
    private const float ShowDuration = 1;
    private const float HideDuration = 0.5f;

    private static readonly Vector3 StartPosition = new(0, -2500, 0);

    protected override Sequence Appear()
    {
        panel.AnchoredPosition = new Vector2(StartPosition.X, StartPosition.Y);
        panel.LocalEuler = Vector3.Zero;
        var sequence = Tweens.Sequence()
            .Call(particles.Play)
            .Append(panel.MoveLocalTo(Vector3.Zero, ShowDuration).SetEase(Ease.OutSine))
            .Join(panel.RotateTo(new Vector3(0, 180, 0), ShowDuration / Turns).SetEase(Ease.Linear).SetLoops(Turns, LoopKind.Yoyo));
        sequence.SetEase(Ease.OutCubic);
        return sequence;
    }

    protected override Sequence Vanish()
    {
        // A hide may interrupt the show in mid-turn.
        panel.LocalEuler = Vector3.Zero;
        return Tweens.Sequence().Call(particles.Stop).Append(panel.MoveLocalTo(StartPosition, HideDuration).SetEase(Ease.InBack));
    }
}
