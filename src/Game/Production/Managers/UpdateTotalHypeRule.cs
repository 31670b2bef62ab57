/*
 * Keeps three totals up to date in StudioService: hype from milestones, crit from milestones, and
 * the concert's hype from the managers in the active slots. Changes of instruments, studios,
 * slots, incomes or the concert's state mark the rule due, while the start of the game updates it
 * at once. Update sets all three totals and only then fires TotalHypeChanged.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>Sums up the hype of the managers at work, and what the instruments' milestones add to hype and taps.</summary>
public sealed class UpdateTotalHypeRule(
    SignalBus signals,
    ManagerSlotService slots,
    ManagerInventory managers,
    StudioService studios,
    InstrumentInventory instruments,
    InstrumentBonusesRegistry bonusTable,
    AccumulatingBonusSettingsRegistry accumulatingBonuses,
    ConcertService concerts,
    ViewConfig viewConfig)
    : BaseUpdateRule
{
    public override void Initialize()
    {
        signals.Subscribe<InstrumentSignals.BonusUnlocked>(MarkDue);
        signals.Subscribe<InstrumentSignals.InstrumentPurchased>(MarkDue);
        signals.Subscribe<StudioSignals.StudioUpdated>(MarkDue);
        signals.Subscribe<GameSignals.GameOnSignal>(UpdateNow);
        Observable.Merge(managers.IncomesUpdated, slots.StudioSlotsChanged, concerts.CurrentConcertStateChanged).Subscribe(_ => MarkDue());
    }

    protected override void Update()
    {
        // The lookup runs the query once and gives an empty sequence for a type without gains.
        // Both milestone totals are therefore set on each update, and crit falls back to zero when
        // nothing adds to it.
        var gains = GetMilestoneGains().ToLookup(gain => gain.Type, gain => gain.Value);
        studios.UpdateStudioTotalHype(gains[BonusTypes.IncomeMultiplier].Sum(CurrencyType.Inspiration));
        studios.UpdateStudioTotalCrit(gains[BonusTypes.IncomeTapMultiplier].Aggregate(Currency.Zero, (sum, value) => sum + value));
        studios.UpdateConcertTotalHype(slots.ActiveManagers.Select(HypeOf).Sum(CurrencyType.Inspiration));
        signals.Fire<StudioSignals.TotalHypeChanged>();
    }

    /// <summary>
    /// Generated income counts only while generation is active and yields Inspiration. A manager
    /// with 10 per second who generates 4 more gives 14 then, and 10 if he generates another
    /// currency.
    /// </summary>
    private static Currency HypeOf(ManagerModel manager) =>
        manager is { CanGenerateCurrency: true, GenerationActive: true, Settings.GenerationCurrencyType: CurrencyType.Inspiration }
            ? manager.IncomePerSecond + manager.GeneratedIncomePerSec
            : manager.IncomePerSecond;

    /// <summary>
    /// Instruments count only when their studio is purchased. Tap multipliers are taken whatever
    /// their category, income multipliers only when they are for all managers, and a bonus without
    /// a row in the table drops out.
    /// </summary>
    private IEnumerable<(BonusTypes Type, Currency Value)> GetMilestoneGains() =>
        from instrument in instruments.Models
        where studios.IsStudioPurchased(studios.GetStudioSettingsByInstrument(instrument.Id)?.Id)
        from acquired in instrument.AcquiredBonuses
        let row = bonusTable.GetById(acquired.BonusId)
        where row is { Bonus.BonusType: BonusTypes.IncomeTapMultiplier }
            or { Bonus.BonusType: BonusTypes.IncomeMultiplier, UpgradeCategory: UpgradeCategories.AllManagers }
        select (row.Bonus.BonusType, GameDataHelper.GetDeltaBonusValue(
            row, instrument.Settings, acquired, viewConfig.DisplayBonusDatas, accumulatingBonuses.GetItems()));
}
