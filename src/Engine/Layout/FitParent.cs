using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Layout;

/// <summary>Scales its node, whose own size stays, to the room that its parent has on a screen of any shape.</summary>
public sealed class FitParent(ParentFit fit) : Component
{
    protected override void OnCreated()
    {
        var stage = Stage;
        stage.Resized += Fit;
        Life.Add(R3.Disposable.Create(() => stage.Resized -= Fit));
        Fit();
    }

    // A screen may be built before the canvas around it knows its size.
    protected override void OnStarted() => Fit();

    private void Fit()
    {
        var ratio = Node.Parent!.Size / Node.Size;
        Node.LocalScale = new Vector3(fit switch
        {
            ParentFit.Cover => MathF.Max(ratio.X, ratio.Y),
            ParentFit.Inside => MathF.Min(ratio.X, ratio.Y),
            _ => MathF.Min(1, MathF.Min(ratio.X, ratio.Y)),
        });
    }
}
