namespace Korvalith.Game.Data.Registries;

/// <summary>A registry that takes its content from balance data.</summary>
public interface IGameDataSettings
{
    /// <summary>Whether the document carried this registry's table.</summary>
    bool UpdateData(GameData gameData);
}
