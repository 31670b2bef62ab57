/*
 * Moves the game from Default through Loading to Game as signals arrive. Preload enters Loading
 * and begins to listen for the answer about the player's data; loaded data leads to StartGame,
 * which enters Game and opens the level, while failed data shows a warning with the market link.
 * An answer that comes before the preloading request is kept in _early and replayed at the end of
 * Preload.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Levels;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Leads from the preloader to the running game as soon as the player's progress is there.</summary>
public sealed class GameStateRule(
    GameModel gameModel,
    SignalBus signals,
    LevelRepository levels,
    ILevelLoaderService levelLoader,
    IViewController views,
    GameConfig config) : IGameRule, IInitializable
{
    /// <summary>
    /// The latest answer wins: a failure followed by loaded data leaves StartGame here. Null means
    /// that no answer has come yet.
    /// </summary>
    private Action? _early;

    // A quick backend answers before the preloader asks to begin.
    public void Initialize()
    {
        signals.Subscribe<GameSignals.PreloadingRequestSignal>(Preload);
        signals.Subscribe<ProgressSignals.LoadPlayerData>(() => _early = StartGame);
        signals.Subscribe<ProgressSignals.GameDataFailed>(() => _early = ShowGameVersionWarning);
    }

    private void Preload()
    {
        // A repeated request stops here, or the subscriptions below would be made a second time.
        if (gameModel.GameState != GameStates.Default)
        {
            return;
        }

        Report(new GameInitEvent());
        signals.Subscribe<ProgressSignals.LoadPlayerData>(StartGame);
        signals.Subscribe<ProgressSignals.GameDataFailed>(ShowGameVersionWarning);
        signals.Subscribe<LoadingSignals.LoadingStarted>(WatchForFailure);
        views.ShowView<LoadingTextWindowPresenter>();
        // Has to come before _early runs: StartGame moves on to Game, and setting Loading
        // afterwards would undo that.
        gameModel.SetGameState(GameStates.Loading);
        _early?.Invoke();
    }

    private void StartGame()
    {
        if (gameModel.GameState == GameStates.Game)
        {
            return;
        }

        signals.Fire<GameSignals.StartGameSignal>();
        views.HideView<LoadingTextWindowPresenter>();
        gameModel.SetGameState(GameStates.Game);
        LoadGame();
    }

    /// <summary>
    /// The retry window calls this directly, because the state is Game by then and StartGame would
    /// return at its guard.
    /// </summary>
    private void LoadGame()
    {
        if (levels.GetById(Const.GameScene) is { } level)
        {
            levelLoader.LoadLevel(level);
            Report(new GameSceneLoadedEvent());
        }
        else
        {
            PlatformLog.Error($"[GameStateService] Can't load level with id {Const.GameScene}");
            OfferRetry();
        }
    }

    private void WatchForFailure(LoadingSignals.LoadingStarted signal) => signal.Data.Subscribe(
        _ => { },
        result =>
        {
            if (result.IsFailure)
            {
                // PreloaderRule hides this screen only after GameOnSignal, so a failed load has to
                // take it away here.
                views.HideView<PreloaderScreenPresenter>();
                OfferRetry();
            }
        });

    // Without it the player would face an empty screen.
    private void OfferRetry() => views.ShowView<MessageWindowPresenter, MessageWindowPresenter.Data>(new MessageWindowPresenter.Data
    {
        TitleKey = "levelFailedTitle",
        MessageKey = "levelFailedMessage",
        ButtonKey = "levelFailedRetry",
        OnHide = LoadGame,
    });

    private void ShowGameVersionWarning() =>
        views.ShowView<WarningWindowPresenter, WarningWindowPresenter.Data>(new WarningWindowPresenter.Data(config.MarketUrl));

    private void Report(GameEvent gameEvent) => signals.Fire(new AnalyticsSignals.SendEventRequest(gameEvent));
}
