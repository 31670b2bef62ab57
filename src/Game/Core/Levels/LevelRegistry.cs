/*
 * Holds the levels in the order they follow each other, with the game scene as the only one by
 * default.
 */
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Core.Levels;

public sealed class LevelRegistry() : RegistryListBase<LevelData>(new LevelData { Name = Const.GameScene, ScenePath = Const.GameScene, IsSingleScene = true })
{
    public LevelData[] Levels
    {
        // Runs after the constructor, so an initializer replaces the default level instead of
        // adding to it.
        init => RegistryItems = value;
    }
}
