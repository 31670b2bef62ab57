/*
 * Swings the lever by one number, share: 1 is upright, 0 is end-on, and below 0 it points down.
 * Pull runs it from 1 to Lowest and back, Rest sets it to 1 at once, and both kill a running pull
 * first, so that two tweens never move the same arm.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Events.Slots;

/// <summary>The arm of the bandit, which swings towards the player and springs back.</summary>
public sealed class SlotMachineLever(Node arm, Node ball) : Component
{
    private const float Height = 290;
    private const float Lowest = -0.6f;

    private Tween? _pull;

    public void Pull()
    {
        _pull?.Kill();
        _pull = Tweens.Sequence()
            .Append(Tweens.Float(this, () => 1, Swing, Lowest, 0.22f).SetEase(Ease.InQuad))
            .Append(Tweens.Float(this, () => Lowest, Swing, 1, 0.55f).SetEase(Ease.OutBack))
            .For(this);
    }

    public void Rest()
    {
        _pull?.Kill();
        Swing(1);
    }

    internal static Node Build(out SlotMachineLever lever)
    {
        var arm = Kit.Picture("minigames/slot_arm").Sized(56, Height).Bottom(50);
        (arm.Pivot, arm.AnchoredPosition) = (new Vector2(0.5f, 0), new Vector2(0, 50));
        var ball = Kit.Picture("minigames/slot_ball").Sized(112, 112).Bottom();
        var node = new Node("Lever").Sized(100, 388).Holding(arm, ball).With(new TouchArea(), lever = new SlotMachineLever(arm, ball));
        lever.Swing(1);
        return node;
    }

    private void Swing(float share)
    {
        // The arm's pivot is its lower edge, so a negative share flips it downwards. The ball
        // follows the tip: its height is 340 at 1, 50 at 0 and -124 at -0.6.
        arm.LocalScale = new Vector3(1, share, 1);
        ball.AnchoredPosition = new Vector2(0, 50 + (Height * share));

        // Halfway it comes nearest.
        ball.LocalScale = new Vector3(1 + (0.25f * (1 - MathF.Abs(share))));
    }
}
