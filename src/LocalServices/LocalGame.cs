using Korvalith.Engine.Audio;
using Korvalith.Engine.Audio.Synth;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.DevTools;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.LocalServices;

/// <summary>The whole game on one player's machine, in a window or without one.</summary>
public sealed class LocalGame : IDisposable
{
    private readonly Stage _stage;
    private readonly IDevice _device;
    private readonly Task<GameData> _shipped;
    private readonly DebugSettings? _debugSettings;
    private readonly IDevTools? _devTools;
    private readonly string _dataFolder;
    private readonly FolderLock _lock;
    private readonly FilePreferences _preferences;
    private readonly FileDocuments _documents;
    private readonly AudioMixer _audio;
    private readonly ClipLibrary _clips;
    private readonly IDisposable _listening;
    private readonly GameProgram _program;

    /// <param name="contentFolder">What the game ships.</param>
    /// <param name="dataFolder">What it keeps for the player.</param>
    /// <param name="speakers">None for a silent game, in which no sound is worth making.</param>
    /// <param name="folderLock">Taken already by whoever has an answer for a folder in use. The game lets go of it at its end.</param>
    /// <exception cref="InvalidOperationException">Another game runs on the same folder and would overwrite this one's progress.</exception>
    public LocalGame(
        Stage stage,
        IDevice device,
        string contentFolder,
        string dataFolder,
        IAudioDevice? speakers = null,
        FolderLock? folderLock = null,
        IDevTools? devTools = null)
    {
        _lock = folderLock ?? FolderLock.TryTake(dataFolder) ?? throw new InvalidOperationException($"Another game runs on {dataFolder}");
        _devTools = devTools;
        _stage = stage;
        _device = device;
        // The first scene is up before the game needs them.
        _shipped = Task.Run(() => BalanceFiles.Read(contentFolder, stage.Clock.GetUtcNow().Year));
        _debugSettings = DebugSettings.Read(contentFolder);
        _dataFolder = dataFolder;
        _preferences = new FilePreferences(Path.Combine(dataFolder, "settings"), PlatformLog.Warning) { Lasting = LocalServicesInstaller.SettingKeys };
        _documents = new FileDocuments(dataFolder, PlatformLog.Warning);
        _audio = new AudioMixer(speakers, speakers is null ? stage.Clock : TimeProvider.System, AudioChannels.Names);
        _clips = new ClipLibrary(speakers is null ? "" : contentFolder, Path.Combine(dataFolder, "sounds"));
        _listening = device.Paused.Subscribe(paused => _audio.IsSuspended = paused);
        Scenes = new Scenes(stage);
        _program = new GameProgram(stage, Install);
        GameScenes.AddTo(Scenes, _program);
    }

    public Scenes Scenes { get; }

    /// <summary>Begins with the first scene.</summary>
    public void Open() => Scenes.Load(0);

    /// <summary>Brings the game's objects to life without any scene.</summary>
    public IContainer Compose() => _program.Start();

    /// <summary>Ends the game and brings the last of its settings to safety.</summary>
    public void Dispose()
    {
        _listening.Dispose();
        _program.Dispose();
        _documents.Dispose();
        _preferences.Dispose();
        _lock.Dispose();
    }

    private Composer Install()
    {
        var composer = new Composer(new SignalBus(PlatformLog.Warning));
        composer.InstanceAs<TimeProvider>(_stage.Clock);
        composer.InstanceAs(_device);
        composer.InstanceAs<IPreferences>(_preferences);
        composer.InstanceAs<IDocuments>(_documents);
        composer.InstanceAs(_stage);
        composer.InstanceAs(_audio);
        composer.InstanceAs(_clips);
        composer.InstanceAs(Scenes);
        composer.InstanceAs(new Templates().AddAllOf(typeof(MainInstaller).Assembly));
        var shipped = _shipped.GetAwaiter().GetResult();
        LocalServicesInstaller.InstallBindings(composer, _dataFolder, _preferences, _stage.Clock, shipped.GeneralSTEvent!.STEventChallengeSequenceIds);
        new GameDataInstaller(composer, shipped).InstallBindings();
        MainInstaller.InstallBindings(composer, _debugSettings, _devTools);
        return composer;
    }
}
