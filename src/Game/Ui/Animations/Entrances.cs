using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Animations;

/// <summary>How cards and rows come onto a screen.</summary>
public static class Entrances
{
    private const float Pause = 0.045f;
    private const float Growth = 0.32f;
    private const int SeenAtOnce = 15;

    /// <summary>One after another. What lies far down a list is there at once.</summary>
    public static void PopIn(this IEnumerable<Node> nodes, float delay = 0)
    {
        var index = 0;
        foreach (var node in nodes)
        {
            Tweens.KillTarget(node);
            node.LocalScale = Vector3.One;
            if (index < SeenAtOnce)
            {
                node.LocalScale = Vector3.Zero;
                node.ScaleTo(1, Growth).SetEase(Ease.OutBack).SetDelay(delay + (index++ * Pause));
            }
        }
    }
}
