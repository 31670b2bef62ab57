/*
 * Recalculates tap power for all owned instruments when a level, a purchase or a bonus changes.
 * Each result is the sum of two parts: the instrument's own tap power with its multipliers, and a
 * share of its income per second. Signals mostly just mark the work as due, so that several
 * changes can share one Update.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using R3;

namespace Korvalith.Game.Production.Instruments;

/// <summary>Works out anew what each instrument adds to a tap at a concert.</summary>
public sealed class UpdateInstrumentTapPowerRule(
    SignalBus signals,
    InstrumentInventory instruments,
    CommonBonusesService commonBonuses,
    IndividualBonusesService individualBonuses,
    AccumulatingBonusesService accumulatingBonuses)
    : BaseUpdateRule
{
    public override void Initialize()
    {
        signals.Subscribe<InstrumentSignals.LevelUpgraded>(MarkDue);
        signals.Subscribe<InstrumentSignals.InstrumentPurchased>(MarkDue);
        // Entering the game calculates at once instead of marking, so tap power is there from the
        // start.
        signals.Subscribe<GameSignals.GameOnSignal>(UpdateNow);
        Observable.Merge(commonBonuses.BonusesUpdated, individualBonuses.StudioBonusesUpdated, individualBonuses.InstrumentBonusesUpdated)
            .Subscribe(_ => MarkDue());
    }

    protected override void Update()
    {
        // Fetched once before the loop, since the common bonuses are the same for every
        // instrument.
        var common = commonBonuses.GetBonuses(UpgradeCategories.Instruments);
        foreach (var instrument in instruments)
        {
            instrument.SetTapPower(BasePower(instrument, common) + ShareOfIncome(instrument, common));
        }
    }

    private Currency BasePower(InstrumentModel instrument, IReadOnlyList<BonusSettings> common) =>
        GameDataHelper.CalculateInstrumentTapPower(instrument.Settings.TapPower, [
            .. common.FilterBonuses(BonusTypes.IncomeTapMultiplier),
            accumulatingBonuses.GetIndividualBonusValueFromInstruments(instrument.Id, UpgradeCategories.Instruments, BonusTypes.IncomeTapMultiplier),
            .. individualBonuses.GetStudioBonuses(instrument.Id, UpgradeCategories.Instruments).FilterBonuses(BonusTypes.IncomeTapMultiplier)]);

    /// <summary>
    /// Uses the income last stored on the model and doesn't work it out again, so it relies on
    /// UpdateInstrumentIncomeRule having set it.
    /// </summary>
    private Currency ShareOfIncome(InstrumentModel instrument, IReadOnlyList<BonusSettings> common)
    {
        // Bonuses of this instrument and common ones go into a single list and are multiplied
        // together.
        var shares = individualBonuses.GetInstrumentBonuses(instrument.Id, UpgradeCategories.Instruments).Concat(common)
            .FilterBonuses(BonusTypes.IncomeTapMultiplierOfHype);
        // The default of 0 matters: without such a bonus the share is nothing, where a neutral
        // factor of 1 would add income to every tap.
        return GameDataHelper.CalculateInstrumentIncomePercent(instrument.IncomePerSecond, MathHelper.Multiply(shares, defaultValue: 0));
    }
}
