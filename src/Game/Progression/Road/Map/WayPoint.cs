using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>A corner of the paths on which people walk through a city.</summary>
/// <param name="spawnPoint">Whether people come and go here.</param>
public sealed class WayPoint(bool spawnPoint = false) : Component
{
    public bool SpawnPoint => spawnPoint;

    /// <summary>Where one may go from here; at least one place.</summary>
    public List<WayPoint> NextWayPoints { get; } = [];

    public Vector2 Position => Node.AnchoredPosition;
}
