using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices.Backend;

namespace Korvalith.LocalServices;

/// <summary>The whole game on one player's machine, in a window or without one.</summary>
public sealed class LocalGame : IDisposable
{
    private readonly Stage _stage;
    private readonly IDevice _device;
    private readonly GameData _shipped;
    private readonly UserKey _key;
    private readonly FilePreferences _preferences;
    private readonly FileDocuments _documents;
    private readonly GameProgram _program;

    /// <param name="contentFolder">What the game ships.</param>
    /// <param name="dataFolder">What it keeps for the player.</param>
    public LocalGame(Stage stage, IDevice device, string contentFolder, string dataFolder)
    {
        _stage = stage;
        _device = device;
        _shipped = BalanceFiles.Read(contentFolder);
        _key = UserKey.Open(Path.Combine(dataFolder, "user.key"));
        _preferences = new FilePreferences(Path.Combine(dataFolder, "settings"), PlatformLog.Warning);
        _documents = new FileDocuments(dataFolder, PlatformLog.Warning);
        Backend = new StandInBackend(Path.Combine(dataFolder, "backend"), _key, stage.Clock);
        Scenes = new Scenes(stage);
        _program = new GameProgram(stage, Compose);
        GameScenes.AddTo(Scenes, _program);
    }

    public StandInBackend Backend { get; }

    public Scenes Scenes { get; }

    public void Open() => Scenes.Load(0);

    /// <summary>Ends the game and brings the last of its settings to safety.</summary>
    public void Dispose()
    {
        _program.Dispose();
        _documents.Dispose();
        _preferences.Dispose();
    }

    private Composer Compose()
    {
        var composer = new Composer(new SignalBus(PlatformLog.Warning));
        composer.InstanceAs<TimeProvider>(_stage.Clock);
        composer.InstanceAs(_device);
        composer.InstanceAs<IPreferences>(_preferences);
        composer.InstanceAs<IDocuments>(_documents);
        composer.InstanceAs(_key);
        composer.InstanceAs(_stage);
        composer.InstanceAs(Scenes);
        composer.InstanceAs(new Templates().AddAllOf(typeof(MainInstaller).Assembly));
        composer.InstanceAs(BackendChoice.Connect(_preferences, Backend));
        composer.InstanceAs(_shipped);
        new GameDataInstaller(composer, _shipped).InstallBindings();
        MainInstaller.InstallBindings(composer, debugSettings: null, typeof(LocalGame).Assembly);
        return composer;
    }
}
