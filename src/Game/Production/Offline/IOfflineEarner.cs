namespace Korvalith.Game.Production.Offline;

/// <summary>Somebody besides the instruments who earns Cash while the player is away.</summary>
public interface IOfflineEarner
{
    Currency GetOfflineCash(double seconds);
}
