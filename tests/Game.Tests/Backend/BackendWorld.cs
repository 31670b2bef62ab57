using System.Diagnostics;
using System.Numerics;
using System.Reflection;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Backend.SignIn;
using Korvalith.LocalServices.Backend;

namespace Korvalith.Game.Tests.Backend;

/// <summary>A game client, or several, and the stand-in backend that they talk to.</summary>
internal sealed class BackendWorld : IDisposable
{
    private readonly IPlatformLog _log = PlatformLog.Target;
    private readonly Stage _stage = new(new Vector2(1125, 2436));
    private readonly UserKey _key = UserKey.CreateRandom();
    private readonly CallLog _calls;
    private int _requests;

    public BackendWorld()
    {
        PlatformLog.Target = _calls = new CallLog(new TextLog(Log));
        Backend = OpenBackend();
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("korvalith").FullName;

    public StringWriter Log { get; } = new();

    public StandInBackend Backend { get; private set; }

    public SignalBus Signals { get; } = NewBus();

    public AuthHelper Device { get; } = new(UserKey.CreateRandom());

    /// <summary>What a restart of the program leaves: the files.</summary>
    public StandInBackend OpenBackend() => Backend = new StandInBackend(Folder, _key, TimeProvider.System, ["hitParade"]);

    /// <summary>For tests in which the backend keeps silent. All others have the time that a busy machine takes.</summary>
    public BackendConnection HastyConnection => Connection with { Patience = TimeSpan.FromSeconds(2) };

    public IBetOffice Bets { get; } = DispatchProxy.Create<IBetOffice, GameHarness.Silence>();

    public BackendConnection Connection => BackendChoice.Connect(Backend) with
    {
        Patience = TimeSpan.FromSeconds(20),
        CreateHandler = () => new CountingHandler(this, new InProcessHandler(Backend)),
    };

    public StrovenixDataService NewClient(BackendConnection? connection = null)
    {
        var client = new StrovenixDataService(Signals, connection ?? Connection, Bets);
        Wait(() => client.IsServerRespondingReactiveProperty.CurrentValue);
        return client;
    }

    public StrovenixDataService SignedInClient(BackendConnection? connection = null)
    {
        var client = NewClient(connection);
        Assert.True(SignIn(client));
        return client;
    }

    public bool SignIn(INetworkDataService client) =>
        Ask<bool>(done => client.SendDeviceLogin(NetworkDataBuilder.CreateDeviceLogInData(Device, null), (succeeded, _, _) => done(succeeded)));

    public PlayerData? Download(INetworkDataService client) => Ask<PlayerData?>(client.GetPlayerData);

    public bool Upload(INetworkDataService client, long version) =>
        Ask<bool>(done => client.SendPlayerData(NetworkDataBuilder.CreateSavePlayerData(new PlayerData { Version = version }), done));

    /// <summary>Starts a request and lives through frames until its callback has run.</summary>
    public T Ask<T>(Action<Action<T>> request)
    {
        var isAnswered = false;
        T answer = default!;
        request(value =>
        {
            answer = value;
            isAnswered = true;
        });
        Wait(() => isAnswered);
        return answer;
    }

    public void Wait(Func<bool> condition)
    {
        for (var start = Stopwatch.GetTimestamp(); !condition();)
        {
            Assert.True(Stopwatch.GetElapsedTime(start) < TimeSpan.FromSeconds(20), "Nothing came of it\n" + Log);
            _stage.Advance(0);
            Thread.Sleep(1);
        }
    }

    /// <summary>Lives through frames until the condition holds and tells after how many seconds. Time stands still while an answer is due.</summary>
    public double Play(double atMost, Func<bool>? until = null)
    {
        var start = _stage.Clock.Seconds;
        while (_stage.Clock.Seconds - start < atMost && until?.Invoke() != true)
        {
            _stage.Play(0.05);
            do
            {
                Thread.Sleep(1);
                _stage.Advance(0);
            }
            while (_calls.AreOpen || Volatile.Read(ref _requests) > 0 || ThreadPool.PendingWorkItemCount > 0);
        }

        return _stage.Clock.Seconds - start;
    }

    public string NewFolder() => Directory.CreateDirectory(Path.Combine(Folder, Guid.NewGuid().ToString())).FullName;

    public void Dispose()
    {
        _stage.Dispose();
        PlatformLog.Target = _log;

        // The stand-in may still be writing down its last answer, even one that nobody waits for any more.
        Assert.True(SpinWait.SpinUntil(() => Volatile.Read(ref _requests) == 0 && TryDeleteFolder(), TimeSpan.FromSeconds(5)), $"{Folder} stays in use");
    }

    private bool TryDeleteFolder()
    {
        try
        {
            Directory.Delete(Folder, recursive: true);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    private static SignalBus NewBus()
    {
        var bus = new SignalBus();
        bus.Declare<NetworkSignals.NetworkErrorOccured>(optional: true);
        bus.Declare<NetworkSignals.LoginToBackendFailed>(optional: true);
        bus.Declare<AuthenticationSignals.LoginTokenExpired>(optional: true);
        bus.Declare<IdentificationSignals.Identified>(optional: true);
        bus.Declare<ProgressSignals.ReplacePlayerData>(optional: true);
        return bus;
    }

    /// <summary>Knows from the log whether the game still waits for an answer, wherever that is just now.</summary>
    private sealed class CallLog(IPlatformLog next) : IPlatformLog
    {
        private int _open;

        public bool AreOpen => Volatile.Read(ref _open) > 0;

        public void Info(string line)
        {
            if (line.Contains("TO-SERVER->", StringComparison.Ordinal))
            {
                Interlocked.Increment(ref _open);
            }
            else if (line.Contains("FROM-SERVER->", StringComparison.Ordinal))
            {
                Interlocked.Decrement(ref _open);
            }

            next.Info(line);
        }

        public void Warning(string line) => next.Warning(line);

        public void Error(string line) => next.Error(line);
    }

    private sealed class CountingHandler(BackendWorld world, HttpMessageHandler next) : DelegatingHandler(next)
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            Interlocked.Increment(ref world._requests);
            try
            {
                return await base.SendAsync(request, cancellationToken);
            }
            finally
            {
                Interlocked.Decrement(ref world._requests);
            }
        }
    }
}
