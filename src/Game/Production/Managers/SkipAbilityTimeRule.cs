/*
 * Turns a SkipAbilityTimeRequest into a store purchase priced by the ability's settings. The
 * recharge ends only when the store runs the payload action. A missing manager or ability is
 * logged, while one who isn't recharging is passed over silently.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Store;

namespace Korvalith.Game.Production.Managers;

/// <summary>Sells the end of a recharge. It costs the same however long is left.</summary>
public sealed class SkipAbilityTimeRule(SignalBus signals, ManagerInventory managers, StoreService store) : IGameRule, IInitializable
{
    /// <summary>
    /// The ability's id is appended, so managers with the same ability share one store item.
    /// </summary>
    public const string ItemKey = "restore-manager-ability-";

    public void Initialize() => signals.Subscribe<ManagerSignals.SkipAbilityTimeRequest>(request =>
    {
        var manager = managers.GetModelById(request.ManagerId);
        if (manager?.AbilitySettings is not { } ability)
        {
            PlatformLog.Info($"Manager with id {request.ManagerId} {(manager is null ? "was not found" : "haven't ability")}!");
        }
        else if (manager.IsRecharging)
        {
            store.StartPurchase(new StoreService.StoreItemData
            {
                ItemId = ItemKey + ability.Id,
                Price = new PricePair(ability.SkipTimeCurrencyType, new Currency(ability.SkipTimePrice)),
                PayloadAction = () =>
                {
                    // Skips before firing, so that listeners find the new state in the model.
                    manager.SkipAbilityTime();
                    signals.Fire(new ManagerSignals.AbilityStateChanged { Param = manager.Id });
                },
            });
        }
    });
}
