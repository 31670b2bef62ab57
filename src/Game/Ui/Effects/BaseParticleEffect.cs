using System.Numerics;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Effects;

/// <summary>An effect that is nothing but its particles.</summary>
public abstract class BaseParticleEffect : BaseEffect
{
    /// <summary>Seconds until it goes back to its pool.</summary>
    public float Duration { get; init; } = 1;

    public override void Initialize(Vector3? startPosition)
    {
        base.Initialize(startPosition);
        Animate().Wait(Duration);
    }

    protected static Node Show(BaseParticleEffect effect, params ReadOnlySpan<ParticleLook> looks)
    {
        var node = new Node("Particles").Sized(0, 0);
        foreach (var look in looks)
        {
            node.With(new Particles(look));
        }

        return node.With(effect);
    }
}
