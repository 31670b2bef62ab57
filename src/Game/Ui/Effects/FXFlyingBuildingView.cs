/*
 * Swells a building's icon and then flies it to its plot while it turns, shrinks and fades.
 * Initialize resets what the last flight changed, then builds both stages on Animate. The plot's
 * position is read once at the start, so a plot that moves later is not followed.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

/// <summary>A bought building that swells and then whirls to its plot.</summary>
public sealed class FXFlyingBuildingView(Image icon) : BaseEffect
{
    private const float GrowTime = 0.75f;
    private const float Growth = 1.2f;
    private const float EndScale = 0.2f;
    private const int Turns = 4;

    // Of the flight.
    private const float FadeStart = 0.7f;

    public override FXType Type => FXType.FXFlyingBuilding;

    public void Initialize(Vector3? startPosition, Node endHolder, float duration)
    {
        base.Initialize(startPosition);
        icon.Color = Color.White;
        Node.LocalScale = Vector3.One;
        Node.LocalEuler = Vector3.Zero;
        // A duration of 2 leaves 1.25 for the flight, with the fade from 0.875 to its end. Below
        // 0.75 the flight has no length, but the swelling still takes its full time.
        var flight = Math.Max(0, duration - GrowTime);
        // Four half turns, there and back, leave the icon facing as it began.
        Animate()
            .Append(Node.ScaleTo(Growth, GrowTime).SetEase(Ease.InSine))
            .Append(Node.MoveWorldTo(endHolder.WorldPosition, flight).SetEase(Ease.InOutSine))
            .Join(Node.TurnTo(new Vector3(0, 180, 0), flight / Turns).SetEase(Ease.Linear).SetLoops(Turns, LoopKind.Yoyo))
            .Join(Node.ScaleTo(EndScale, flight).SetEase(Ease.InOutSine))
            .Join(icon.ColorTo(Color.Clear, flight * (1 - FadeStart)).SetDelay(flight * FadeStart))
            .SetEase(Ease.OutCubic);
    }

    [Template(EffectsPool.Folder)]
    private static Node Template() => new Node("Building").Sized(260, 260)
        .Holding(Kit.Icon("Buildings/b4_0").Fill().Out(out Image icon))
        .With(new FXFlyingBuildingView(icon));
}
