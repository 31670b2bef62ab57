/*
 * Loops a picture between normal size and a tenth larger, resting for the pause after each swell,
 * until switched off.
 */
using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Animations;

/// <summary>How a picture asks to be touched: it swells again and again.</summary>
public sealed class Beckoning(Node picture, float pause)
{
    private const float Swollen = 1.1f;
    private const float Time = 0.3f;

    private Tween? _swelling;

    public void Switch(bool isOn)
    {
        _swelling?.Kill();
        // The kill can catch the picture half swollen, so it is reset before anything new starts.
        picture.LocalScale = Vector3.One;
        _swelling = !isOn ? null : Tweens.Sequence()
            .Append(picture.ScaleTo(Swollen, Time))
            .Append(picture.ScaleTo(1, Time))
            .Wait(pause)
            .SetLoops(0)
            .For(picture);
    }
}
