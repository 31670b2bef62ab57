/*
 * Turns a request for a game offer into a payment and, once paid, into the offer's chest. A
 * request signal leads to Serve, which picks the way of paying by the offer's currency: an ad, or
 * the store service for money and game currencies. Both ways end in OnPurchaseSuccess, as does
 * TryDeliver, which DeliverPurchasesRule reaches for purchases that nobody waited for. So the
 * chest, the purchased mark and the save request come from one place.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Products;

namespace Korvalith.Game.Store.Offers;

/// <summary>Sells the chest of an offer for money, for one of the game's currencies or for an ad.</summary>
public sealed class PurchaseGameOfferRule(
    SignalBus signals, IAPSettingsRegistry products, StoreService store, GameOfferService service, GameOfferSettingsRegistry offers)
    : IGameRule, IInitializable, IProductDelivery
{
    public void Initialize() => signals.Subscribe<GameOfferSignals.PurchaseRequest>(request => Serve(request.Id));

    /// <summary>
    /// False means that the id is no game offer, so the caller can go on to the next delivery.
    /// </summary>
    public bool TryDeliver(string payloadId)
    {
        if (offers.GetById(payloadId) is not { } offer)
        {
            return false;
        }

        OnPurchaseSuccess(offer);
        return true;
    }

    private static void Refuse(string? offerId, string why) => new Log().GameOffer(offerId).Custom(why).PrintError(assert: true);

    private void Serve(string? offerId)
    {
        if (offers.GetById(offerId) is not { } offer)
        {
            Refuse(offerId, "settings wasn't found");
        }
        else if (offer.PriceCurrencyType == CurrencyType.Nope)
        {
            // This currency stands for an ad. Nothing is handed over here: the chest comes only
            // when the receiver of the signal runs the action.
            signals.Fire(new AdsSignals.AdStructParamWithActionRequest { Param = AdType.AdGameOfferVideo, Action = () => OnPurchaseSuccess(offer) });
        }
        else
        {
            PurchaseOffer(offer);
        }
    }

    private void PurchaseOffer(GameOfferSettings offer)
    {
        // Real money is bought by the SKU of the product whose payload is this offer, other
        // currencies by the offer's own id. Only a real-money offer without a product can
        // therefore end in the refusal below.
        var itemId = offer.PriceCurrencyType == CurrencyType.Real ? products.FindByPayload(offer.Id)?.SKU : offer.Id;
        if (itemId is null)
        {
            Refuse(offer.Id, "IAP settings wasn't found");
            return;
        }

        store.StartPurchase(new StoreService.StoreItemData
        {
            ItemId = itemId,
            Price = new PricePair(offer.PriceCurrencyType, new Currency(offer.Price)),
            PayloadAction = () => OnPurchaseSuccess(offer),
        });
    }

    private void OnPurchaseSuccess(GameOfferSettings offer)
    {
        signals.Fire(new ChestSignals.GenerateChestRequest { Param = offer.ChestId, SourceType = SourceType.GameOffer });
        if (offer.PriceCurrencyType == CurrencyType.Real)
        {
            signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_DONATE));
        }

        service.SetOfferPurchased(offer.Id);
        signals.Fire(new GameOfferSignals.Purchased { Param = offer.Id });
        // Asked for last, after the chest was requested and the offer marked as purchased.
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }
}
