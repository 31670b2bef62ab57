/*
 * Measures goals about instruments. A condition hands its base a function that works out the whole
 * total from the inventory, the service or the settings table, and a signal that tells when to
 * look again. The signal's content is dropped, so a total comes from the present state and not
 * from adding up events. The ids choose what counts where the measuring function uses them.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Instruments;
using R3;

namespace Korvalith.Game.Progression.Conditions;

/// <summary>
/// TSignal names the main reason to measure again; otherChanges adds more for totals that can move
/// without it.
/// </summary>
public abstract class BaseInstrumentCondition<TSignal>(
    GoalTypes goalType, Func<IReadOnlyCollection<string>, Currency> measure, SignalBus signals, bool countsPast = false, Observable<Unit>? otherChanges = null)
    : AbstractCondition(
        goalType,
        measure,
        signals.GetStream<TSignal>().AsUnitObservable().Merge(otherChanges ?? Observable.Empty<Unit>()),
        countsPast)
    where TSignal : class
{
    /// <summary>
    /// Walks the settings table and not the ids, so an id without a row adds nothing and one given
    /// twice counts once.
    /// </summary>
    protected static Currency SumOver(InstrumentSettingsRegistry table, IReadOnlyCollection<string> ids, Func<string, ulong> count) =>
        table.GetItems().Where(instrument => Counts(ids, instrument.Id))
            .Aggregate(Currency.Zero, (sum, instrument) => sum + new Currency(count(instrument.Id)));

    protected static bool Counts(IReadOnlyCollection<string> ids, string id) => ids.Count == 0 || ids.Contains(id);
}

/// <summary>
/// Takes the highest level and not the sum: levels 3 and 7 give 7. DefaultIfEmpty makes it 0 when
/// no owned instrument matches, where Max would throw. A purchase can raise the maximum too, hence
/// the extra streams.
/// </summary>
public sealed class InstrumentsGetLevelCondition(InstrumentInventory instruments, SignalBus signals)
    : BaseInstrumentCondition<InstrumentSignals.LevelUpgraded>(
        GoalTypes.UpgradeInstrumentsLevels,
        ids => new Currency(instruments.Models.Where(instrument => Counts(ids, instrument.Id)).Select(instrument => instrument.UpgradeNumber).DefaultIfEmpty().Max()),
        signals,
        countsPast: true,
        signals.GetStream<InstrumentSignals.InstrumentPurchased>().AsUnitObservable().Merge(instruments.InventoryChanged));

public sealed class SumInstrumentsLevelsCondition(InstrumentService instruments, InstrumentSettingsRegistry table, SignalBus signals)
    : BaseInstrumentCondition<InstrumentSignals.LevelUpgraded>(
        GoalTypes.UpgradeInstrumentLevelTimes, ids => SumOver(table, ids, instruments.GetInstrumentUpgradeTimes), signals);

public sealed class BuyInstrumentsCondition(InstrumentService instruments, InstrumentSettingsRegistry table, SignalBus signals)
    : BaseInstrumentCondition<InstrumentSignals.InstrumentPurchased>(
        GoalTypes.BuySpecificInstrument, ids => SumOver(table, ids, instruments.GetInstrumentPurchaseTimes), signals);

/// <summary>
/// The ids are those of bonuses here, not of instruments.
/// </summary>
public sealed class BuyInstrumentsBonusesCondition(InstrumentInventory instruments, SignalBus signals)
    : BaseInstrumentCondition<InstrumentSignals.BonusUnlocked>(
        GoalTypes.BuySpecificInstrumentBonus,
        ids => new Currency(instruments.Models.SelectMany(instrument => instrument.AcquiredBonuses).Count(bonus => ids.Contains(bonus.BonusId))),
        signals,
        countsPast: true);

public sealed class BuyAnyInstrumentBonusTimesCondition(InstrumentService instruments, SignalBus signals)
    : BaseInstrumentCondition<InstrumentSignals.BonusUnlocked>(
        GoalTypes.BuyAnyInstrumentBonusTimes, _ => new Currency(instruments.BoughtInstrumentBonusCount), signals);
