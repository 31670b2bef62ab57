namespace Korvalith.Game.Core.Levels;

public sealed class LevelRepository(LevelRegistry registry) : RepositoryBase<LevelRegistry, LevelData>(registry)
{
    public LevelData GetFirstLevel() => Registry.GetItems()[0];

    /// <summary>The level after the current one, the first without one, and none after the last.</summary>
    public LevelData? GetNextLevel(LevelData? currentLevel) =>
        currentLevel is null ? GetFirstLevel() : Registry.GetItems().SkipWhile(level => level != currentLevel).ElementAtOrDefault(1);
}
