/*
 * Starts a manager's ability on request, provided he has one that is neither running nor
 * recharging; other requests for him do nothing, so repeated presses aren't counted twice. An
 * unknown manager only gives a warning.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;

namespace Korvalith.Game.Production.Managers;

/// <summary>Starts abilities that are ready.</summary>
public sealed class UseAbilityRule(SignalBus signals, ManagerInventory managers, StatisticService statistics) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<ManagerSignals.UseAbilityRequest>(request =>
    {
        if (managers.GetModelById(request.ManagerId) is not { } manager)
        {
            PlatformLog.Warning($"Model {request.ManagerId} was not found!");
        }
        else if (manager is { HasAbility: true, IsRunning: false, IsRecharging: false })
        {
            // Set before the signal goes out, so that listeners who look at the manager find the
            // ability running.
            manager.SetAbilityRunning();
            statistics.IncreaseUseActiveAbilityTimes();
            signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_BUTTON));
            signals.Fire(new ManagerSignals.AbilityStateChanged { Param = manager.Id });
        }
    });
}
