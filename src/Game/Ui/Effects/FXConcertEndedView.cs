/*
 * Drops a sign from a third of the screen's height above its place, lets it bounce while its inner
 * panel swings upright, and holds it for two seconds. Template builds the nodes and hands the
 * panel to the view; Initialize sets the starting pose and then builds the motion on Animate.
 */
using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

/// <summary>The sign that drops onto a lost concert.</summary>
public sealed class FXConcertEndedView(Node innerRectTransform) : BaseEffect
{
    private const float Time = 0.73f;
    private const float RotateTime = 0.55f;
    private const float EndDelay = 2;
    private const float StartAngle = 45;

    public override FXType Type => FXType.FXConcertEnded;

    public override void Initialize(Vector3? startPosition)
    {
        Node.LocalPosition = Vector3.Zero;
        // Added to the position just reset, so repeated shows don't climb higher.
        Node.AnchoredPosition += new Vector2(0, Stage.Screen.Height / 3f);
        innerRectTransform.LocalEuler = new Vector3(0, 0, StartAngle);
        // The swing starts at 0.73 - 0.55 = 0.18 and so ends together with the drop.
        Animate()
            .Append(Node.MoveAnchoredTo(Vector2.Zero, Time).SetEase(Ease.OutBounce))
            .Insert(Time - RotateTime, innerRectTransform.RotateTo(Vector3.Zero, RotateTime).SetEase(Ease.InOutBounce))
            .Wait(EndDelay);
    }

    [Template(EffectsPool.Folder)]
    private static Node Template() => new Node("ConcertEnded").Sized(900, 420).Holding(
        Kit.Panel(Surface.Dark).Fill().Out(out Node sign).Holding(
            Kit.Icon("ui/level_failed", 190).Top(-70),
            Kit.Text(TextLook.Title.Sized(84).In(Palette.Coral), "concertLost").AcrossMiddle(130, 10, 70),
            Kit.Text(TextLook.Heading.Sized(42), "concertLostAdvice", wrap: true).AcrossBottom(120, 36, 140))).With(new FXConcertEndedView(sign));
}
