namespace Korvalith.Game.Core.Bootstrap;

/// <summary>A service whose state ends with a prestige or with the player's whole progress.</summary>
public interface IGameService
{
    void PrestigeReset();

    void ResetProgress();
}
