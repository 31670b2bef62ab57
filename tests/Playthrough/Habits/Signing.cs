/*
 * Buys a contract over several calls of Act: one call fetches it from the shop and sets _isPaying,
 * and later calls press the first button of the checkout slip for as long as it is there.
 */
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Store;
using Korvalith.Game.Store.Contracts;

namespace Korvalith.Playthrough.Habits;

/// <summary>Signs the shop's contracts for real money, and again when they have run out.</summary>
internal sealed class Signing(Visit visit, Hands hands, Diary diary) : IHabit
{
    private readonly StoreService _store = visit.Services.Resolve<StoreService>();
    private readonly ContractInventory _contracts = visit.Services.Resolve<ContractInventory>();
    private readonly PrestigeService _prestige = visit.Services.Resolve<PrestigeService>();

    private bool _isPaying;

    public bool Act()
    {
        if (_isPaying && visit.Root.Find("CheckoutSlip") is { } slip)
        {
            Hands.ButtonsOf(slip).FirstOrDefault()?.Press();
            return true;
        }

        // Reached when no slip is found, so a payment whose slip has closed, or never came,
        // doesn't hold up the next contract.
        _isPaying = false;
        // A contract without a model counts as unsigned, and one whose model is renewable may be
        // signed again. Before the first prestige nothing is signed.
        if (!hands.AreFree || _prestige.TotalPrestigeTimes.CurrentValue == 0
            || _store.StoreItemSettingses.FirstOrDefault(row => row.StoreType == StoreTypes.Contract && _contracts.GetModelById(row.ItemId) is null or { IsRenewable: true }) is not { } contract)
        {
            return false;
        }

        if (!hands.Fetch($"the contract {contract.Id}", "Shop", hands.NameOf(contract.Id), "Sign it"))
        {
            return false;
        }

        diary.Write($"signs {contract.ItemId} for {contract.PurchasePrice} {contract.PurchaseCurrencyText}");
        _isPaying = true;
        return true;
    }
}
