/*
 * Grows the sign of a won concert from half size with an overshoot while its title flashes, then
 * holds it for 3.5 seconds. Initialize sets the pose and builds the motion, and Clear stops the
 * confetti before the base class cleans up. The position passed in is not used, as the sign sits
 * at the origin of its parent.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

/// <summary>The cheer over a won concert.</summary>
public sealed class FXConcertSuccessView(Particles particleSystem, Label text) : BaseEffect
{
    private const float FlashTime = 0.25f;
    /// <summary>
    /// Four passes of 0.25 last as long as the growth. An even number brings the title back to
    /// StartColor; an odd one would leave it white.
    /// </summary>
    private const int Flashes = 4;
    private const float TimeScale = 1;
    private const float Growth = 2;
    private const float FinishDelay = 3.5f;
    private const float Overshoot = 3;

    private static readonly Color StartColor = new(1, 0.86f, 0.85f);

    public override FXType Type => FXType.FXConcertSuccess;

    public override void Initialize(Vector3? startPosition)
    {
        Node.LocalPosition = Vector3.Zero;
        Node.LocalEuler = Vector3.Zero;
        // Starts at 1 / 2 = 0.5 of the full size, to which the first tween brings it.
        Node.LocalScale = new Vector3(1 / Growth);
        text.Color = StartColor;
        Animate()
            .Append(Node.ScaleTo(1, TimeScale).SetEase(Ease.OutBack, Overshoot))
            .Join(text.ColorTo(Color.White, FlashTime).SetLoops(Flashes, LoopKind.Yoyo))
            .Wait(FinishDelay);
    }

    public override void Clear()
    {
        particleSystem.Stop();
        base.Clear();
    }

    [Template(EffectsPool.Folder)]
    private static Node Template()
    {
        // Kept in a variable because the node and the view must share the same particles for Clear
        // to stop them.
        var confetti = new Particles(ParticleLooks.FallingConfetti);
        return new Node("ConcertSuccess").Sized(1000, 500).Holding(
            new Node("Rays").Sized(0, 0).Center().With(new Particles(ParticleLooks.Rays)),
            Kit.Picture("ui/glow").Sized(1100, 700).Center(),
            new Node("Stars").Sized(0, 0).Center().With(new Particles(ParticleLooks.Streaks), new Particles(ParticleLooks.Stars with { Burst = 24, Speed = (700, 1700) })),
            Kit.Text(TextLook.Title.Sized(150), "concertWon").Sized(1080, 200).Center(0, 40).Out(out Label text),
            Kit.Picture("ui/ribbon").Sized(760, 150).Center(0, -130).Holding(Kit.Text(TextLook.Heading, "concertWonCheer").Fill(120, 40, 120, 16)),
            new Node("Confetti").Sized(0, 0).Center(0, 1300).With(confetti)).With(new FXConcertSuccessView(confetti, text));
    }
}
