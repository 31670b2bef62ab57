/*
 * Walks through the managers in one pass and asks for upgrades and abilities by signal, without
 * pressing anything on the screen.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Playthrough.Habits;

/// <summary>Raises the managers and uses their abilities.</summary>
internal sealed class Staffing(IContainer game) : IHabit
{
    private readonly SignalBus _signals = game.Resolve<SignalBus>();
    private readonly ManagerInventory _managers = game.Resolve<ManagerInventory>();
    private readonly ManagerSlotService _slots = game.Resolve<ManagerSlotService>();
    private readonly CurrencyService _currencies = game.Resolve<CurrencyService>();

    public bool Act()
    {
        foreach (var manager in _managers.Models)
        {
            // The purse is asked anew for each manager, right before the request, and a manager
            // without an upgrade price is passed over.
            if (manager is { CanUpgrade: true, UpgradeManagerPrice: { } price } && _currencies.CanPurchaseItem(price))
            {
                _signals.Fire(new ManagerSignals.UpgradeManagerRequest { Param = manager.Id });
            }

            // Not an else: the same manager may be upgraded and use his ability in one pass.
            if (manager is { HasAbility: true, IsRunning: false, IsRecharging: false } && _slots.IsManagerActive(manager.Id))
            {
                _signals.Fire(new ManagerSignals.UseAbilityRequest { Param = manager.Id });
            }
        }

        // False even when requests were fired.
        return false;
    }
}
