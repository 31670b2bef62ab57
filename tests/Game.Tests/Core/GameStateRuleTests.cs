using System.Numerics;
using System.Reflection;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Analytics;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Levels;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tests.Core;

public sealed class GameStateRuleTests : ILevelLoaderService, IDisposable
{
    private readonly SignalBus _signals = new();
    private readonly GameModel _model = new();
    private readonly RecordedLog _log = new();
    private readonly List<string> _heard = [];
    private readonly List<object?> _inputs = [];

    public GameStateRuleTests()
    {
        _signals.Subscribe<GameSignals.StartGameSignal>(() => _heard.Add("start"));
        _signals.Subscribe<AnalyticsSignals.SendEventRequest>(request => _heard.Add(request.Event!.EventName));
    }

    void ILevelLoaderService.LoadLevel(LevelData level) => _heard.Add($"load {level.Id}");

    public void Dispose() => _log.Dispose();

    [Fact]
    public void TheFirstProgressStartsTheGameAndLaterOnesChangeNothing()
    {
        Begin(new LevelRegistry());
        _signals.Fire<GameSignals.PreloadingRequestSignal>();
        _signals.Fire<GameSignals.PreloadingRequestSignal>();
        Assert.Equal((GameStates.Loading, "GameInitEvent, ShowView LoadingTextWindowPresenter"), (_model.GameState, Heard()));
        _signals.Fire(new ProgressSignals.LoadPlayerData(new PlayerData()));
        _signals.Fire(new ProgressSignals.LoadPlayerData(new PlayerData()));
        Assert.Equal((GameStates.Game, "start, HideView LoadingTextWindowPresenter, load Game, GameSceneLoadedEvent"), (_model.GameState, Heard()));
    }

    [Fact]
    public void ProgressThatIsThereBeforeThePreloaderWaitsForIt()
    {
        Begin(new LevelRegistry());
        _signals.Fire(new ProgressSignals.LoadPlayerData(new PlayerData()));
        Assert.Empty(_heard);
        _signals.Fire<GameSignals.PreloadingRequestSignal>();
        Assert.EndsWith("load Game, GameSceneLoadedEvent", Heard(), StringComparison.Ordinal);
    }

    [Fact]
    public void ANewerVersionIsOfferedAndTheGameWaits()
    {
        Begin(new LevelRegistry());
        _signals.Fire<GameSignals.PreloadingRequestSignal>();
        Heard();
        _signals.Fire<ProgressSignals.GameDataFailed>();
        Assert.Equal((GameStates.Loading, "ShowView WarningWindowPresenter"), (_model.GameState, Heard()));
        Assert.Equal(new GameConfig().MarketUrl, Assert.IsType<WarningWindowPresenter.Data>(_inputs[^1]).URL);
    }

    [Fact]
    public void APlayerWhoseLevelFailsMayTryAgain()
    {
        Begin(new LevelRegistry());
        _signals.Fire<GameSignals.PreloadingRequestSignal>();
        _signals.Fire(new ProgressSignals.LoadPlayerData(new PlayerData()));
        Heard();
        var progress = new Subject<float>();
        _signals.Fire(new LoadingSignals.LoadingStarted(progress));
        progress.OnCompleted(Result.Failure(new InvalidOperationException("torn")));
        Assert.Equal("HideView PreloaderScreenPresenter, ShowView MessageWindowPresenter", Heard());
        Assert.IsType<MessageWindowPresenter.Data>(_inputs[^1]).OnHide!();
        Assert.Equal("load Game, GameSceneLoadedEvent", Heard());
    }

    [Fact]
    public void AMissingLevelIsToldAndNotReportedAsLoaded()
    {
        Begin(new LevelRegistry { Levels = [] });
        _signals.Fire<GameSignals.PreloadingRequestSignal>();
        _signals.Fire(new ProgressSignals.LoadPlayerData(new PlayerData()));
        Assert.EndsWith("HideView LoadingTextWindowPresenter, ShowView MessageWindowPresenter", Heard());
        Assert.Contains("error [GameStateService] Can't load level with id Game", _log.Lines);
    }

    [Fact]
    public void TheLoadingIsCoveredUntilTheGameIsOn()
    {
        using var stage = new Stage(new Vector2(1125, 2436));
        using var rule = new PreloaderRule(_signals, Views());
        rule.Initialize();
        var progress = new Subject<float>();
        _signals.Fire(new LoadingSignals.LoadingStarted(progress));
        Assert.Same(progress, Assert.IsType<PreloaderScreenPresenter.Data>(_inputs[^1]).Progress);
        _signals.Fire<GameSignals.GameOnSignal>();
        Assert.Equal("ShowView PreloaderScreenPresenter, ShowView GlobalFadeScreenPresenter", Heard());
        stage.Play(0.3);
        Assert.Equal("HideView PreloaderScreenPresenter", Heard());
    }

    private void Begin(LevelRegistry levels) =>
        new GameStateRule(_model, _signals, new LevelRepository(levels), this, Views(), new GameConfig()).Initialize();

    private string Heard()
    {
        var heard = string.Join(", ", _heard);
        _heard.Clear();
        return heard;
    }

    private IViewController Views()
    {
        var views = DispatchProxy.Create<IViewController, RecordingViews>();
        ((RecordingViews)views).Test = this;
        return views;
    }

    public class RecordingViews : DispatchProxy
    {
        public GameStateRuleTests Test { get; set; } = null!;

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            Test._heard.Add($"{method!.Name} {method.GetGenericArguments()[0].Name}");
            Test._inputs.Add(arguments?.FirstOrDefault());
            return null;
        }
    }
}
