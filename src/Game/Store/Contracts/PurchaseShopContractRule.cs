/*
 * Delivers a bought contract. PayloadAction returns the delivery as a function: it signs the
 * contract or pays its whole worth, adds the currency, reports the change, opens the window that
 * shows the gain and tells the views.
 */
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Purchases;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Contracts;

/// <summary>Signs a contract and pays what it brings at once. Paid a second time while it runs, it brings all that it is worth.</summary>
public sealed class PurchaseShopContractRule(
    ShopCounter counter, ContractInventory contracts, TimeService time, CurrencyService currencies, IViewController views)
    : BasePurchaseShopRule(counter)
{
    public override StoreTypes StoreType => StoreTypes.Contract;

    protected override bool IsOneOfAKind => true;

    /// <summary>
    /// An item without contract settings gets no delivery. The model is looked up when the function
    /// runs, not when it is made.
    /// </summary>
    protected override Func<string>? PayloadAction(StoreItemSettings item) => !contracts.ContainsSettings(item.ItemId) ? null : () =>
    {
        var settings = contracts.GetSettings(item.ItemId)!;
        // A contract that isn't renewable keeps its start and claims, and the total is paid on
        // top. An unsigned or renewable one is signed.
        var gain = contracts.GetModelById(item.ItemId) is { IsRenewable: false }
            ? GameDataHelper.CalculateTotalContractReward(settings)
            : Sign(item.ItemId);
        // The balance is read before the gain is added, so the event can report both: 200 and a
        // gain of 50 give 200 and 250.
        var (type, old) = (settings.CurrencyType, currencies.GetCurrency(settings.CurrencyType));
        currencies.AddBufferCurrency(type, gain);
        Signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_DONATE));
        Signals.Fire(new AnalyticsSignals.SendEventRequest(
            new ChangedCurrencyEvent(type, old.ToString(), (old + gain).ToString(), nameof(InAppPurchaseEvent))));
        views.ShowView<AfterPurchaseWindowPresenter, AfterPurchaseWindowPresenter.Data>(new(type, gain, SourceType.LocalShop));
        Signals.Fire<SignalsToView.UpdateShopItemsView>();
        // Sent once the model is in place, so the open window finds the new contract.
        Signals.Fire(new ContractSignals.Purchased { Param = item.ItemId });
        return item.ItemId;
    };

    private Currency Sign(string contractId)
    {
        // The old model goes first, so that a renewal starts with a fresh one and no old claims.
        contracts.RemoveModel(contractId);
        var contract = contracts.ResolveModelById(contractId)!;
        contract.Initialize(time.RealNowTotalSeconds);
        // Only the initial reward is paid now; the others have to be claimed period by period.
        return contract.InitialReward;
    }
}
