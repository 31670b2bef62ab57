using R3;

namespace Korvalith.Game.Data.Progress;

public enum GameStates
{
    Default,
    Loading,
    Menu,
    Game,
}

/// <summary>How far the program has come on its way into the game.</summary>
public sealed class GameModel
{
    private readonly ReactiveProperty<GameStates> _gameState = new();

    public GameStates GameState => _gameState.Value;

    public ReadOnlyReactiveProperty<GameStates> GameStateAsObservable => _gameState;

    public void SetGameState(GameStates state) => _gameState.Value = state;
}
