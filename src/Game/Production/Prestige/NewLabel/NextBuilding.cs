using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Production.Prestige.NewLabel;

/// <summary>What the next building costs, and whether a new label would bring enough for it.</summary>
public sealed class NextBuilding(PrestigeService prestige, CurrencyService currencies)
{
    /// <summary>Nothing when the city is complete.</summary>
    public Currency? Price => prestige.GetVisiblePrestigeBuildingId() is { Length: > 0 } id ? new Currency(prestige.GetPrestigeItemPurchasePrice(id)) : null;

    public bool IsAffordableAfterReset => !(Price > currencies.GetCurrency(CurrencyType.Prestige) + prestige.KeptPrestigePoints.CurrentValue);

    /// <summary>Emits at once as well.</summary>
    public Observable<Unit> Changed => Observable.Merge(
        prestige.KeptPrestigePoints.AsUnitObservable(),
        currencies.GetCurrencyAsUnitObservable(CurrencyType.Prestige) ?? Observable.Empty<Unit>(),
        prestige.InventoryModelsChanged);
}
