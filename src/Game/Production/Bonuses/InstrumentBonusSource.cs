using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using R3;

namespace Korvalith.Game.Production.Bonuses;

/// <summary>The milestones whose bonus is aimed at no instrument in particular.</summary>
public sealed class InstrumentBonusSource(SignalBus signals, InstrumentInventory instruments, InstrumentBonusesRegistry table) : IBonusSource
{
    public BonusOrigin Origin => BonusOrigin.Instruments;

    // A new label takes the instruments away and then tells that its concerts begin anew.
    public Observable<Unit> BonusesChanged { get; } = signals.GetStream<InstrumentSignals.BonusUnlocked>().AsUnitObservable()
        .Merge(signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable());

    public IEnumerable<(UpgradeCategories Category, BonusSettings Bonus)> GetBonuses() =>
        from instrument in instruments.Models
        from acquired in instrument.AcquiredBonuses
        let row = table.GetById(acquired.BonusId)
        where row?.TargetIds is { } targets && Array.TrueForAll(targets, string.IsNullOrEmpty)
        select (row.UpgradeCategory, row.Bonus);
}
