/*
 * Turns reward signals into calls on the daily attempts service: one rule restores the free games,
 * the other spends one per request.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Progression.Rewards;

namespace Korvalith.Game.Events.Casino;

public sealed class RestoreCasinoAttemptsRule(SignalBus signals, DailyFreeCasinoAttemptsService attempts) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<RewardSignals.RestoreFreeCasinoAttemptsRequest>(() =>
    {
        // Restored first, so that the requested save includes the new count.
        attempts.RestoreFreeAttempts();
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    });
}

public sealed class SpendDailyCasinoAttemptRule(SignalBus signals, DailyFreeCasinoAttemptsService attempts) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<RewardSignals.SpendFreeCasinoAttemptRequest>(() => attempts.SpendFreeAttempts(1));
}
