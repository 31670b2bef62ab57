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

/// <summary>Signs a contract and pays what it brings at once. Signing again replaces the contract that ran.</summary>
public sealed class PurchaseShopContractRule(
    ShopCounter counter, ContractInventory contracts, TimeService time, CurrencyService currencies, IViewController views)
    : BasePurchaseShopRule(counter)
{
    public override StoreTypes StoreType => StoreTypes.Contract;

    protected override Func<string>? PayloadAction(StoreItemSettings item) => !contracts.ContainsSettings(item.ItemId) ? null : () =>
    {
        contracts.RemoveModel(item.ItemId);
        var contract = contracts.ResolveModelById(item.ItemId)!;
        contract.Initialize(time.RealNowTotalSeconds);
        var (type, old) = (contract.CurrencyType, currencies.GetCurrency(contract.CurrencyType));
        currencies.AddBufferCurrency(type, contract.InitialReward);
        Signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_DONATE));
        Signals.Fire(new AnalyticsSignals.SendEventRequest(
            new ChangedCurrencyEvent(type, old.ToString(), (old + contract.InitialReward).ToString(), nameof(InAppPurchaseEvent))));
        views.ShowView<AfterPurchaseWindowPresenter, AfterPurchaseWindowPresenter.Data>(new(type, contract.InitialReward, SourceType.LocalShop));
        Signals.Fire<SignalsToView.UpdateShopItemsView>();
        Signals.Fire(new ContractSignals.Purchased { Param = item.ItemId });
        return item.ItemId;
    };
}
