/*
 * Stores the player's progress and the balance data as encrypted JSON documents, and small
 * integers and the sign-in token in the preferences. Documents are written through WriteSealed and
 * read through Read, which has Decode turn each stored text back into JSON. Load and Save return a
 * stream at once and work in the next frame; each holds its wait in its own SerialDisposable, so a
 * newer call drops the older wait. Subscribe to the stream before that frame, since the Subject
 * behind it doesn't replay its value. Balance data is stored while the caller blocks.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Data.Utils;
using R3;

namespace Korvalith.Game.Data.Storage;

/// <summary>
/// Keeps progress and balance data as documents, small values among the settings. The documents' key is the same for all copies of
/// the game, so that a save can move to another machine; the sign-in is sealed with the user's own.
/// </summary>
public sealed class PreferencesLocalDataSync(IDocuments documents, IPreferences preferences, UserKey userKey, GameConfig config, FrameProvider? frames = null)
    : ILocalDataSyncService, IDisposable
{
    private const string PlayerDataKey = "PlayerData";
    private const string GameDataKey = "GameData";
    private const string TokenKey = "LoginJwtToken";
    private const string TokenJsonKey = "LoginJsonKey";
    /// <summary>
    /// In bytes. DecryptAes takes the key's length as the length of the initialisation vector,
    /// which is 16 bytes in AES, so another key length would cut the payload in the wrong place.
    /// </summary>
    private const int KeyLength = 16;

    /// <summary>
    /// Derived from the bundle id alone: with another id, documents stored before can't be
    /// decrypted.
    /// </summary>
    private readonly byte[] _documentKey = SHA256.HashData(Encoding.ASCII.GetBytes(config.BundleId))[..KeyLength];
    private readonly byte[] _tokenKey = userKey.Derive("login token", KeyLength);
    private readonly FrameProvider _frames = frames ?? ObservableSystem.DefaultFrameProvider;

    private readonly SerialDisposable _load = new();
    private readonly SerialDisposable _save = new();

    public string? UnreadableProgress => documents.FindUnreadable(PlayerDataKey);

    public Observable<Unit> Load(PlayerData data)
    {
        var done = new Subject<Unit>();
        _load.Disposable = Observable.NextFrame(_frames).Subscribe(_ =>
        {
            try
            {
                ReadInto(data);
            }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
            {
                // Only a failing store ends the stream this way, without a value. Texts that can't
                // be parsed are dealt with in Read.
                done.OnCompleted(Result.Failure(problem));
                return;
            }

            // The first writing of a run takes longer than a frame of play has: do it while the game loads.
            GameJson.WriteBytes(data);
            Complete(done);
        });
        return done;
    }

    public Observable<Unit> Save(PlayerData data)
    {
        var done = new Subject<Unit>();
        // Hashing and serializing happen inside the frame, then each update checks whether the
        // write has finished. Replacing the subscription after that point silences the older
        // stream but doesn't stop its write.
        _save.Disposable = Observable.NextFrame(_frames)
            .Select(_ => Write(data))
            .SelectMany(write => Observable.EveryUpdate(_frames).Where(_ => write.IsCompleted).Take(1).Select(_ => write))
            .Subscribe(write =>
            {
                if (write.Exception is { } problem)
                {
                    // A task wraps its failure in an AggregateException; the stream passes on the
                    // cause inside.
                    done.OnCompleted(Result.Failure(problem.GetBaseException()));
                }
                else
                {
                    Complete(done);
                }
            });
        return done;
    }

    public void KeepCopy(PlayerData data)
    {
        // The fraction of the timestamp is cut off: version 3 at 1250.7 becomes
        // PlayerData.kept-3-1250. The same version within the same whole number gives the same
        // name.
        var name = $"{PlayerDataKey}.kept-{data.Version}-{(long)data.Timestamp}";
        new Log().PlayerData().Custom($"the progress as it was stays in {name}").PrintError();
        // The bytes are made before this returns, with the hash as it stands. Nobody awaits the
        // write, so the continuation is what reports a failure.
        WriteSealed(name, GameJson.WriteBytes(data)).ContinueWith(
            write => new Log().PlayerData().Custom($"{name} NOT saved: {write.Exception!.GetBaseException().Message}").PrintError(assert: true),
            CancellationToken.None,
            TaskContinuationOptions.OnlyOnFaulted,
            TaskScheduler.Default);
    }

    public bool SaveLocalGameData(GameData gameData)
    {
        try
        {
            // GetResult throws the original exception rather than an AggregateException, which
            // lets the filter below recognise it.
            WriteSealed(GameDataKey, GameJson.WriteBytes(gameData)).GetAwaiter().GetResult();
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            new Log().GameData().Custom($"local game data NOT saved: {problem.Message}").PrintError();
            return false;
        }

        new Log().GameData().Custom("local game data saved").PrintLog();
        return true;
    }

    public GameData? LoadLocalGameData()
    {
        GameData? gameData = null;
        try
        {
            // Any balance data that parses is accepted; there is no validity check as there is for
            // progress.
            gameData = Read<GameData>(GameDataKey, log => log.GameData(), _ => true);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            new Log().GameData().Custom($"local game data can't be opened: {problem.Message}").PrintError();
        }

        new Log().GameData().Custom(gameData is null ? "local game NOT loaded - null save" : "local game data loaded").PrintLog();
        return gameData;
    }

    public void DeleteLocalGameData() => documents.Delete(GameDataKey);

    public void SaveInt32(string key, int value)
    {
        preferences.SetInt(key, value);
        preferences.Flush();
    }

    public int LoadInt32(string key, int defaultValue) => preferences.GetInt(key, defaultValue);

    public void SaveLoginToken(LoginToken value)
    {
        preferences.SetString(TokenJsonKey, GameExtensions.EncryptAes(value.Json, _tokenKey));
        preferences.SetString(TokenKey, GameExtensions.EncryptAes(value.JwtToken, _tokenKey));
    }

    public LoginToken LoadLoginToken() => new(LoadSecret(TokenJsonKey), LoadSecret(TokenKey));

    /// <summary>
    /// Ends both waits. A save whose frame hasn't come is not written; a write already begun goes
    /// on, but its stream stays silent.
    /// </summary>
    public void Dispose()
    {
        _load.Dispose();
        _save.Dispose();
    }

    private static void Complete(Subject<Unit> done)
    {
        done.OnNext(Unit.Default);
        done.OnCompleted();
    }

    private void ReadInto(PlayerData data)
    {
        if (Read<PlayerData>(PlayerDataKey, log => log.PlayerData(), progress => progress.IsValid) is not { } stored)
        {
            return;
        }

        data.Copy(stored);
        // Compared after the copy, so a mismatch is only logged and the loaded progress stays in
        // use.
        if (data.Hash != data.ComputeHash())
        {
            new Log().PlayerData().Custom("[HASH][ERROR]").PrintLog();
        }
    }

    private Task Write(PlayerData data)
    {
        // The hash has to be set before serializing, because it is stored within the document and
        // compared on loading.
        data.Hash = data.ComputeHash();
        return WriteSealed(PlayerDataKey, GameJson.WriteBytes(data));
    }

    /// <summary>
    /// The delegate encrypts bytes that are already complete, so later changes to the live data
    /// can't get into this write.
    /// </summary>
    private Task WriteSealed(string name, byte[] json) => documents.Write(name, () => GameExtensions.EncryptAes(Encoding.UTF8.GetString(json), _documentKey));

    /// <summary>The newest copy that can be used. Newer ones that can't are kept for whoever may rescue them.</summary>
    private T? Read<T>(string name, Func<Log, Log> tag, Func<T, bool> isValid)
        where T : class
    {
        // ToArray finishes the enumeration before SetAside touches the stored copies.
        foreach (var text in documents.ReadCopies(name).ToArray())
        {
            try
            {
                if (GameJson.Read<T>(Decode(text, tag)) is { } document && isValid(document))
                {
                    return document;
                }
            }
            catch (Exception problem) when (problem is JsonException or FormatException or CryptographicException or ArgumentException)
            {
                tag(new Log()).Custom($"stored {name} can't be read: {problem.Message}").PrintError();
            }

            // Reached when a copy fails to parse, gives null or is invalid; the loop then tries
            // the next one.
            documents.SetAside(name);
        }

        return null;
    }

    private string Decode(string text, Func<Log, Log> tag)
    {
        // Encrypted text is a quoted Base64 string, while plain JSON of progress holds this
        // property name. Renaming the property would change which texts count as plain.
        if (!text.Contains(nameof(PlayerData.Timestamp), StringComparison.Ordinal))
        {
            return GameExtensions.DecryptAes(text, _documentKey);
        }

        tag(new Log()).Custom("[HASH] data wasn't encrypted").PrintLog();
        return text;
    }

    private string LoadSecret(string key)
    {
        try
        {
            return GameExtensions.DecryptAes(preferences.GetString(key), _tokenKey);
        }
        catch (Exception problem) when (problem is JsonException or FormatException or CryptographicException or ArgumentException)
        {
            new Log().Custom($"stored {key} can't be read: {problem.Message}").PrintError();
            // An unreadable secret becomes an empty string, so LoadLoginToken still returns a
            // token instead of throwing.
            return "";
        }
    }
}
