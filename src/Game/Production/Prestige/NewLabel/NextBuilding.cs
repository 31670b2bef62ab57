using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Production.Prestige.NewLabel;

/// <summary>What the next building costs, and whether a new label would bring enough to build something.</summary>
public sealed class NextBuilding(SignalBus signals, PrestigeService prestige, CurrencyService currencies, PrestigeSettings settings)
{
    /// <summary>Nothing when every building stands.</summary>
    public Currency? Price => prestige.GetVisiblePrestigeBuildingId() is { Length: > 0 } id ? new Currency(prestige.GetPrestigeItemPurchasePrice(id)) : null;

    /// <summary>The cheapest further level of a building that stands; nothing when none can grow.</summary>
    public Currency? LevelPrice => settings.PrestigeItemsSequence.Select(prestige.GetModelById)
        .Where(building => building is { IsUpgradeExist: true })
        .Min(building => (Currency?)building!.UpgradePrice.Amount);

    /// <summary>Whether the points pay for the next building or for a further level of one that stands. Without anything left to build they are as welcome.</summary>
    public bool CanBuildAfterReset
    {
        get
        {
            var points = currencies.GetCurrency(CurrencyType.Prestige) + prestige.KeptPrestigePoints.CurrentValue;
            var (building, level) = (Price, LevelPrice);
            return building <= points || level <= points || (building is null && level is null);
        }
    }

    /// <summary>Emits at once as well.</summary>
    public Observable<Unit> Changed => Observable.Merge(
        prestige.KeptPrestigePoints.AsUnitObservable(),
        currencies.GetCurrencyAsUnitObservable(CurrencyType.Prestige) ?? Observable.Empty<Unit>(),
        prestige.InventoryModelsChanged,
        signals.GetStream<PrestigeSignals.LevelUpdated>().AsUnitObservable());
}
