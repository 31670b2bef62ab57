/*
 * Logs a registry as one message: a heading, with the registry's runtime type name if none is
 * given, then each record's ToString text.
 */
using Korvalith.Engine.Platform;

namespace Korvalith.Game.Data.Registries;

public static class RegistryUtils
{
    /// <summary>Lists a registry's records in the log.</summary>
    public static void PrintRegistryConfig<TData>(RegistryListBase<TData> registry, string? name = null)
        where TData : class, IRegistryData =>
        PlatformLog.Info($"Config for: {name ?? registry.GetType().Name}\n{string.Concat(registry.GetItems().Select(item => $"{item}\n"))}");
}
