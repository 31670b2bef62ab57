using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Production.Taps.Rhythm;

/// <summary>A circle that closes in on its target until the beat falls.</summary>
public sealed class BeatIndicator(Node target, Node circle) : Component
{
    private static readonly Vector2 OriginSize = new(700);

    public void UpdateProgress(float progress) => circle.Size = OriginSize * (1 - Math.Clamp(progress, 0, 1));

    public void Reset() => circle.Size = OriginSize;

    public float Distance() => circle.Size.X - target.Size.X;
}
