/*
 * Gives pooled views their common life: OnSpawn places and shows the node, Initialize then stores
 * the key, and OnDespawn moves and hides it.
 */
using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Pools;

public abstract class BasePoolable : Component, IPoolable
{
    /// <summary>
    /// Null until the first Initialize; GeneralPool.Despawn finds the item's pool by it.
    /// </summary>
    public object? ObjectId { get; private set; }

    public virtual void Initialize(object objectId) => ObjectId = objectId;

    public virtual void OnSpawn(Node? parent)
    {
        if (parent is not null)
        {
            Node.SetParent(parent);
        }

        Node.SetActive(true);
    }

    /// <summary>
    /// Pool runs this as its reset; only the scale is restored, not the content.
    /// </summary>
    public virtual void ReInitialize() => Node.LocalScale = Vector3.One;

    public virtual void OnDespawn(Node? parent)
    {
        if (parent is not null)
        {
            Node.SetParent(parent);
        }

        Node.SetActive(false);
    }
}
