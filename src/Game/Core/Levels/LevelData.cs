namespace Korvalith.Game.Core.Levels;

/// <summary>A scene of the game that is loaded by its id.</summary>
public sealed class LevelData : IRegistryData
{
    public string Name { get; init; } = "";

    public string ScenePath { get; init; } = "";

    /// <summary>Replaces every open scene instead of standing beside them.</summary>
    public bool IsSingleScene { get; init; }

    /// <summary>May stay open while the next level loads.</summary>
    public bool Additive { get; init; }

    public string Id => Name;

    public override string ToString() => $"(LevelData, Id={Name}, Path={ScenePath})";
}
