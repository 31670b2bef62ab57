using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Makes figures a little smaller where the screen is wider than the one for which they were placed.</summary>
public sealed class CharacterScaleRatio : Component
{
    private const float Correction = 3;

    protected override void OnStarted()
    {
        var scaler = Node.GetInParents<CanvasScaler>()!;
        var wider = Aspect(scaler.Node.Size) - Aspect(scaler.Reference);
        Node.LocalScale = new Vector3(Node.LocalScale.X - (Math.Max(0, wider) / Correction));
    }

    private static float Aspect(Vector2 size) => MathF.Round(size.X / size.Y, 2);
}
