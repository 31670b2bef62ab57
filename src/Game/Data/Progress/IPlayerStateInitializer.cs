namespace Korvalith.Game.Data.Progress;

/// <summary>Keeps a part of the progress: writes its own members into a document, and takes them back.</summary>
public interface IPlayerStateInitializer
{
    void SaveToPlayerState(PlayerData playerData);

    void LoadFromPlayerState(PlayerData playerData);
}
