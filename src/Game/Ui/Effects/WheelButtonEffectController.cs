using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Lets the wheel of fortune's button blink; stars that lead to the wheel fly here.</summary>
public sealed class WheelButtonEffectController(Node image) : Component
{
    private const float BlinkTime = 0.2f;
    private const float Scale = 1.2f;

    private Sequence? _blink;

    [Inject]
    public void Construct(SignalBus signalBus) => Life.Add(signalBus.GetStream<FXSignals.WheelButtonBlink>().Subscribe(_ => Blink()));

    private void Blink()
    {
        _blink?.Kill();
        image.LocalScale = Vector3.One;
        _blink = Tweens.Sequence().Append(image.ScaleTo(Scale, BlinkTime / 2)).Append(image.ScaleTo(1, BlinkTime / 2));
    }
}
