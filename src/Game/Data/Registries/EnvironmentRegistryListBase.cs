namespace Korvalith.Game.Data.Registries;

/// <summary>A table whose keys depend on the environment of the build, and come from a donor for that environment.</summary>
public abstract class EnvironmentRegistryListBase<TEnvironmentData, TRegistryData>(params TRegistryData[] items)
    : RegistryListBase<TRegistryData>(items)
    where TRegistryData : class, IRegistryData
{
    public string EnvironmentRegistryName { get; init; } = "";

    public abstract void UpdateEnvironmentData(TEnvironmentData donorDataRegistry);
}
