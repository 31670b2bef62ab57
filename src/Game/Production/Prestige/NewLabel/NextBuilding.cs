using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Production.Prestige.NewLabel;

/// <summary>What the next building costs, and whether a new label would bring enough to build something.</summary>
public sealed class NextBuilding(PrestigeService prestige, CurrencyService currencies, PrestigeSettings settings)
{
    /// <summary>Nothing when the city is complete.</summary>
    public Currency? Price => prestige.GetVisiblePrestigeBuildingId() is { Length: > 0 } id ? new Currency(prestige.GetPrestigeItemPurchasePrice(id)) : null;

    /// <summary>Whether the points pay for the next building or for a further level of one that stands. Without anything left to build they are as welcome.</summary>
    public bool CanBuildAfterReset
    {
        get
        {
            var points = currencies.GetCurrency(CurrencyType.Prestige) + prestige.KeptPrestigePoints.CurrentValue;
            return !(Price > points) || settings.PrestigeItemsSequence.Select(prestige.GetModelById)
                .Any(building => building is { IsUpgradeExist: true } && building.UpgradePrice.Amount <= points);
        }
    }

    /// <summary>Emits at once as well.</summary>
    public Observable<Unit> Changed => Observable.Merge(
        prestige.KeptPrestigePoints.AsUnitObservable(),
        currencies.GetCurrencyAsUnitObservable(CurrencyType.Prestige) ?? Observable.Empty<Unit>(),
        prestige.InventoryModelsChanged);
}
