/*
 * Holds one MemoryPool for each kind of effect, built from the registry's rows. Spawn lends an
 * effect, resets its node and activates it; Despawn switches it off and hangs it below a hidden
 * holder on the stage's persistent node. New effects are instantiated below the same holder. An
 * effect finds its way back by its own Type, which must therefore equal the kind it was spawned
 * as.
 */
using System.Numerics;
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Keeps the effects of every kind for their next use.</summary>
public sealed class EffectsPool
{
    public const string Folder = "Prefabs/Effects";

    private const int MaxPoolSize = 100;

    /// <summary>
    /// A null value marks a kind that has no usable template, so the search and its warning happen
    /// once instead of at each Spawn.
    /// </summary>
    private readonly Dictionary<FXType, MemoryPool<BaseEffect>?> _pools = [];
    private readonly EffectsRegistry _effectsRegistry;
    private readonly Templates _templates;
    private readonly Node _despawnedItemsHolder = new("FXPoolsContainer");

    public EffectsPool(IContainer container, Templates templates, Stage stage, EffectsRegistry effectsRegistry)
    {
        (_templates, _effectsRegistry) = (templates, effectsRegistry);
        _despawnedItemsHolder.SetActive(false);
        // Set before the pools are created, as Make instantiates below this holder.
        _despawnedItemsHolder.SetInjector(container.Inject);
        _despawnedItemsHolder.SetParent(stage.Persistent);
        foreach (var row in effectsRegistry)
        {
            // Add throws if the registry lists a kind twice.
            _pools.Add(row.FXType, CreatePool(row.FXType));
        }
    }

    /// <param name="poolKey">The kind of effect.</param>
    /// <param name="parent">Without one the effect plays unseen.</param>
    /// <returns>None for a kind that has no template.</returns>
    public BaseEffect? Spawn(FXType poolKey, Node? parent)
    {
        if (!_pools.TryGetValue(poolKey, out var pool))
        {
            // Reached by kinds outside the registry; CreatePool yields null for them, and that is
            // stored too.
            _pools[poolKey] = pool = CreatePool(poolKey);
        }

        if (pool?.Spawn() is not { } effect)
        {
            return null;
        }

        var node = effect.Node;
        if (parent is not null)
        {
            node.SetParent(parent);
        }

        // Reset after the parent is set, because local values count from the parent; the last use
        // may have left others behind.
        node.LocalScale = Vector3.One;
        node.LocalPosition = Vector3.Zero;
        node.SetActive(true);
        return effect;
    }

    public void Despawn(BaseEffect item)
    {
        if (!_pools.TryGetValue(item.Type, out var pool) || pool is null)
        {
            return;
        }

        // Taking back an idle effect would let the pool lend one instance to two users.
        if (pool.IsIdle(item))
        {
            PlatformLog.Warning($"Effect of type {item.Type} already has beed despawned!");
            return;
        }

        item.Node.SetActive(false);
        item.Node.SetParent(_despawnedItemsHolder);
        pool.Despawn(item);
    }

    private MemoryPool<BaseEffect>? CreatePool(FXType poolKey)
    {
        // The template is found by name: a Prefab named FXSparkView leads to
        // Prefabs/Effects/FXSparkView.
        if (_effectsRegistry.GetByType(poolKey) is { } row && $"{Folder}/{row.Prefab.Name}" is var path && _templates.Exists(path))
        {
            return new MemoryPool<BaseEffect>(() => Make(path), row.PoolSize, MaxPoolSize, discard: effect => effect.Node.Destroy());
        }

        PlatformLog.Warning($"[EffectsPool] effect not found or prefab not set, for type {poolKey}");
        return null;
    }

    private BaseEffect Make(string path)
    {
        // The template's root node must carry the effect itself, since Need looks for it there.
        var node = _templates.Instantiate(path, _despawnedItemsHolder);
        node.SetActive(false);
        return node.Need<BaseEffect>();
    }
}
