/*
 * Gives a node an endless, even turn, as a tween that the caller must keep in order to stop it.
 */
using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Shell;

internal static class Spinning
{
    /// <summary>Turns clockwise for ever.</summary>
    public static Tween Spin(this Node node, float secondsPerTurn)
    {
        // A node stopped in mid-turn would otherwise start from that angle, and its rounds would
        // fall short of 360 degrees.
        node.LocalEuler = Vector3.Zero;
        return node.TurnTo(new Vector3(0, 0, -360), secondsPerTurn).SetEase(Ease.Linear).SetLoops(0);
    }
}
