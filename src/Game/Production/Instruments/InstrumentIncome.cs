/*
 * Gathers the multipliers that apply to one instrument and hands them, with its base income and
 * level, to GameDataHelper. Online and Offline both go through Calculate and differ only in the
 * bonus types they choose and in whether the studio's own bonuses count. Nothing is stored here:
 * UpdateInstrumentIncomeRule writes the online result to the model.
 */
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;

namespace Korvalith.Game.Production.Instruments;

/// <summary>What an instrument earns in a second of play, and in one without the player.</summary>
public sealed class InstrumentIncome(
    CommonBonusesService commonBonuses,
    IndividualBonusesService individualBonuses,
    AccumulatingBonusesService accumulatingBonuses,
    IReadOnlyList<IInstrumentStaff> staff)
{
    public Currency Online(InstrumentModel instrument) => Calculate(
        instrument,
        BonusTypes.OnlineIncomeMultiplier,
        BonusTypes.IncomeMultiplier,
        individualBonuses.GetStudioBonuses(instrument.Id, UpgradeCategories.Instruments).FilterBonuses(BonusTypes.IncomeMultiplier));

    /// <summary>
    /// The empty list leaves out the studio's bonuses, and managers at the studio count here only
    /// through IncomeMultiplierAtStudio.
    /// </summary>
    public Currency Offline(InstrumentModel instrument) =>
        Calculate(instrument, BonusTypes.OfflineIncomeMultiplier, BonusTypes.IncomeMultiplierAtStudio, []);

    /// <summary>
    /// commonType is added to the plain IncomeMultiplier among the common bonuses, not used in its
    /// place, while studioStaffType alone decides which of the staff's non-individual bonuses
    /// count.
    /// </summary>
    private Currency Calculate(InstrumentModel instrument, BonusTypes commonType, BonusTypes studioStaffType, List<double> studioBonuses)
    {
        var id = instrument.Id;
        var common = commonBonuses.GetBonuses(UpgradeCategories.Instruments);
        return GameDataHelper.CalculateInstrumentIncome(instrument.Settings.BaseIncomeOverPeriod, instrument.UpgradeNumber, [
            .. common.FilterBonuses(commonType),
            .. common.FilterBonuses(BonusTypes.IncomeMultiplier),
            .. staff.SelectMany(people => people.GetIndividualManagerBonusesForInstrument(id)).FilterBonuses(BonusTypes.IncomeMultiplier),
            accumulatingBonuses.GetIndividualBonusValueFromInstruments(id, UpgradeCategories.Instruments, BonusTypes.IncomeMultiplier),
            .. studioBonuses,
            .. staff.SelectMany(people => people.GetManagerBonusesForInstrument(id)).FilterBonuses(studioStaffType)]);
    }
}
