using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Pools;

/// <summary>Lends the rows and cards of all lists. Whoever spawns one fills it completely: it keeps what its last user left.</summary>
public sealed class GeneralPool
{
    public const string Folder = "Prefabs/Views";

    private readonly Dictionary<object, Pool> _pools = [];
    private readonly Node _inactiveObjectsContainer = new(nameof(GeneralPool));

    public GeneralPool(IContainer container, Templates templates, Stage stage, PoolSettings[] pools)
    {
        _inactiveObjectsContainer.SetActive(false);
        _inactiveObjectsContainer.SetInjector(container.Inject);
        _inactiveObjectsContainer.SetParent(stage.Persistent);
        foreach (var (id, view, size) in pools)
        {
            var path = $"{Folder}/{view.Name}";
            if (templates.Exists(path))
            {
                _pools.Add(id, new Pool(() => Make(templates, path), size));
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
        var item = GetPool(id).Spawn(parent);
        item.Initialize(id);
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

        if (enumerable is ICollection<TPoolable> { IsReadOnly: false } collection)
        {
            collection.Clear();
        }
    }

    private Pool GetPool(object id) =>
        _pools.GetValueOrDefault(id) ?? throw new CompositionException($"No pool is bound for {id}");

    private IPoolable Make(Templates templates, string path)
    {
        var node = templates.Instantiate(path, _inactiveObjectsContainer);
        node.SetActive(false);
        return node.Need<IPoolable>();
    }
}
