/*
 * Twists its node, starts the sparkles and lets the node settle from 1.5 times its size to full
 * scale. All of it is one sequence built in Initialize, and the particles come from Template
 * through the constructor.
 */
using System.Numerics;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Sparks around the object that holds it, after a shake.</summary>
public sealed class FXSparkView(Particles particle) : BaseEffect
{
    private const float StartScale = 1.5f;
    private const float PunchAngle = 20;
    private const float PunchDuration = 0.35f;
    private const int PunchVibrato = 3;
    private const float ReturnDuration = 0.5f;
    private const float ReturnOvershoot = 3;
    private const float Duration = 3;

    public override FXType Type => FXType.FXShowSparks;

    /// <summary>Stays at its parent's middle, whatever the position.</summary>
    public override void Initialize(Vector3? startPosition)
    {
        Node.LocalScale = new Vector3(StartScale);
        // The steps take 0.35, 0.5 and 3 seconds, 3.85 in all; the sparkles start after the first,
        // at 0.35.
        Animate()
            .Append(Node.PunchRotation(new Vector3(0, 0, PunchAngle), PunchDuration, PunchVibrato))
            .Call(particle.Play)
            .Append(Node.ScaleTo(1, ReturnDuration).SetEase(Ease.OutBack, ReturnOvershoot))
            .Wait(Duration);
    }

    [Template(EffectsPool.Folder)]
    private static Node Template()
    {
        // Must not play on awake, or the sparkles would come before the twist that is meant to
        // release them.
        var sparkles = new Particles(ParticleLooks.Sparkles with { Rate = 9, Duration = 2.2f, Area = new Vector2(90) }) { PlaysOnAwake = false };
        return new Node("Sparks").Sized(0, 0).With(new Particles(ParticleLooks.Glow with { Size = (220, 220) }), sparkles, new FXSparkView(sparkles));
    }
}
