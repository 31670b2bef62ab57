using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Layout;

/// <summary>Scales its node, whose own size stays, to the room that its parent has on a screen of any shape.</summary>
public sealed class FitParent(ParentFit fit) : Component
{
    internal void Fit()
    {
        var ratio = Node.Parent!.Size / Node.Size;
        Node.LocalScale = new Vector3(fit switch
        {
            ParentFit.Cover => MathF.Max(ratio.X, ratio.Y),
            ParentFit.Inside => MathF.Min(ratio.X, ratio.Y),
            _ => MathF.Min(1, MathF.Min(ratio.X, ratio.Y)),
        });
    }

    protected override void OnEnabled() => Stage.MarkLayout(Node);
}
