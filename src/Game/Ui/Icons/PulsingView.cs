/*
 * Swings the alpha of its node's graphic along a sine, one cycle in 1.25 seconds.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Icons;

/// <summary>A light that breathes.</summary>
public sealed class PulsingView : Component, IUpdated
{
    private const float BeatsPerSecond = 0.8f;
    private const float Dimmest = 0.35f;

    private float _beats;

    public void Update(float seconds)
    {
        // Wrapping at 1, a whole sine turn, keeps the number small without a jump.
        _beats = (_beats + (seconds * BeatsPerSecond)) % 1;
        var share = 0.5f + (0.5f * MathF.Sin(_beats * MathF.Tau));
        var light = Node.Need<Graphic>();
        // Alpha peaks at 1 when _beats is 0.25 and falls to 0.35 at 0.75.
        light.Color = light.Color.WithAlpha(Dimmest + ((1 - Dimmest) * share));
    }
}
