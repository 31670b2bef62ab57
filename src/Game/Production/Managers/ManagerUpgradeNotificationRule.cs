/*
 * Registers a badge for each owned manager who has a next level, together with the condition for
 * it and the events that can change the answer: the balance, a level, new cards or a move between
 * slots. The condition draws on the model for cards, the wallet for the price and the slot service
 * for a place.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Badges;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>Calls the player to managers at work whose next level is within reach.</summary>
public sealed class ManagerUpgradeNotificationRule(
    IngameNotificationSystem badges, ManagerInventory managers, CurrencyService currencies, ManagerSlotService slots, SignalBus signals)
    : BaseNotificationRule(badges, signals, IngameNotificationType.ManagerCanUpgrade)
{
    private readonly SignalBus _signals = signals;

    protected override Observable<Unit> Replaced => managers.InventoryChanged;

    protected override void RegisterIngameNotifications()
    {
        foreach (var manager in managers.Models)
        {
            // The price is null at the top of the ladder, so a manager with nothing left to learn
            // gets no badge.
            if (manager.UpgradeManagerPrice is { } price)
            {
                // A currency without a stream is replaced by an empty one, which leaves the other
                // triggers working.
                Register(
                    manager.Id,
                    immortal: true,
                    () => IsWithinReach(manager),
                    currencies.GetCurrencyAsUnitObservable(price.Currency) ?? Observable.Empty<Unit>(),
                    _signals.GetStream<ManagerSignals.LevelUpgraded>().AsUnitObservable(),
                    _signals.GetStream<ManagerSignals.ExpirienceChanged>().AsUnitObservable(),
                    slots.StudioSlotsChanged);
            }
        }
    }

    /// <summary>
    /// With 7 of 10 cards CanUpgrade is false, and the wallet isn't asked.
    /// </summary>
    private bool IsWithinReach(ManagerModel manager) =>
        manager is { CanUpgrade: true, UpgradeManagerPrice: { } price } && currencies.CanPurchaseItem(price) && slots.IsManagerActive(manager.Id);
}
