using Korvalith.Engine.Composition;

namespace Korvalith.Game.DevTools;

/// <summary>What developers have besides the game. Builds for players come without.</summary>
public interface IDevTools
{
    /// <summary>Binds what must listen before the game's first object is made.</summary>
    void InstallListeners(Composer composer);

    /// <summary>Binds what works on the finished game.</summary>
    void InstallTools(Composer composer);
}
