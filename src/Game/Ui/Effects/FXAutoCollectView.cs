/*
 * Shows one of its sprites, picked at random, rising in a straight line and fading out. Start
 * point and duration vary with each use, so that several at once don't move in step. The sequence
 * started in Initialize returns the effect to its pool when it completes.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

/// <summary>A small thing that drifts up from whatever collects by itself.</summary>
public sealed class FXAutoCollectView(Image image, Sprite?[] sprites) : BaseEffect
{
    private const float StartHeight = 40;
    private const float StartHeightRange = 30;
    private const float SideRange = 30;
    private const float Rise = 130;
    private const float Time = 1.2f;
    private const float TimeRange = 0.35f;

    public override FXType Type => FXType.FXAutoCollect;

    public override void Initialize(Vector3? startPosition)
    {
        base.Initialize(startPosition);
        Node.LocalScale = Vector3.One;
        // The last use ended with a clear image.
        image.Color = Color.White;
        image.Sprite = Random.Shared.GetItems(sprites, 1)[0];
        // Between 0.85 and 1.55 seconds.
        var time = Chance.Around(Time, TimeRange);
        // Shifts the start by up to 30 sideways and 10 to 70 upwards. This precedes the animation
        // because the target, 130 higher, is reckoned from the shifted position.
        Node.AnchoredPosition += new Vector2(Chance.Around(0, SideRange), Chance.Around(StartHeight, StartHeightRange));
        Animate()
            .Append(Node.MoveAnchoredTo(Node.AnchoredPosition + new Vector2(0, Rise), time).SetEase(Ease.Linear))
            .Join(image.ColorTo(Color.Clear, time).SetEase(Ease.InCubic));
    }

    [Template(EffectsPool.Folder)]
    private static Node Template() => new Node("AutoCollect").Sized(72, 72)
        .Holding(Kit.Icon().Fill().Out(out Image image))
        .With(new FXAutoCollectView(image, [Art.Of(CurrencyType.Cash), Art.Of(CurrencyType.Inspiration), Art.Of(CurrencyType.Talent)]));
}
