using System.Reflection;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Achievements;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Backend.Sync;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Storage;
using Korvalith.Game.Tests.Data;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices.Social;

namespace Korvalith.Game.Tests.Backend;

/// <summary>One machine on which the game starts: from the identification to the loaded progress.</summary>
internal sealed class SignInWorld : IDisposable
{
    private readonly Composition _game;
    private readonly FileDocuments _documents;

    public SignInWorld(BackendWorld world, BackendConnection connection, UserKey? user = null, string? folder = null)
    {
        folder ??= world.NewFolder();
        _documents = new FileDocuments(folder);
        user ??= UserKey.CreateRandom();
        var preferences = new FilePreferences(Path.Combine(folder, "settings"));
        var composer = new Composer();
        Signals = composer.Signals;
        new GameDataInstaller(composer, new GameData { Startup = new StartupSettings() }).InstallBindings();
        composer.Instance(connection);
        composer.Instance(user);
        composer.Instance(new GameConfig());
        composer.InstanceAs<IDocuments>(new PromptDocuments(_documents));
        composer.InstanceAs(world.Bets);
        composer.InstanceAs(DispatchProxy.Create<IViewController, GameHarness.Silence>());
        composer.InstanceAs<IPreferences>(preferences);
        composer.InstanceAs<IProgressChooser>(new Chooser(this));
        composer.InstanceAs(TimeProvider.System);
        composer.InstanceAs<IProgressNotice>(Notice);
        composer.InstanceAs<ISocialPlatform>(new LocalSocialPlatform(user, preferences));
        composer.InstanceAs(DispatchProxy.Create<IAchievementsHandler, GameHarness.Silence>());
        composer.Single<AuthHelper>();
        composer.Single<PlayerModel>();
        composer.SingleAs<INetworkDataService, StrovenixDataService>();
        composer.SingleAs<ILocalDataSyncService, PreferencesLocalDataSync>();
        composer.SingleAs<IAdvertisingDataService, AdvertisingDataService>();
        composer.Single<GoogleIDProvider>();
        composer.Single<DeviceIDProvider>();
        composer.Single<AnonymousIDProvider>();
        composer.Single<DummyIDProvider>();
        composer.Single<CustomAuthProviderFactory>();
        composer.Transient<RealTimeTimer>();
        composer.Single<TimeService>(eager: true);
        composer.Single<GameDataService>(eager: true);
        composer.Single<NetworkController>(eager: true);
        composer.Single<DataManager>(eager: true);
        composer.Single<IdentificationService>(eager: true);
        composer.Single<AuthenticationService>(eager: true);
        composer.Single<AdsIDService>(eager: true);
        composer.Single<DataSyncRule>(eager: true);
        composer.Single<IdentificationRule>(eager: true);
        composer.Single<AuthenticationRule>(eager: true);
        composer.Single<AdsIDRule>(eager: true);
        Signals.Declare<GameSignals.SecondPassed>(optional: true);
        Signals.Declare<GameSignals.TimeTick>(optional: true);
        PlayerStateInstaller.InstallBindings(composer);
        Signals.Subscribe<ProgressSignals.LoadPlayerData>(signal => Loaded.Add(signal.PlayerData));
        Signals.Subscribe<ProgressSignals.GameDataLoaded>(() => Syncs++);
        Signals.Subscribe<ProgressSignals.GameDataFailed>(() => IsOutdated = true);
        Signals.Subscribe<NetworkSignals.LoginToBackendFailed>(() => FailedLogins++);
        Signals.Subscribe<ProgressSignals.SavePlayerData>(signal => signal.PlayerData.Timestamp = 1000 + signal.PlayerData.Version);
        _game = composer.Start();
    }

    public SignalBus Signals { get; }

    public RecordedNotice Notice { get; } = new();

    public List<PlayerData> Loaded { get; } = [];

    public int Syncs { get; private set; }

    public int FailedLogins { get; private set; }

    public bool IsOutdated { get; private set; }

    public (PlayerData Local, PlayerData Remote)? Choice { get; private set; }

    public bool IsSignedIn => _game.Resolve<INetworkDataService>().IsAuthorizedReactiveProperty.CurrentValue;

    public T Get<T>()
        where T : notnull => _game.Resolve<T>();

    public void Save()
    {
        Get<PlayerModel>().IncreaseVersion();
        Get<DataManager>().SaveState(isLocalSave: false);
    }

    public void Dispose()
    {
        _game.Dispose();
        _documents.Dispose();
    }

    /// <summary>Frames pass faster here than a busy disk writes.</summary>
    private sealed class PromptDocuments(IDocuments documents) : IDocuments
    {
        public IEnumerable<string> ReadCopies(string name) => documents.ReadCopies(name);

        public Task Write(string name, Func<string> text)
        {
            var write = documents.Write(name, text);
            ((IAsyncResult)write).AsyncWaitHandle.WaitOne();
            return write;
        }

        public Task WriteReadable(string name, string text) => documents.WriteReadable(name, text);

        public string? ReadEdited(string name) => documents.ReadEdited(name);

        public void SetAside(string name) => documents.SetAside(name);

        public string? FindUnreadable(string name) => documents.FindUnreadable(name);

        public void Delete(string name) => documents.Delete(name);
    }

    private sealed class Chooser(SignInWorld world) : IProgressChooser
    {
        public void Choose(PlayerData local, PlayerData remote) => world.Choice = (local, remote);
    }
}
