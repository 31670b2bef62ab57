/*
 * On each SecondPassed call, refreshes the slots of both inventories whose remaining time has run
 * out, but only once the game-on signal has come.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;

namespace Korvalith.Game.Store.Slots;

/// <summary>Lets the shop's slots draw anew when their time is up.</summary>
public sealed class ProcessOffersTimeRule(SignalBus signals, RandomItemStoreSlotInventory itemSlots, RandomGroupStoreSlotInventory groupSlots)
    : BaseGameSecondTickRule
{
    private bool _isGameOn;

    public override void Initialize() => signals.Subscribe<GameSignals.GameOnSignal>(() => _isGameOn = true);

    public override void SecondPassed()
    {
        if (!_isGameOn)
        {
            return;
        }

        foreach (var slot in itemSlots)
        {
            RefreshIfDue(slot);
        }

        foreach (var slot in groupSlots)
        {
            RefreshIfDue(slot);
        }
    }

    private static void RefreshIfDue(AbstractStoreSlotModel slot)
    {
        // Zero is the ordinary end of the time; below zero comes from MakeDue, which turns a
        // remaining 50 into -51 and even 0 into -1.
        if (slot.RemainSecondsToRefreshing.CurrentValue <= 0)
        {
            slot.Refresh();
        }
    }
}
