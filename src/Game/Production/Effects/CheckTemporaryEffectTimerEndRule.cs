/*
 * Polls the boosts on each tick and fires TemporaryEffectCompleted with the id of those whose
 * timer has ended; it removes nothing itself, as TemporaryEffectRule does that when the signal
 * arrives.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Timers;

namespace Korvalith.Game.Production.Effects;

/// <summary>Notices on each second which boosts have run out.</summary>
public sealed class CheckTemporaryEffectTimerEndRule(TemporaryEffectInventory effects, SignalBus signals) : BaseGameSecondTickRule
{
    public override void SecondPassed()
    {
        if (!effects.Any)
        {
            return;
        }

        foreach (var effect in effects.Models)
        {
            if (!effect.IsBonusActive)
            {
                signals.Fire(new TemporaryEffectSignals.TemporaryEffectCompleted { Param = effect.Id });
            }
        }
    }
}
