/*
 * Builds two short sequences, an entrance for a manager and a blink for a picture, and leaves the
 * returned Sequence to the caller. Append starts a new step, while Join runs a tween alongside the
 * step before it.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Short animations that several widgets share.</summary>
public static class SequenceBuilder
{
    /// <summary>A manager comes in after a moment of chance, so that a group doesn't march in step.</summary>
    public static Sequence ResolveManagerShowUpSequence(Graphic managerImage, Graphic outlineImage, Graphic shadow, Action? callback)
    {
        // The outline isn't faded, only stood up. StandUp changes nothing but the height, so the
        // images must start flat for the rise to be seen.
        var sequence = Tweens.Sequence()
            .Wait(Chance.Between(0.1f, 0.5f))
            .Append(managerImage.FadeTo(1, 0.5f))
            .Join(StandUp(managerImage))
            .Join(StandUp(outlineImage))
            .Join(shadow.FadeTo(1, 0.25f));
        return callback is null ? sequence : sequence.Call(callback);
    }

    /// <summary>A picture swells while its white copy flashes over it.</summary>
    public static Sequence ResolveBlinkSequence(Graphic mainImage, Graphic whiteImage, float blinkTime, float scale)
    {
        // Swelling and shrinking get half of the time each: a blinkTime of 0.4 gives 0.2 seconds
        // up and 0.2 down.
        var half = blinkTime / 2;
        return Tweens.Sequence()
            .Append(mainImage.Node.ScaleTo(scale, half))
            .Join(whiteImage.Node.ScaleTo(scale, half))
            .Join(whiteImage.FadeTo(1, half))
            .Append(mainImage.Node.ScaleTo(1, half))
            .Join(whiteImage.Node.ScaleTo(1, half))
            .Join(whiteImage.FadeTo(0, half))
            .Call(() =>
            {
                // Leaves both pictures at exactly normal size and the white copy invisible, ready
                // for the next blink.
                whiteImage.Color = Color.Clear;
                mainImage.Node.LocalScale = whiteImage.Node.LocalScale = Vector3.One;
            });
    }

    private static ValueTween StandUp(Graphic image) => Tweens.Float(
        image, () => image.Node.LocalScale.Y, height => image.Node.LocalScale = image.Node.LocalScale with { Y = height }, 1, 0.25f);
}
