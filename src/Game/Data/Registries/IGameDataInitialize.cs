namespace Korvalith.Game.Data.Registries;

/// <summary>Keeps settings of its own and takes them anew from balance data, after all registries did; a table the document lacks stays.</summary>
public interface IGameDataInitialize
{
    void UpdateGameData(GameData gameData);
}
