/*
 * Decides whether the game runs on balance tables fetched from the backend, stored on the device
 * or shipped with the game. The constructor settles CurrentGameDataVersion, and LoadGameData
 * compares it with the remote version to choose between fetching and reading storage. The debug
 * switch acts only in CheckGameDataVersion, so a version has to pass through there before
 * LoadGameData for the switch to count. Results arrive through the callback, where null means that
 * the shipped tables apply.
 */
using System.Text.Json;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Json;
using Korvalith.Game.DevTools;

namespace Korvalith.Game.Data.Storage;

/// <summary>Keeps the newest balance data at hand, so that the next start has it even without the backend.</summary>
public sealed class GameDataService
{
    private const string VersionKey = "GameDataVersion";

    private readonly INetworkDataService _backend;
    private readonly ILocalDataSyncService _storage;
    private readonly IPreferences _preferences;
    /// <summary>
    /// May be null, which counts as the offline switch being off.
    /// </summary>
    private readonly DebugSettings? _debugSettings;

    public GameDataService(
        GameConfig config,
        INetworkDataService backend,
        ILocalDataSyncService storage,
        IPreferences preferences,
        DebugSettings? debugSettings = null)
    {
        _backend = backend;
        _storage = storage;
        _preferences = preferences;
        _debugSettings = debugSettings;
        var shipped = new GameDataVersion(config.DefaultGameDataVersion);
        var stored = ReadStoredVersion();
        // Without a stored version the comparison gives null, not true, and the block is skipped.
        // Otherwise, with 1.4 stored and 1.5 shipped, the tables and their key go together, and
        // clearing the local variable lets the shipped version take over below.
        if (stored?.IsOlderThan(shipped) == true)
        {
            Print($"stored GD version {stored} is older than the shipped {shipped} and gives way to it");
            storage.DeleteLocalGameData();
            preferences.DeleteKey(VersionKey);
            stored = null;
        }

        CurrentGameDataVersion = stored ?? shipped;
        Print(stored is null ? $"local GD version is null, used default {CurrentGameDataVersion}" : $"local GD version is {CurrentGameDataVersion}");
    }

    /// <summary>The version of the tables that this device holds.</summary>
    public GameDataVersion CurrentGameDataVersion { get; private set; }

    /// <summary>The version to ask for: none while developers want the stored tables.</summary>
    public GameDataVersion? CheckGameDataVersion(GameDataVersion? remoteVersion) =>
        _debugSettings?.GetOfflineGameDataEnabled() == true ? null : remoteVersion;

    /// <summary>Calls back with the tables of the given version, with stored ones, or with nothing where the shipped ones will do.</summary>
    public void LoadGameData(GameDataVersion? remoteVersion, Action<GameData?>? callback)
    {
        // A missing version and the pair -1, -1 both mean that the remote version is unknown.
        // Neither leads to a fetch, so the answer comes from storage or is null.
        var isKnown = remoteVersion is not null && !remoteVersion.AreEqual(new GameDataVersion { Major = -1, Minor = -1 });
        if (isKnown && !remoteVersion!.AreEqual(CurrentGameDataVersion))
        {
            Fetch(remoteVersion, callback);
            return;
        }

        Print($"used local {CurrentGameDataVersion} and remote was {remoteVersion?.ToString() ?? "null"}");
        var stored = _storage.LoadLocalGameData();
        // Here a known remote version equals the current one. The key shows that tables were once
        // saved, so their absence is a loss and they are fetched again. Without the key the
        // current version is the shipped one, and null is the right answer.
        if (stored is null && isKnown && _preferences.HasKey(VersionKey))
        {
            Print("stored game data is lost, asking again");
            Fetch(remoteVersion!, callback);
            return;
        }

        callback?.Invoke(stored);
    }

    private static void Print(string text) => new Log().GameData().Custom(text).PrintLog();

    private void Fetch(GameDataVersion remoteVersion, Action<GameData?>? callback)
    {
        _backend.GetGameDataChanges(NetworkDataBuilder.CreateGameDataChanges(remoteVersion), gameData =>
        {
            // The version stays as it was, so a later load with the same remote version asks the
            // backend again.
            if (gameData is null)
            {
                Print("used local because game data from backend is null");
                callback?.Invoke(_storage.LoadLocalGameData());
                return;
            }

            Print($"used remote game data; remote version is {remoteVersion}; current version was {CurrentGameDataVersion}");

            // The data comes first: a version without its data would keep this device on old tables.
            if (_storage.SaveLocalGameData(gameData))
            {
                StoreVersion(remoteVersion);
            }

            // The new tables are handed over even if saving failed. This run then uses them while
            // CurrentGameDataVersion keeps its old value, so the next load fetches again.
            callback?.Invoke(gameData);
        });
    }

    /// <summary>
    /// Changes the version in memory and in the preferences together. The text must stay readable
    /// for CreateGameDataVersionFromRaw, which parses it at the next start.
    /// </summary>
    private void StoreVersion(GameDataVersion version)
    {
        CurrentGameDataVersion = version;
        _preferences.SetString(VersionKey, GameJson.Write(version));
        _preferences.Flush();
    }

    /// <exception cref="JsonException">The text is no version.</exception>
    public static GameDataVersion CreateGameDataVersionFromRaw(string? text) =>
        string.IsNullOrEmpty(text) ? new GameDataVersion() : GameJson.Read<GameDataVersion>(text) ?? new GameDataVersion();

    /// <summary>
    /// Gives null both for a missing key and for text that is not valid JSON for a version, so a
    /// damaged preference makes the constructor fall back to the shipped version instead of
    /// stopping the start.
    /// </summary>
    private GameDataVersion? ReadStoredVersion()
    {
        try
        {
            return _preferences.HasKey(VersionKey) ? CreateGameDataVersionFromRaw(_preferences.GetString(VersionKey)) : null;
        }
        catch (JsonException problem)
        {
            new Log().GameData().Custom($"stored version can't be read: {problem.Message}").PrintError();
            return null;
        }
    }
}
