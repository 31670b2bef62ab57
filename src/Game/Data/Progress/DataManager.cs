using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Storage;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Studios;
using R3;

namespace Korvalith.Game.Data.Progress;

/// <summary>
/// Owns the progress as a whole: picks between the copy of this device and that of the backend, begins new games, saves and resets.
/// Nothing is uploaded before a download has been answered and the player has made a choice where one is due.
/// </summary>
public sealed class DataManager : IGameDataInitialize, IDisposable
{
    public const string SocialAuthKey = "SocialAuthKey";

    /// <summary>Set while this device runs a game that it began without knowing what the backend holds.</summary>
    private const string BegunUnseenKey = "ProgressBegunUnseen";

    /// <summary>Saves come every few seconds; asking an unreachable backend again may take its time.</summary>
    private const int SavesBetweenQuestions = 6;

    /// <summary>Virus scanners and backups hold a file for moments only.</summary>
    private const int LoadAttempts = 10;

    private const int FailedSavesToTell = 3;

    private static readonly TimeSpan BetweenLoadAttempts = TimeSpan.FromSeconds(0.5);

    /// <summary>After a longer one the machine slept or the game was minimised, and another machine may have saved on the account.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromMinutes(1);

    private readonly ILocalDataSyncService _storage;
    private readonly SignalBus _signals;
    private readonly INetworkDataService _backend;
    private readonly PlayerModel _player;
    private readonly IProgressChooser _chooser;
    private readonly IProgressNotice _notice;
    private readonly IContainer _container;
    private readonly TimeProvider _time;
    private readonly SerialDisposable _operation = new();
    private readonly AccountSaves _account = new();
    private StartupSettings _startup;
    private bool _isRunning;
    private bool _isBackendKnown;
    private bool _isChoosing;
    private bool _isUploading;
    private bool _isIncomplete;
    private int _failedSaves;
    private bool _isFailureTold;
    private PlayerData[] _candidates = [];
    private int _savesUntilQuestion = SavesBetweenQuestions;
    private DateTimeOffset _lastHeard;

    public DataManager(
        ILocalDataSyncService storage,
        SignalBus signals,
        INetworkDataService backend,
        PlayerModel player,
        IProgressChooser chooser,
        IProgressNotice notice,
        StartupSettings startup,
        IContainer container,
        TimeProvider time)
    {
        _storage = storage;
        _signals = signals;
        _backend = backend;
        _player = player;
        _chooser = chooser;
        _notice = notice;
        _startup = startup;
        _container = container;
        _time = time;
        _signals.Subscribe<ProgressSignals.ReplacePlayerData>(Replace);
    }

    public void UpdateGameData(GameData gameData) => _startup = gameData.Startup ?? _startup;

    public void LoadPlayerData() => _backend.GetPlayerData(remote => Load(remote, LoadAttempts));

    /// <summary>Saves what is running; before that there is nothing but defaults, which must not replace a stored progress.</summary>
    public void SaveState(bool isLocalSave)
    {
        if (!_isRunning)
        {
            return;
        }

        var data = Gather();
        _account.Save(data, isForAccount: !isLocalSave && CanUpload);
        _operation.Disposable = _storage.Save(data).Subscribe(
            _ => { },
            result =>
            {
                if (result.Exception is { } problem)
                {
                    PlatformLog.Error($"DataManager > error saving data: {problem.Message}");
                    _isFailureTold = _isFailureTold || (++_failedSaves >= FailedSavesToTell && _notice.TellThatSavingFails(problem.Message));
                    return;
                }

                (_failedSaves, _isFailureTold) = (0, false);
                AfterSave(data, isLocalSave);
            });
    }

    public void ResetProgress()
    {
        Run(CreateNewGame());
        SaveState(isLocalSave: false);
    }

    /// <summary>Another account may hold another game, which must not give way to this one unasked.</summary>
    public void SaveIDProvider(IDProviderType type)
    {
        if (GetIDProvider(type) != type)
        {
            _isBackendKnown = false;
            MarkBegunUnseen(true);
        }

        _storage.SaveInt32(SocialAuthKey, (int)type);
    }

    public IDProviderType GetIDProvider(IDProviderType defaultType) => (IDProviderType)_storage.LoadInt32(SocialAuthKey, (int)defaultType);

    public void SaveLoginToken(LoginToken token) => _storage.SaveLoginToken(token);

    public void ResetLoginToken() => _storage.SaveLoginToken(LoginToken.Empty);

