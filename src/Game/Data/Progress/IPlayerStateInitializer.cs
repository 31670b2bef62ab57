namespace Korvalith.Game.Data.Progress;

/// <summary>
/// Keeps a part of the progress: writes its own members into a document, and takes them back. The document arrives with the last
/// values and shares their lists, so a keeper sets each member anew at every save and never changes what it finds there.
/// </summary>
public interface IPlayerStateInitializer
{
    void SaveToPlayerState(PlayerData playerData);

    void LoadFromPlayerState(PlayerData playerData);
}
