namespace Korvalith.Game.Core.Bootstrap;

/// <summary>An object that reacts to signals and changes the game's state.</summary>
public interface IGameRule;

public interface IGameTickRule
{
    /// <param name="deltaTime">Game time of the tick in seconds.</param>
    void GameTick(double deltaTime);
}

public interface IOneSecondTickRule
{
    void SecondPassed();
}
