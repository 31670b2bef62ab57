/*
 * Sells currency packs for real money and pays them out. A request signal reaches Serve, which
 * checks the pack and starts a store purchase whose action calls Grant. TryDeliver comes to Grant
 * by another way, from a payload id and without the checks in Serve. Grant credits the wallet,
 * requests a save and replaces the offering windows with the one shown after a purchase.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Products;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Offers;

/// <summary>Sells the pack that was offered to a player who ran short.</summary>
public sealed class PurchaseCurrencyOfferRule(
    SignalBus signals,
    IAPSettingsRegistry products,
    StoreService store,
    CurrencyService currencies,
    CurrencyOfferService offers,
    CurrencyOfferSettingsRegistry packs,
    IViewController views,
    ITicketSeason ticketSeason)
    : IGameRule, IInitializable, IProductDelivery
{
    public void Initialize() => signals.Subscribe<CurrencyOfferSignals.PurchaseRequest>(request => Serve(request.Id));

    /// <summary>
    /// Returning false means that the id belongs to no pack here and nothing was granted.
    /// </summary>
    public bool TryDeliver(string payloadId)
    {
        if (packs.GetById(payloadId) is not { } pack)
        {
            return false;
        }

        Grant(pack);
        return true;
    }

    private void Serve(string? packId)
    {
        // The order matters: tickets out of season are turned down before the store is opened, and
        // logged as a normal event, while missing settings or a missing product are errors.
        if (offers.GetCurrencyOfferSettings(packId) is not { } pack)
        {
            new Log().CurrencyOffer(packId).Custom("settings wasn't found").PrintError(assert: true);
        }
        else if (HasNoUse(pack))
        {
            new Log().CurrencyOffer(packId).Custom("its event is over").PrintLog();
        }
        else if (products.FindByPayload(pack.Id) is not { } product)
        {
            new Log().CurrencyOffer(packId).Custom("IAP settings wasn't found").PrintError(assert: true);
        }
        else
        {
            // The action keeps the pack as it was on request, but the goods are chosen only in
            // Grant, so a season that closes during the payment still changes what is paid out.
            store.StartPurchase(new StoreService.StoreItemData
            {
                ItemId = product.SKU,
                Price = new PricePair(CurrencyType.Real, new Currency(pack.PurchasePrice)),
                PayloadAction = () => Grant(pack),
            });
        }
    }

    private bool HasNoUse(CurrencyOfferSettings pack) => pack.GainCurrencyType == CurrencyType.Ticket && !ticketSeason.IsOpen;

    /// <summary>Tickets may come after their event. Whoever paid for them then gets the gold that the same money buys.</summary>
    private CurrencyOfferSettings GoodsOf(CurrencyOfferSettings pack) => !HasNoUse(pack) ? pack
        : packs.GetItems().Where(other => other.GainCurrencyType == CurrencyType.Hard).MinBy(other => Math.Abs(other.PurchasePrice - pack.PurchasePrice)) ?? pack;

    private void Grant(CurrencyOfferSettings pack)
    {
        // With the season closed, a ticket pack at 5 and gold packs at 2 and 6, the one at 6 is
        // granted, being 1 away rather than 3. If there is no gold pack, the tickets are paid out
        // after all.
        var goods = GoodsOf(pack);
        var gain = new Currency(goods.GainVolume);
        currencies.AddWalletCurrency(goods.GainCurrencyType, gain);
        // Reports the pack that was paid for, even if other goods were granted.
        offers.OnPurchaseForLastOfferData(pack.Id);
        // The save is requested after the wallet and the offer data have changed, so that it can
        // include both.
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_DONATE));
        // Either window may have made the offer, so both are hidden. The next one shows the goods
        // granted, not the pack.
        views.HideView<GetMorePopupPresenter>();
        views.HideView<GetMoreCloverPopupPresenter>();
        views.ShowView<AfterPurchaseWindowPresenter, AfterPurchaseWindowPresenter.Data>(new(goods.GainCurrencyType, gain, SourceType.RealShop));
    }
}
