using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Core.Timers;

/// <summary>A rule that runs on every second of the game's clock, in the order in which the rules are bound.</summary>
public abstract class BaseGameSecondTickRule : IOneSecondTickRule, IGameRule, IInitializable
{
    [Inject]
    public void BindToSecond(SignalBus signalBus) => signalBus.Subscribe<GameSignals.SecondPassed>(SecondPassed);

    public virtual void Initialize()
    {
    }

    public abstract void SecondPassed();
}
