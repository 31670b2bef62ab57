/*
 * Gives repositories a lookup by id over the records of one registry, with a warning for an
 * unknown id.
 */
using Korvalith.Engine.Platform;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Core.Levels;

/// <summary>Looks up a registry's records by id.</summary>
public abstract class RepositoryBase<TRegistry, TData>
    where TRegistry : RegistryListBase<TData>
    where TData : class, IRegistryData
{
    private readonly Dictionary<string, TData> _items;

    protected RepositoryBase(TRegistry registry)
    {
        Registry = registry;
        RegistryUtils.PrintRegistryConfig(registry);
        // Built once, during construction; GetById reads only this dictionary and does not ask the
        // registry again.
        _items = registry.ToDictionary();
    }

    protected TRegistry Registry { get; }

    public TData? GetById(string id)
    {
        if (!_items.TryGetValue(id, out var item))
        {
            // GetType names the concrete class, such as LevelRepository.
            PlatformLog.Warning($"[{GetType().Name}] can't find item with id: {id}");
        }

        return item;
    }
}
