/*
 * Offers the bonuses of the owned prestige buildings to the bonus system, with a stream that tells
 * when they may have changed.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Bonuses;
using R3;

namespace Korvalith.Game.Production.Prestige;

public sealed class PrestigeBonusSource(SignalBus signals, PrestigeItemInventory items) : IBonusSource
{
    public BonusOrigin Origin => BonusOrigin.PrestigeItems;

    // A reset and a progress from elsewhere change the buildings without a purchase.
    public Observable<Unit> BonusesChanged { get; } = Observable.Merge(
        signals.GetStream<PrestigeSignals.ItemPurchased>().AsUnitObservable(),
        signals.GetStream<PrestigeSignals.LevelUpdated>().AsUnitObservable(),
        items.ModelInitialized.AsUnitObservable(),
        items.ModelRemoved.AsUnitObservable());

    /// <summary>
    /// The query runs when it is enumerated and reads the models as they are then. A building with
    /// two unlocked bonuses yields two pairs of the same category, one without any yields nothing.
    /// </summary>
    public IEnumerable<(UpgradeCategories Category, BonusSettings Bonus)> GetBonuses() =>
        from item in items.Models
        from bonus in item.UnlockedBonuses
        select (item.UpgradeCategory, bonus);
}
