/*
 * Adds each placed manager's IncomePerSecond times DeltaTime to the currency buffer on every tick
 * of an active concert. Outside concerts the tick returns before the loop, so nothing accrues
 * here.
 */
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Game.Production.Managers;

/// <summary>The managers at work earn during concerts.</summary>
public sealed class CollectManagerIncomeRule(ManagerSlotService slots, ConcertService concerts, CurrencyService currencies) : BaseGameTickRule
{
    protected override void GameTick()
    {
        if (!concerts.IsConcertActive)
        {
            return;
        }

        foreach (var manager in slots.ActiveManagers)
        {
            currencies.AddBufferCurrency(manager.Settings.IncomeCurrencyType, manager.IncomePerSecond * DeltaTime);
        }
    }
}
