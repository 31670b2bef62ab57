using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics.Badges;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>Calls the player to managers at work whose next level is within reach.</summary>
public sealed class ManagerUpgradeNotificationRule(
    IngameNotificationSystem badges, ManagerInventory managers, CurrencyService currencies, ManagerSlotService slots, SignalBus signals)
    : IInitializable, IDisposable
{
    private IDisposable? _registration;

    public void Initialize() => _registration = Observable
        .Merge(signals.GetStream<GameSignals.GameOnSignal>().AsUnitObservable(), managers.InventoryChanged)
        .Subscribe(_ => Array.ForEach(managers.Models, Register));

    public void Dispose() => _registration?.Dispose();

    private void Register(ManagerModel manager)
    {
        if (manager.UpgradeManagerPrice is not { } price)
        {
            return;
        }

        var isWithinReach = Observable.Merge(
                currencies.GetCurrencyAsUnitObservable(price.Currency) ?? Observable.Empty<Unit>(),
                signals.GetStream<ManagerSignals.LevelUpgraded>().AsUnitObservable(),
                signals.GetStream<ManagerSignals.ExpirienceChanged>().AsUnitObservable(),
                slots.StudioSlotsChanged)
            .Prepend(Unit.Default)
            .Select(_ => IsWithinReach(manager));
        badges.RegisterIngameNotification(isWithinReach, IngameNotificationType.ManagerCanUpgrade, manager.Id, immortal: true);
    }

    private bool IsWithinReach(ManagerModel manager) =>
        manager is { CanUpgrade: true, UpgradeManagerPrice: { } price } && currencies.CanPurchaseItem(price) && slots.IsManagerActive(manager.Id);
}
