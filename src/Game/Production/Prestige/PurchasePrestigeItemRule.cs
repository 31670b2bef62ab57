/*
 * Answers a purchase request in two steps. The subscription checks the id and hands the store a
 * price and a callback, and Deliver, run as that callback, creates the building and tells the rest
 * of the game. An unknown or missing id is logged as an error, while a building already owned is
 * passed over silently.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Store;

namespace Korvalith.Game.Production.Prestige;

/// <summary>Sells buildings, each once.</summary>
public sealed class PurchasePrestigeItemRule(SignalBus signals, PrestigeService prestige, PrestigeSettings settings, StoreService store)
    : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<PrestigeSignals.PurchasePrestigeItemRequest>(request =>
    {
        if (request.ItemId is not { } id || !prestige.IsPrestigeBuilding(id))
        {
            new Log().Prestige(request.ItemId).Custom("purchase failed because of there are no settings").PrintError();
        }
        else if (!prestige.IsPrestigeBuildingPurchased(id))
        {
            store.StartPurchase(new StoreService.StoreItemData
            {
                ItemId = $"purchase-prestige-item-{id}",
                Price = new PricePair(settings.PurchasePrestigeItemCurrency, new Currency(prestige.GetPrestigeItemPurchasePrice(id))),
                PayloadAction = () => Deliver(id),
            });
        }
    });

    private void Deliver(string id)
    {
        // The model has to exist before ItemPurchased fires, so that listeners can look it up. The
        // save is requested last, when the building is already there.
        prestige.PurchasePrestigeBuilding(id);
        new Log().Prestige(id).Purchase().PrintLog();
        signals.Fire(new PrestigeSignals.ItemPurchased { Param = id });
        signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_BUILDING_BUY));
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }
}
