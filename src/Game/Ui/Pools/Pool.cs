using Korvalith.Engine;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Pools;

/// <summary>Views of one kind that wait for their next use.</summary>
internal sealed class Pool(Func<IPoolable> make, int initialSize)
{
    private readonly MemoryPool<IPoolable> _idle = new(make, initialSize, reset: item => item.ReInitialize());

    public IPoolable Spawn(Node? parent)
    {
        var item = _idle.Spawn();
        item.OnSpawn(parent);
        return item;
    }

    /// <summary>False for an item that is here already.</summary>
    public bool Despawn(IPoolable item, Node parent)
    {
        if (_idle.IsIdle(item))
        {
            return false;
        }

        item.OnDespawn(parent);
        _idle.Despawn(item);
        return true;
    }
}
