namespace Korvalith.Game.Data.Registries;

/// <summary>One settings record; the same object for the whole run, so that every holder sees its changes.</summary>
public abstract class RegistryBase<TData>
    where TData : class, new()
{
    public TData Data { get; } = new();
}
