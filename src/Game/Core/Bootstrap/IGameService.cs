namespace Korvalith.Game.Core.Bootstrap;

/// <summary>
/// A service whose state ends with a prestige or with the player's whole progress. Only those that
/// <c>CoreInstaller.MakeResettable</c> names are told of either.
/// </summary>
public interface IGameService
{
    void PrestigeReset();

    void ResetProgress();
}