    public bool TryGetValidLoginToken(out LoginToken token)
    {
        var stored = _storage.LoadLoginToken();
        var isValid = stored.JwtToken.Length > 0 && _time.GetUtcNow() < stored.Expiration;
        token = isValid ? stored : LoginToken.Empty;
        return isValid;
    }

    public void Dispose()
    {
        _signals.TryUnsubscribe<ProgressSignals.ReplacePlayerData>(Replace);
        _operation.Dispose();
    }

    // One after another: of two on the way at once the older might arrive last. The next save makes up for one left out.
    // After an incomplete load the backend's copy may be the only whole one.
    private bool CanUpload => _isBackendKnown && !_isChoosing && !_isUploading && !_isIncomplete;

    private bool IsBegunUnseen => _storage.LoadInt32(BegunUnseenKey, 0) != 0;

    private static void Print(string text) => new Log().PlayerData().Custom(text).PrintLog();

    private PlayerData Gather()
    {
        var data = new PlayerData();
        _signals.Fire(new ProgressSignals.SavePlayerData(data));
        return data;
    }

    private void Load(PlayerData? remote, int attempts)
    {
        var local = new PlayerData();
        _operation.Disposable = _storage.Load(local).Subscribe(_ => { }, result =>
        {
            if (result.Exception is not { } problem)
            {
                Decide(local, remote);
                return;
            }

            PlatformLog.Error($"DataManager > error loading data: {problem.Message}");
            if (_isRunning)
            {
                return;
            }

            if (attempts > 1)
            {
                _operation.Disposable = Observable.Timer(BetweenLoadAttempts, _time).Subscribe(_ => Load(remote, attempts - 1));
            }
            else
            {
                _notice.TellThatLoadingFails(problem.Message, LoadPlayerData);
            }
        });
    }

    private void Decide(PlayerData local, PlayerData? remote)
    {
        if (_isChoosing)
        {
            return;
        }

        Print($"local: {local.Version}; remote: {remote?.Version}; model: {_player.Version}");
        Print($"is local player data timestamp: {local.Timestamp}");
        if (!_isRunning)
        {
            _account.Load(local);
        }

        var isNews = remote is not null && !_isBackendKnown;
        _isBackendKnown |= isNews;
        _lastHeard = remote is null ? _lastHeard : _time.GetUtcNow();
        if (remote is not null && IsWorthChoosing(local, remote))
        {
            if (MustChoiceWait())
            {
                return;
            }

            Print("choose progress!");
            _isChoosing = true;
            // The disk is behind the running game, and far behind while saves fail. Read anew, the copy shares nothing with what runs.
            var own = _isRunning ? GameJson.Read<PlayerData>(GameJson.Write(Gather()))! : local;
            _candidates = [own, remote];
            _chooser.Choose(own.IsValid ? own : CreateNewGame(), remote);
            return;
        }

        if (remote is not null)
        {
            MarkBegunUnseen(false);
        }

        if (remote?.IsValid == true)
        {
            _account.Remember(remote);
        }
        else if (remote is { Timestamp: not 0 })
        {
            // The next upload replaces it, and only its date may be broken.
            _storage.KeepCopy(remote);
        }

        if (local.IsValid)
        {
            UseLocal(local, isNews);
        }
        else if (!_isRunning && _storage.UnreadableProgress is { } file)
        {
            _isChoosing = true;
            _notice.TellOfUnreadable(file, () =>
            {
                _isChoosing = false;
                BeginNewGame();
            });
        }
        else if (!_isRunning)
        {
            BeginNewGame();
        }
    }

    private bool MustChoiceWait()
    {
        var choice = new ProgressSignals.ProgressChoiceDue();
        _signals.Fire(choice);
        if (choice.MustWait)
        {
            // Meanwhile the running game may become the newer one, which mustn't settle it.
            MarkBegunUnseen(true);
            (_isBackendKnown, _savesUntilQuestion) = (false, 0);
        }

        return choice.MustWait;
    }

    private bool IsWorthChoosing(PlayerData local, PlayerData remote) => remote.IsValid
        && (_account.IsAnother(remote, local)
            || remote.Version == Const.PLAYER_DATA_VERSION_FOR_REPLACE
            || IsBegunUnseen);

    private void UseLocal(PlayerData local, bool isUploadDue)
    {
        // While saves fail, the disk may still hold a career that the player has given up.
        var reload = !_isRunning || (local.Version > _player.Version && _failedSaves == 0);
        Print($"used local! model: {_player.Version}; local: {local.Version}; reload: {reload}");
        if (reload)
        {
            Run(local);
        }

        if (reload || isUploadDue)
        {
            Upload(local);
        }
    }

