/*
 * Lets callers start loading a level; LevelLoaderService does the work.
 */
namespace Korvalith.Game.Core.Levels;

public interface ILevelLoaderService
{
    void LoadLevel(LevelData level);
}
