/*
 * Keeps one Pool for each key, which is a view's class or a value such as an enum member. Spawn
 * finds the pool, lets it place and show an item, then stores the key in that item. Despawn reads
 * the key back, so the item returns to the pool it came from, and hangs it under an inactive
 * container.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Pools;

/// <summary>Lends the rows and cards of all lists. Whoever spawns one fills it completely: it keeps what its last user left.</summary>
public sealed class GeneralPool
{
    public const string Folder = "Prefabs/Views";

    private readonly Dictionary<object, Pool> _pools = [];
    private readonly Templates _templates;
    private readonly Node _inactiveObjectsContainer = new(nameof(GeneralPool));

    public GeneralPool(IContainer container, Templates templates, Stage stage, PoolSettings[] pools)
    {
        _templates = templates;
        _inactiveObjectsContainer.SetActive(false);
        _inactiveObjectsContainer.SetInjector(container.Inject);
        _inactiveObjectsContainer.SetParent(stage.Persistent);
        // The templates and the container must be set before this loop, because pools with an
        // initial size make their items under that container.
        foreach (var (id, view, size) in pools)
        {
            if (templates.Exists(PathOf(view)))
            {
                // A second entry with the same id makes Add throw.
                _pools.Add(id, new Pool(() => Make(view), size));
            }
            else
            {
                PlatformLog.Warning($"[GeneralPool] {view.Name} has no template");
            }
        }
    }

    /// <param name="parent">None activates the item wherever it is.</param>
    public TPoolable Spawn<TPoolable>(Node? parent)
        where TPoolable : class, IPoolable => Spawn<TPoolable>(parent, typeof(TPoolable));

    public TPoolable Spawn<TPoolable>(Node? parent, object id)
        where TPoolable : class, IPoolable
    {
        // OnSpawn runs in here, before Initialize, so a new item has no ObjectId yet at that
        // point.
        var item = GetPool(id).Spawn(parent);
        item.Initialize(id);
        // Throws if the view bound to the id isn't a TPoolable.
        return (TPoolable)item;
    }

    public void Despawn(IPoolable? poolable)
    {
        if (poolable is not null && !GetPool(poolable.ObjectId!).Despawn(poolable, _inactiveObjectsContainer))
        {
            PlatformLog.Warning($"[GeneralPool] {poolable.GetType().Name} was despawned twice");
        }
    }

    /// <summary>Also empties a list that can be emptied.</summary>
    public void DespawnAll<TPoolable>(IEnumerable<TPoolable> enumerable)
        where TPoolable : IPoolable
    {
        foreach (var item in enumerable)
        {
            Despawn(item);
        }

        // Cleared after the loop, since a list can't change while it is enumerated. Arrays report
        // themselves as read-only here and keep their items.
        if (enumerable is ICollection<TPoolable> { IsReadOnly: false } collection)
        {
            collection.Clear();
        }
    }

    private static string PathOf(Type view) => $"{Folder}/{view.Name}";

    /// <summary>A view that nobody prepared gets its pool on first use.</summary>
    private Pool GetPool(object id)
    {
        if (!_pools.TryGetValue(id, out var pool))
        {
            // Only a class can get a pool late, as the template's path comes from its name; an
            // enum value must be listed beforehand.
            if (id is not Type view || !_templates.Exists(PathOf(view)))
            {
                throw new CompositionException($"No pool is bound for {id}");
            }

            _pools.Add(id, pool = new Pool(() => Make(view), 0));
        }

        return pool;
    }

    private IPoolable Make(Type view)
    {
        var node = _templates.Instantiate(PathOf(view), _inactiveObjectsContainer);
        // Switched off itself, not just through its parent, so it stays hidden until OnSpawn.
        node.SetActive(false);
        return node.Need<IPoolable>();
    }
}