    private void BeginNewGame()
    {
        var game = CreateNewGame();
        Print($"used default! {game.Version}");
        MarkBegunUnseen(!_isBackendKnown);
        Run(game);
        Upload(game);
    }

    private void AfterSave(PlayerData data, bool isLocalSave)
    {
        _signals.Fire(new ProgressSignals.PlayerDataSaved(data));
        if (isLocalSave)
        {
            Print($"local save v.{data.Version}; timestamp: {data.Timestamp}");
        }
        else
        {
            Upload(data);
        }
    }

    private void Upload(PlayerData data)
    {
        if (CanUpload && _time.GetUtcNow() - _lastHeard > LongestSilence)
        {
            AskAnew();
        }

        if (CanUpload)
        {
            _isUploading = true;
            _account.Remember(data);
            data.SavesOnAccount = null;
            _backend.SendPlayerData(NetworkDataBuilder.CreateSavePlayerData(data), isTaken =>
            {
                _isUploading = false;
                if (isTaken)
                {
                    _lastHeard = _time.GetUtcNow();
                }
                else
                {
                    AskAnew();
                }
            });
        }
        else if (!_isBackendKnown && !_isIncomplete && --_savesUntilQuestion <= 0)
        {
            _savesUntilQuestion = SavesBetweenQuestions;
            LoadPlayerData();
        }
    }

    // Until the backend is heard of again another machine may have saved there.
    private void AskAnew() => (_isBackendKnown, _savesUntilQuestion) = (false, 1);

    // A load leaves an inventory alone that the new progress has nothing for, so nothing of the old one may remain.
    private void Replace(ProgressSignals.ReplacePlayerData signal)
    {
        foreach (var inventory in _container.ResolveAll<IInventory>())
        {
            try
            {
                inventory.ResetInventory();
            }
            catch (Exception problem)
            {
                PlatformLog.Error($"DataManager > {inventory.GetType().Name} can't be emptied: {problem}");
            }
        }

        foreach (var loser in _candidates.Where(candidate => candidate.IsValid && candidate != signal.PlayerData))
        {
            _storage.KeepCopy(loser);
        }

        if (_candidates is [_, var remote])
        {
            // The player took his time, but this is his answer.
            _account.Remember(remote);
            _lastHeard = _time.GetUtcNow();
        }

        _candidates = [];
        _isChoosing = false;
        MarkBegunUnseen(false);
        Run(signal.PlayerData);
        SaveState(isLocalSave: false);
        _signals.Fire(new ConcertSignals.ConcertUpdated { IsLoaded = true });
        _signals.Fire<StudioSignals.StudioUpdated>();
        _signals.Fire<ManagerSignals.ExpirienceChanged>();
    }

    private void Run(PlayerData progress)
    {
        _isRunning = true;
        var load = new ProgressSignals.LoadPlayerData(progress);
        _signals.Fire(load);
        _isIncomplete = load.IsIncomplete;
        if (_isIncomplete)
        {
            _storage.KeepCopy(progress);
        }
    }

    private void MarkBegunUnseen(bool isUnseen)
    {
        if (isUnseen != IsBegunUnseen)
        {
            _storage.SaveInt32(BegunUnseenKey, isUnseen ? 1 : 0);
        }
    }

    private PlayerData CreateNewGame()
    {
        var wallet = _startup.CurrencyAmounts.DistinctBy(start => start.Type).ToDictionary(start => start.Type, start => ToStoredAmount(start).ToString());
        return new PlayerData
        {
            Wallet = wallet,
            TotalIncome = wallet.GetValueOrDefault(CurrencyType.Cash, LabelsContainer.ZERO),
            FactionChests = [.. _startup.StartChests.Select(id => new ChestData { Id = id })],
            PurchasedStudios = _startup.StartStudios,
            TemporaryEffects = [.. _startup.StartTemporaryEffects.Select(id => new TemporaryEffectData { Id = id })],
            AvatarItems = [.. _startup.StartAvatarItems.Select(id => new AvatarItemData { Id = id, Level = 1 })],
            Timestamp = _time.GetUtcNow().ToUnixTimeMilliseconds(),
        };
    }

    private static Currency ToStoredAmount(CurrencyRewards start) =>
        start.Type.IsMultiplied() ? new Currency(start.Amount) * (long)Const.CurrencyMultiplier : new Currency(start.Amount);
}
