using System.Numerics;
using System.Reflection;
using Korvalith.DevTools;
using Korvalith.Engine.Audio;
using Korvalith.Engine.Audio.Synth;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.DevTools;
using Korvalith.Game.Notifications;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Products;
using Korvalith.Game.Tests.Content;
using Korvalith.Game.Tests.Core;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices.Ads;
using Korvalith.LocalServices.Backend;
using Korvalith.LocalServices.Notifications;
using Korvalith.LocalServices.Store;
using R3;

namespace Korvalith.Game.Tests;

/// <summary>
/// The real game without a window and without a network: every class that is installed, the shipped balance, and time that passes
/// only when a test plays it.
/// </summary>
public sealed class GameHarness : IDisposable
{
    private const float Frame = 0.05f;

    private static readonly Lazy<GameData> _unchanged = new(ContentLint.ReadBalance);

    private readonly MemoryDocuments _documents;
    private readonly MemoryPreferences _preferences;
    private readonly Action<Composer>? _install;
    private readonly bool _teaches;
    private readonly DebugSettings? _debug;
    private Node? _level;
    private readonly RecordedLog _log = new();
    private readonly Composition _composition;

    /// <param name="change">Alters the shipped balance.</param>
    /// <param name="install">Binds what a test brings along.</param>
    /// <param name="teaches">Whether the player still has the lessons before him; most tests are about somebody who knows them all.</param>
    /// <param name="debug">The developers' switches.</param>
    public GameHarness(Action<GameData>? change = null, Action<Composer>? install = null, bool teaches = false, DebugSettings? debug = null)
        : this(Shipped(change), new MemoryDocuments(), new MemoryPreferences(), default, install, teaches, debug)
    {
    }

    private GameHarness(
        GameData balance,
        MemoryDocuments documents,
        MemoryPreferences preferences,
        TimeSpan timeAway,
        Action<Composer>? install,
        bool teaches,
        DebugSettings? debug)
    {
        Balance = balance;
        _documents = documents;
        _preferences = preferences;
        _install = install;
        _teaches = teaches;
        _debug = debug;
        Wall = new WallClock(documents.LastWrite + timeAway);
        Stage = new Stage(new Vector2(1125, 2436), Problems.Add, Wall);
        Wall.Frames = Stage.Clock;
        var composer = new Composer();
        new GameDataInstaller(composer, balance).InstallBindings();
        MainInstaller.InstallBindings(composer, debug, new DevToolsInstaller());
        composer.Instance(Stage);
        composer.Instance(new Scenes(Stage));
        composer.Instance(new Templates().AddAllOf(typeof(MainInstaller).Assembly));
        composer.Instance(Device = new Device("en", Opened.Add));
        composer.Instance(new ClipLibrary("", ""));
        composer.Instance(new AudioMixer(null, Stage.Clock, AudioChannels.Names));
        composer.InstanceAs<TimeProvider>(Wall);
        composer.InstanceAs<IDocuments>(documents);
        composer.InstanceAs<IPreferences>(preferences);
        composer.Instance(new UserKey(new byte[32]));
        composer.InstanceAs(new BackendConnection("", () => throw new InvalidOperationException("Tests have no network"), () => false));
        composer.InstanceAs(DispatchProxy.Create<INetworkDataService, Silence>());
        composer.InstanceAs(DispatchProxy.Create<IBetOffice, Silence>());
        composer.SingleAs<IAdMediation, SponsorBreaks>();
        composer.Instance(new ReceiptSeal(new UserKey(new byte[32])));
        composer.SingleAs<IPlatformStore, LocalStore>();
        composer.SingleAs<IPushNotificationHandler, DesktopNotifications>();
        install?.Invoke(composer);
        KeepSilentFor(composer);
        Signals = composer.Signals;
        _composition = composer.Start(container =>
        {
            Stage.Persistent.Children.Add(ViewCanvas.Build());
            Stage.Persistent.Children.Add(AudioChannels.Build());
            Stage.Persistent.SetInjector(container.Inject);
        });
    }

    public GameData Balance { get; }

    public Stage Stage { get; }

    public Device Device { get; }

    /// <summary>The addresses that the player's browser was sent to.</summary>
    public List<string> Opened { get; } = [];

    public SignalBus Signals { get; }

    /// <summary>What went wrong inside the frame loop.</summary>
    public List<Exception> Problems { get; } = [];

    public IReadOnlyList<string> Logged => _log.Lines;

    public IEnumerable<string> LoggedErrors => _log.Lines.Where(line => line.StartsWith("error", StringComparison.Ordinal));

    /// <summary>The date that the machine shows.</summary>
    public DateTime Now => Wall.GetUtcNow().UtcDateTime;

    private WallClock Wall { get; }

    public T Get<T>()
        where T : notnull => _composition.Resolve<T>();

    /// <summary>Loads the progress, or begins a new game, and turns the game on.</summary>
    /// <param name="hasBody">Otherwise a new player is asked for one as soon as he is free.</param>
    public GameHarness Start(bool hasBody = true)
    {
        Get<TutorialService>().SkipAll = !_teaches;
        Get<DataManager>().LoadPlayerData();
        Play(4 * Frame);
        if (hasBody && Get<AvatarService>() is { CurrentAvatarType.CurrentValue: AvatarType.None } avatar)
        {
            avatar.SetAvatarType(AvatarType.MaleBlack);
        }

        Signals.Fire<GameSignals.StartGameSignal>();
        Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        Signals.Fire<GameSignals.GameOnSignal>();
        return this;
    }

