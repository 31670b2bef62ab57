/*
 * Builds a running composition of the player model, the data manager and the game data service
 * over real files in a given folder, with a clock and frames that move only when told. The
 * constructor registers the parts, declares the signals, starts the composition and then
 * subscribes its own recorders. Start and Save go through the data manager and then run frames, so
 * that a test can look at the outcome at once. FakeBackend answers network calls through their
 * callbacks from what a test has put in its properties, while the nested Chooser and the Notice
 * record what the player would be asked or told.
 */
using System.Reflection;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Storage;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Studios;
using Microsoft.Extensions.Time.Testing;
using R3;

namespace Korvalith.Game.Tests.Data;

/// <summary>The progress road of a running program, on a real folder and with a backend that answers what a test tells it.</summary>
public sealed class ProgressWorld : IDisposable
{
    private readonly FakeFrameProvider _frames = new();
    private readonly FakeTimeProvider _time = new(DateTimeOffset.UtcNow);
    private readonly FileDocuments _documents;
    private readonly Composition _composition;

    public ProgressWorld(string folder, GameData? shipped = null, Action<Composer>? install = null)
    {
        _documents = new FileDocuments(folder);
        var preferences = new FilePreferences(Path.Combine(folder, "settings"));
        // The proxy both implements the interface and derives from FakeBackend, which is why the
        // cast in Fake holds.
        Backend = DispatchProxy.Create<INetworkDataService, FakeBackend>();
        Storage = new PreferencesLocalDataSync(_documents, preferences, new UserKey(new byte[32]), new GameConfig(), _frames);

        var composer = new Composer();
        new GameDataInstaller(composer, shipped ?? new GameData()).InstallBindings();
        composer.InstanceAs<TimeProvider>(_time);
        composer.InstanceAs(Backend);
        composer.InstanceAs<ILocalDataSyncService>(Storage);
        composer.InstanceAs<IPreferences>(preferences);
        composer.InstanceAs<IProgressChooser>(new Chooser(this));
        composer.InstanceAs<IProgressNotice>(Notice);
        composer.Instance(new GameConfig());
        composer.Single<PlayerModel>();
        composer.Single<DataManager>(eager: true);
        composer.Single<GameDataService>(eager: true);
        // Runs after the usual bindings and before the start, so what a test adds here is there
        // when the composition starts.
        install?.Invoke(composer);
        composer.Declare<ProgressSignals.GameDataLoaded>();
        composer.Declare<ProgressSignals.LoadPlayerData>();
        composer.Declare<ProgressSignals.SavePlayerData>();
        composer.Declare<ProgressSignals.ReplacePlayerData>();
        composer.Declare<ConcertSignals.ConcertUpdated>(optional: true);
        composer.Declare<StudioSignals.StudioUpdated>(optional: true);
        composer.Declare<ManagerSignals.ExpirienceChanged>(optional: true);
        PlayerStateInstaller.InstallBindings(composer);
        Signals = composer.Signals;
        _composition = composer.Start();
        Signals.Subscribe<ProgressSignals.LoadPlayerData>(signal => Loaded.Add(signal.PlayerData));
        // Derives the timestamp from the version instead of a clock: version 3 is stamped 1003, so
        // a test can predict it.
        Signals.Subscribe<ProgressSignals.SavePlayerData>(signal => signal.PlayerData.Timestamp = 1000 + signal.PlayerData.Version);
    }

    public SignalBus Signals { get; }

    public RecordedNotice Notice { get; } = new();

    public INetworkDataService Backend { get; }

    public PreferencesLocalDataSync Storage { get; }

    public IContainer Container => _composition;

    public List<PlayerData> Loaded { get; } = [];

    /// <summary>
    /// Null until a choice is asked for; a later question replaces the pair. Nothing is chosen
    /// here, only noted.
    /// </summary>
    public (PlayerData Local, PlayerData Remote)? Choice { get; private set; }

    public FakeBackend Fake => (FakeBackend)Backend;

    public void Start()
    {
        Container.Resolve<DataManager>().LoadPlayerData();
        RunFrames();
    }

    public void Save(bool isLocal = false)
    {
        // The version goes up before the state is saved, so two saves in a row differ in it.
        Container.Resolve<PlayerModel>().IncreaseVersion();
        Container.Resolve<DataManager>().SaveState(isLocal);
        RunFrames();
    }

    /// <summary>Lets frames pass until all writing is done.</summary>
    public void RunFrames()
    {
        _frames.Advance(3);
        // The number is thrown away: Count is called to walk the copies to their end, which a lazy
        // sequence would not do by itself.
        _ = _documents.ReadCopies("PlayerData").Count();
        _frames.Advance(3);
    }

    public void PassTime(double seconds)
    {
        // Steps of a tenth of a second, with one frame after each. Adding 0.1 ten times stays just
        // under 1, so PassTime(1) takes eleven steps, not ten.
        for (var passed = 0.0; passed < seconds; passed += 0.1)
        {
            _time.Advance(TimeSpan.FromSeconds(0.1));
            _frames.Advance(1);
        }
    }

    public void Dispose()
    {
        // Users go before what they use: the composition, then the storage, then the documents
        // under it.
        _composition.Dispose();
        Storage.Dispose();
        _documents.Dispose();
    }

    private sealed class Chooser(ProgressWorld world) : IProgressChooser
    {
        public void Choose(PlayerData local, PlayerData remote) => world.Choice = (local, remote);
    }
}

/// <summary>
/// Must stay unsealed with a parameterless constructor, because DispatchProxy derives a class from
/// it at run time.
/// </summary>
public class FakeBackend : DispatchProxy
{
    /// <summary>What the backend holds; nothing while it can't be reached.</summary>
    public PlayerData? Progress { get; set; }

    public GameData? Balance { get; set; }

    public int BalanceRequests { get; private set; }

    public List<PlayerData> Uploads { get; } = [];

    /// <summary>Whether uploads wait for a test to answer them.</summary>
    public bool IsSlow { get; set; }

    /// <summary>
    /// Does nothing before the first upload; a later upload replaces it, so only the latest can be
    /// answered.
    /// </summary>
    public Action<bool> AnswerUpload { get; private set; } = _ => { };

    /// <summary>
    /// Calls to the interface land here and are told apart by name, with the callback taken by
    /// position. A changed parameter order would compile and then fail in the casts. Other methods
    /// do nothing and return null.
    /// </summary>
    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        switch (targetMethod!.Name)
        {
            case nameof(INetworkDataService.GetPlayerData):
                ((Action<PlayerData?>)args![0]!)(Progress);
                break;
            case nameof(INetworkDataService.SendPlayerData):
                // Noted before the answer, so an upload left waiting is listed too. The list holds
                // the sent object itself, not a copy.
                Uploads.Add(((ClientMessage.SendProfileData)args![0]!).Profile);
                AnswerUpload = (Action<bool>)args[1]!;
                if (!IsSlow)
                {
                    AnswerUpload(true);
                }

                break;
            case nameof(INetworkDataService.GetGameDataChanges):
                BalanceRequests++;
                ((Action<GameData?>)args![1]!)(Balance);
                break;
        }

        return null;
    }
}
