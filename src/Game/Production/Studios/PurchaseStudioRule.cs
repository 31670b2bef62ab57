/*
 * Handles requests to buy a studio: it checks them against the registry and StudioService, then
 * gives the store an item whose payload delivers the studio. Delivery records the purchase before
 * it fires StudioUpdated and StudioPurchased, so listeners that ask StudioService get the new
 * state. The save request follows once the shown mark is set.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Store;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Production.Studios;

/// <summary>Sells studios, each once and in their order.</summary>
public sealed class PurchaseStudioRule(SignalBus signals, StudioService studios, StudioSettingsRegistry table, StoreService store) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<StudioSignals.PurchaseStudioRequest>(request => Purchase(request.StudioId));

    private void Purchase(string? studioId)
    {
        if (table.GetById(studioId) is not { } studio || studios.IsStudioPurchased(studioId) || !studios.IsStudioUnlocked(studioId))
        {
            new Log().Custom("[Studio]").Custom(studioId).Custom("isn't for sale").PrintError();
            return;
        }

        // Nothing is delivered here. Deliver runs when the store invokes the payload, and it works
        // from the id alone.
        store.StartPurchase(new StoreService.StoreItemData
        {
            ItemId = $"purchase-studio-{studio.Id}",
            Price = new PricePair(studio.PurchaseCurrencyType, GameDataHelper.CalculateStudioPurchasePrice(studio.PurchasePrice)),
            PayloadAction = () => Deliver(studio.Id),
        });
    }

    private void Deliver(string studioId)
    {
        studios.PurchaseStudio(studioId);
        if (studios.GetStudioNumber(studioId) > 1)
        {
            // HasShown must be read before AddToShown below marks the id, or a first purchase
            // would lose its full version.
            signals.RunEffectStudioPurchased(studioId, isFullVersion: !studios.HasShown(studioId));
        }

        signals.Fire<StudioSignals.StudioUpdated>();
        signals.Fire(new StudioSignals.StudioPurchased { Param = studioId });
        studios.AddToShown(studioId);
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        new Log().Custom("[Studio]").Custom(studioId).Purchase().PrintLog();
    }
}
