using System.Numerics;
using Korvalith.Engine.Audio;
using Korvalith.Engine.Audio.Synth;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Tests.Ui;

namespace Korvalith.Game.Tests.Core;

public sealed class StartTests : IDisposable
{
    private readonly Stage _stage = new(new Vector2(1125, 2436));
    private readonly SignalBus _signals = new();
    private readonly List<string> _heard = [];
    private readonly Scenes _scenes;
    private readonly GameProgram _program;

    public StartTests()
    {
        _scenes = new Scenes(_stage);
        _program = new GameProgram(_stage, Compose);
        GameScenes.AddTo(_scenes, _program);
    }

    public void Dispose()
    {
        _program.Dispose();
        _stage.Dispose();
    }

    [Fact]
    public void TheGameIsComposedWithThePreloaderAndAskedToLoadHalfASecondLater()
    {
        _scenes.Load(0);
        _stage.Play(0.45);
        Assert.True(_scenes.IsLoaded("Start"));
        _stage.Play(0.15);
        Assert.Equal((false, true), (_scenes.IsLoaded("Start"), _scenes.IsLoaded(Const.PreloaderScene)));
        Assert.Equal(["composed"], _heard);
        _stage.Play(2);
        Assert.Equal(["composed", "preload"], _heard);
    }

    [Fact]
    public void TheStudioIsSelectedBeforeTheGameIsOnAFrameAfterTheLevelIsThere()
    {
        _program.Start();
        _heard.Clear();
        _scenes.Load(Const.GameScene);
        Assert.Empty(_heard);
        _stage.Play(0.1);
        Assert.Equal(["Studio from nowhere", "on"], _heard);
    }

    private Composer Compose()
    {
        _heard.Add("composed");
        var composer = new Composer(_signals);
        UiWorld.Bind(composer, _stage);
        composer.InstanceAs(new ClipLibrary("", ""));
        composer.InstanceAs(new AudioMixer(null, _stage.Clock, AudioChannels.Names));
        composer.Single<AudioSettingsRegistry>();
        composer.Single<AudioResourcesService>();
        composer.Single<AudioService>();
        composer.Declare<GameSignals.PreloadingRequestSignal>();
        composer.Declare<GameSignals.GameOnSignal>();
        composer.Declare<SignalsToView.SelectScreenRequest>();
        _signals.Subscribe<GameSignals.PreloadingRequestSignal>(() => _heard.Add("preload"));
        _signals.Subscribe<GameSignals.GameOnSignal>(() => _heard.Add("on"));
        _signals.Subscribe<SignalsToView.SelectScreenRequest>(request => _heard.Add($"{request.ScreenType} from {request.PreviousScreenType?.ToString() ?? "nowhere"}"));
        return composer;
    }
}
