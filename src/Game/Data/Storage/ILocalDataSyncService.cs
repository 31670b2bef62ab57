using Korvalith.Game.Backend.Client;
using R3;

namespace Korvalith.Game.Data.Storage;

/// <summary>What stays on this device from one run to the next.</summary>
public interface ILocalDataSyncService
{
    /// <summary>
    /// Fills the document with the stored progress in the next frame, or leaves it new when there is none. The stream tells when.
    /// A new load takes the place of one that still waits, whose stream then stays silent; so do saves.
    /// </summary>
    Observable<Unit> Load(PlayerData data);

    /// <summary>Stores the document in the next frame; the stream tells when it is safe, or why it isn't.</summary>
    Observable<Unit> Save(PlayerData data);

    /// <summary>Where the player's progress lies when there is one that can't be read. It is told until another has been saved.</summary>
    string? UnreadableProgress { get; }

    /// <summary>Stores a copy beside the progress, where no save replaces it.</summary>
    void KeepCopy(PlayerData data);

    /// <summary>Whether the data is safely stored.</summary>
    bool SaveLocalGameData(GameData gameData);

    GameData? LoadLocalGameData();

    /// <summary>Forgets balance data that turned out to be of no use.</summary>
    void DeleteLocalGameData();

    void SaveInt32(string key, int value);

    int LoadInt32(string key, int defaultValue);

    void SaveLoginToken(LoginToken value);

    LoginToken LoadLoginToken();
}
