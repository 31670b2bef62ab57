/*
 * Steps the abilities of placed managers once a second, from running to recharging to ready, and
 * fires AbilityStateChanged when a state differs from the one last noted. The models hold the real
 * state; the dictionary here only remembers what was noted. Nothing moves until GameOnSignal has
 * come, and loading a player clears the memory.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;

namespace Korvalith.Game.Production.Managers;

/// <summary>Lets the abilities of the managers at work wear off and recharge, and announces each step.</summary>
public sealed class UpdateManagerAbilityStateRule(SignalBus signals, ManagerSlotService slots, ConcertService concerts, GeneralSettings general)
    : BaseGameSecondTickRule
{
    private readonly Dictionary<string, AbilityState> _announced = [];
    private bool _isGameOn;

    /// <summary>
    /// ReadyToUse has the value 0, which GetValueOrDefault returns for a manager not noted yet. A
    /// ready manager seen for the first time therefore causes no signal.
    /// </summary>
    private enum AbilityState
    {
        ReadyToUse,
        Running,
        Recharging,
    }

    public override void Initialize()
    {
        signals.Subscribe<GameSignals.GameOnSignal>(() => _isGameOn = true);
        signals.Subscribe<ProgressSignals.LoadPlayerData>(_announced.Clear);
    }

    public override void SecondPassed()
    {
        if (!_isGameOn)
        {
            return;
        }

        foreach (var manager in slots.ActiveManagers)
        {
            if (manager.AbilitySettings is { } ability)
            {
                Update(manager, ability.Id);
            }
        }
    }

    private void Update(ManagerModel manager, string abilityId)
    {
        // Read before any branch overwrites it: Running here, with the model neither running nor
        // recharging, means that the ability has just worn off and its recharge must be started.
        var last = _announced.GetValueOrDefault(manager.Id);
        if (manager.IsRunning)
        {
            Announce(manager, AbilityState.Running);
            // The pause is set anew each second and before the check below, so a second that falls
            // into a pause isn't used up.
            manager.SetPause(IsPaused(abilityId));
            if (!manager.IsTimerOnPause.CurrentValue)
            {
                manager.DecreaseUsingSeconds();
            }
        }
        else if (manager.IsRecharging)
        {
            // Whoever loaded it so hasn't heard of it yet.
            _announced[manager.Id] = AbilityState.Recharging;
        }
        else if (last == AbilityState.Running)
        {
            manager.SetAbilityRecharging();
            Announce(manager, AbilityState.Recharging);
        }
        else
        {
            Announce(manager, AbilityState.ReadyToUse);
        }
    }

    private void Announce(ManagerModel manager, AbilityState state)
    {
        if (_announced.GetValueOrDefault(manager.Id) != state)
        {
            _announced[manager.Id] = state;
            signals.Fire(new ManagerSignals.AbilityStateChanged { Param = manager.Id });
        }
    }

    /// <summary>
    /// The first list counts in every concert state but Pending, the second only while a concert is
    /// active. Either match is enough, and an ability in neither list isn't paused.
    /// </summary>
    private bool IsPaused(string abilityId) =>
        (concerts.CurrentConcertState != ConcertState.Pending && Array.IndexOf(general.AbilityIdsPausedOnStudio, abilityId) >= 0)
        || (concerts.IsConcertActive && Array.IndexOf(general.AbilityIdsPausedOnConcert, abilityId) >= 0);
}
