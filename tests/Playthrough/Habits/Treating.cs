using Korvalith.Engine.Composition;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Purchases;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Slots;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough.Habits;

/// <summary>Spends gold that play gives on cards and chests, and never a cent of real money.</summary>
internal sealed class Treating(Visit visit, Diary diary) : IHabit
{
    private const int WorthTheWalk = 16;

    private readonly SignalBus _signals = visit.Services.Resolve<SignalBus>();
    private readonly StoreService _store = visit.Services.Resolve<StoreService>();
    private readonly CurrencyService _currencies = visit.Services.Resolve<CurrencyService>();
    private readonly RandomItemStoreSlotInventory _slots = visit.Services.Resolve<RandomItemStoreSlotInventory>();
    private readonly IViewController _views = visit.Services.Resolve<IViewController>();

    public bool Act()
    {
        var gold = _currencies.GetCurrency(CurrencyType.Hard).ToDouble();
        if (gold < WorthTheWalk || !_views.AllViewsAreClosed(ViewType.Window))
        {
            return false;
        }

        var choice = _store.StoreItemSettingses.Where(row => row.StoreType is StoreTypes.Chests or StoreTypes.Managers)
            .Where(row => PriceOf(row) <= gold).MaxBy(PriceOf);
        if (choice is null)
        {
            return false;
        }

        var price = PriceOf(choice);
        _signals.Fire(new GameSignals.PurchaseItemRequest { Param = choice.StoreType, Param1 = choice.Id });
        visit.Root.AllInChildren<GamePriceButton>().LastOrDefault(button => button.Node.ActiveInHierarchy)?.Node.Need<Button>().Press();
        diary.Write($"bought {choice.Id} for {price} gold");
        return true;
    }

    private double PriceOf(Game.Data.Settings.StoreItemSettings row) =>
        row.StoreType == StoreTypes.Chests ? row.PurchasePrice
        : _slots.GetModelById(row.ItemId) is { Purchased.CurrentValue: false } slot ? slot.Price : double.PositiveInfinity;
}