    /// <summary>Puts the game's level on the stage, with its screens and the tab bar. It is there again after a restart.</summary>
    public Node AddLevel()
    {
        if (_level is not null)
        {
            return _level;
        }

        var scene = new Node("Game").Fill();
        scene.SetInjector(_composition.Inject);
        Stage.Root.Children.Add(scene);
        scene.Children.Add(GameLevel.Build());
        return _level = scene;
    }

    public void Play(double seconds) => Stage.Play(seconds, Frame);

    /// <summary>Sits through the ad that covers the game, and closes it.</summary>
    public void WatchAd()
    {
        var poster = Stage.Root.Find("SponsorBreak")!;
        Play(3.5);
        poster.AllInChildren<Button>().Single().Press();
    }

    /// <summary>Leaves the game and comes back after a while.</summary>
    public void Leave(TimeSpan away)
    {
        Device.Pause(true);
        Wall.Skipped += away;
        Device.Pause(false);
        Play(Frame);
    }

    /// <summary>Kills the program and starts it again from what it had saved.</summary>
    public GameHarness Restart(TimeSpan timeAway = default)
    {
        Dispose();
        var next = new GameHarness(Balance, _documents, _preferences, timeAway, _install, _teaches, _debug);
        if (_level is not null)
        {
            next.AddLevel();
        }

        return next.Start();
    }

    public void Dispose()
    {
        _documents.LastWrite = Wall.GetUtcNow();

        // What a test invents has no texts.
        string[] bareKeys = Balance == _unchanged.Value ? [.. BareKeys.Among(Get<LocalizationService>().MissingKeys)] : [];
        _composition.Dispose();
        Stage.Dispose();
        CurrencyExtensions.Initialize([], new GeneralSettings());
        _log.Dispose();
        ContentLint.AssertNone(bareKeys.Select(key => $"The game asks for the text {key}, which nobody has written"));
    }

    private static GameData Shipped(Action<GameData>? change)
    {
        if (change is null)
        {
            return _unchanged.Value;
        }

        var balance = ContentLint.ReadBalance();
        change(balance);
        return balance;
    }

    /// <summary>The platform's services that only the program brings along do nothing here.</summary>
    private static void KeepSilentFor(Composer composer)
    {
        var wanted = typeof(MainInstaller).Assembly.GetTypes()
            .Where(composer.IsBound)
            .SelectMany(type => type.GetConstructors())
            .SelectMany(constructor => constructor.GetParameters())
            .Where(parameter => !parameter.HasDefaultValue && parameter.ParameterType is { IsInterface: true, IsGenericType: false })
            .Select(parameter => parameter.ParameterType)
            .Where(service => service != typeof(IContainer) && !composer.IsBound(service))
            .Distinct();
        foreach (var service in wanted.ToArray())
        {
            typeof(Composer).GetMethod(nameof(Composer.InstanceAs))!.MakeGenericMethod(service)
                .Invoke(composer, [DispatchProxy.Create(service, typeof(Silence))]);
        }
    }

    /// <summary>The date, which moves with the frames and with what is skipped between them.</summary>
    private sealed class WallClock(DateTimeOffset start) : TimeProvider
    {
        public TimeProvider? Frames { get; set; }

        public TimeSpan Skipped { get; set; }

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => Frames?.GetTimestamp() ?? 0;

        public override DateTimeOffset GetUtcNow() => start + Skipped + TimeSpan.FromTicks(Frames?.GetTimestamp() ?? 0);
    }

    private sealed class MemoryDocuments : IDocuments
    {
        private readonly Dictionary<string, string> _texts = [];

        public DateTimeOffset LastWrite { get; set; } = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

        public IEnumerable<string> ReadCopies(string name) => _texts.TryGetValue(name, out var text) ? [text] : [];

        public Task Write(string name, Func<string> text)
        {
            _texts[name] = text();
            return Task.CompletedTask;
        }

        public Task WriteReadable(string name, string text) => Write(name, () => text);

        public string? ReadEdited(string name) => ReadCopies(name).FirstOrDefault();

        public void SetAside(string name)
        {
        }

        public string? FindUnreadable(string name) => null;

        public void Delete(string name) => _texts.Remove(name);
    }

    /// <summary>Answers every request at once, with nothing: a backend that can't be reached, a device that lacks a service.</summary>
    public class Silence : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            foreach (var callback in arguments!.OfType<Delegate>())
            {
                callback.DynamicInvoke([.. callback.Method.GetParameters().Select(parameter => Nothing(parameter.ParameterType))]);
            }

            return Nothing(method!.ReturnType);
        }

        private static object? Nothing(Type type) =>
            type == typeof(void) ? null
            : type == typeof(string) ? ""
            : type == typeof(ReadOnlyReactiveProperty<bool>) ? new ReactiveProperty<bool>()
            : type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0)
            : type.IsValueType ? Activator.CreateInstance(type) : null;
    }
}
