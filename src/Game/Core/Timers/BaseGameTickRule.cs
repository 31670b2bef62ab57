using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Core.Timers;

/// <summary>A rule that runs on every tick of the game's clock, in the order in which the rules are bound.</summary>
public abstract class BaseGameTickRule : IGameTickRule, IGameRule, IInitializable
{
    /// <summary>Game time of the running tick in seconds.</summary>
    protected double DeltaTime { get; private set; }

    [Inject]
    public void BindToTick(SignalBus signalBus) => signalBus.Subscribe<GameSignals.TimeTick>(tick => GameTick(tick.DeltaTime));

    public void GameTick(double deltaTime)
    {
        DeltaTime = deltaTime;
        GameTick();
    }

    public virtual void Initialize()
    {
    }

    protected abstract void GameTick();
}
