/*
 * Answers upgrade requests by handing the store an item whose payload raises the manager's level.
 * The level changes only in Deliver, which the store reaches through PayloadAction. An unknown
 * manager is logged as an error, while one that can't be upgraded or has no price is passed over
 * silently.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Store;

namespace Korvalith.Game.Production.Managers;

/// <summary>Sells a manager's next level to who holds the cards for it.</summary>
public sealed class UpgradeManagerRule(SignalBus signals, ManagerInventory managers, StoreService store) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<ManagerSignals.UpgradeManagerRequest>(request =>
    {
        if (managers.GetModelById(request.ManagerId) is not { } manager)
        {
            new Log().Managers(request.ManagerId).Custom(" no model").PrintError();
        }
        else if (manager is { CanUpgrade: true, UpgradeManagerPrice: { } price })
        {
            store.StartPurchase(new StoreService.StoreItemData
            {
                ItemId = $"upgrade-item-{manager.Id}",
                Price = price,
                PayloadAction = () => Deliver(manager, price),
            });
        }
    });

    private void Deliver(ManagerModel manager, PricePair price)
    {
        // Read before the increase, since the log and the signal tell both levels.
        var oldLevel = manager.UpgradeNumber;
        manager.IncreaseUpgrade();
        new Log().Managers(manager.Id).Upgrade(oldLevel, manager.UpgradeNumber).PrintLog();
        signals.Fire(new ManagerSignals.LevelUpgraded { Param = manager.Id, OldLevel = oldLevel, NewLevel = manager.UpgradeNumber, Price = price });
        // Comes last, so that the level is already raised and announced when the save is asked
        // for.
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }
}
