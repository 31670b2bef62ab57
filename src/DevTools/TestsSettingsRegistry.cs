using Korvalith.Game.Data.Registries;

namespace Korvalith.DevTools;

/// <summary>Rows for experiments, to be filled by whoever makes one.</summary>
public sealed class TestsSettingsRegistry(params TestSettings[] items) : RegistryListBase<TestSettings>(items);

public sealed record TestSettings(string Key, string? Value1 = null, string? Value2 = null, string? Value3 = null, string? Value4 = null) : IRegistryData
{
    string IRegistryData.Id => Key;
}
