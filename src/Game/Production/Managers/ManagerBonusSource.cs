/*
 * Hands the bonuses of placed managers to the bonus system as pairs of category and bonus, and
 * signals when slots, levels or ability states change that list.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Bonuses;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>The managers at work who care for no instrument in particular.</summary>
public sealed class ManagerBonusSource(SignalBus signals, ManagerSlotService slots) : IBonusSource
{
    public BonusOrigin Origin => BonusOrigin.Managers;

    public Observable<Unit> BonusesChanged { get; } = Observable.Merge(
        slots.StudioSlotsChanged,
        signals.GetStream<ManagerSignals.LevelUpgraded>().AsUnitObservable(),
        signals.GetStream<ManagerSignals.AbilityStateChanged>().AsUnitObservable());

    /// <summary>
    /// TrueForAll also holds for an empty array, so a manager without target ids counts here, while
    /// a single named instrument leaves him out.
    /// </summary>
    public IEnumerable<(UpgradeCategories Category, BonusSettings Bonus)> GetBonuses() =>
        from manager in slots.ActiveManagers
        where Array.TrueForAll(manager.Settings.ItemIdForBonusTarget, string.IsNullOrEmpty)
        from category in manager.ManagerBonusesByCategory
        from bonus in category.Value
        select (category.Key, bonus);
}
