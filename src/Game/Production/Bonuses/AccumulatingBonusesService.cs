/*
 * Counts the bonuses of one type in a category and lets that count, together with the base value
 * and step of a settings row, decide the multiplier. The two public methods differ in whose list
 * they count, that of one instrument or the common one, and meet in GetValue. No result is kept
 * here, so a caller has to ask again after bonuses change.
 */
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Production.Bonuses;

/// <summary>Turns the number of an instrument's bonuses of one kind into one growing multiplier, whatever their own values are.</summary>
public sealed class AccumulatingBonusesService(AccumulatingBonusSettingsRegistry table, CommonBonusesService commonBonuses, IndividualBonusesService individualBonuses)
{
    public double GetIndividualBonusValueFromInstruments(string instrumentId, UpgradeCategories category, BonusTypes bonusType) =>
        GetValue(individualBonuses.GetInstrumentBonuses(instrumentId, category), category, bonusType);

    public double GetCommonBonusValue(UpgradeCategories category, BonusTypes bonusType) =>
        GetValue(commonBonuses.GetBonuses(category), category, bonusType);

    private double GetValue(IEnumerable<BonusSettings> bonuses, UpgradeCategories category, BonusTypes bonusType)
    {
        // The row's id is both enum names joined without a separator: Concert and
        // IncomeCashMultiplier look up "ConcertIncomeCashMultiplier".
        if (table.GetById($"{category}{bonusType}") is not { } settings)
        {
            // A missing row is logged and answered with 1, which leaves a product as it was.
            new Log().Custom($"There is no settings for {category} and {bonusType}").PrintError();
            return 1;
        }

        var count = bonuses.Count(bonus => bonus.BonusType == bonusType);
        return GameDataHelper.CalculateAccumulatingBonusValue(settings.BaseValue, settings.BonusStep, count);
    }
}
