/*
 * Looks up the owned building for an upgrade request, and hands the store its price with Deliver
 * as the callback. Deliver raises the level and then announces it. A building that isn't owned is
 * logged as an error, and one without a further upgrade is passed over silently.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Store;

namespace Korvalith.Game.Production.Prestige;

/// <summary>Sells the next level of a building.</summary>
public sealed class UpgradePrestigeItemRule(SignalBus signals, PrestigeService prestige, StoreService store) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<PrestigeSignals.UpgradePrestigeItemRequest>(request =>
    {
        if (prestige.GetModelById(request.ItemId) is not { } building)
        {
            new Log().Custom($"There is no model with id {request.ItemId}").PrintError();
        }
        else if (building.IsUpgradeExist)
        {
            // Read once, so that the store's price and the one reported in LevelUpdated are the
            // same. After the upgrade, UpgradePrice would no longer speak of the level just
            // bought.
            var price = building.UpgradePrice;
            store.StartPurchase(new StoreService.StoreItemData
            {
                ItemId = $"upgrade-prestige-item-{building.Id}",
                Price = price,
                PayloadAction = () => Deliver(building, price),
            });
        }
    });

    private void Deliver(BasePrestigeModel building, PricePair price)
    {
        // Has to be read before IncreaseUpgrade, or the signal and the log would lose the old
        // level.
        var oldLevel = building.UpgradeNumber;
        building.IncreaseUpgrade();
        signals.Fire(new PrestigeSignals.LevelUpdated { Param = building.Id, OldLevel = oldLevel, NewLevel = building.UpgradeNumber, Price = price });
        new Log().Prestige(building.Id).Upgrade(oldLevel, building.UpgradeNumber).PrintLog();
        signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_BUILDING_UPGRADE));
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }
}
