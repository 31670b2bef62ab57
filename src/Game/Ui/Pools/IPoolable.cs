using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Pools;

/// <summary>Lives in a pool between its uses.</summary>
public interface IPoolable
{
    /// <summary>The key of its pool.</summary>
    object? ObjectId { get; }

    void Initialize(object objectId);

    /// <summary>Comes out of the pool, into a parent if one is given.</summary>
    void OnSpawn(Node? parent);

    void ReInitialize();

    void OnDespawn(Node? parent);
}
