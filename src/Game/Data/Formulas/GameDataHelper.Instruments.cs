/*
 * Turns balance settings into instrument prices, income and tap power, and into the gain that a
 * milestone brings. The upgrade price and the number of affordable levels both rest on the curve
 * in UpgradePrice, so the closed form and its inverse must change together. GetDeltaBonusValue
 * picks a formula by bonus kind, and GetDeltaBonusValueString repeats that choice to format the
 * result. The methods keep no state, so calls may come in any order.
 */
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Data.Formulas;

/// <summary>
/// The economy's formulas. Settings speak in whole units; the results that are held in thousandths say so by their
/// factor of <see cref="Const.CurrencyMultiplier"/>.
/// </summary>
public static partial class GameDataHelper
{
    public static Currency CalculateInstrumentPurchasePrice(double purchasePrice) =>
        new Currency(purchasePrice) * Const.CurrencyMultiplier;

    /// <summary>The price of the next levels together; each costs the modifier times the one before.</summary>
    public static Currency CalculateInstrumentUpgradePrice(
        double nextUpgradePriceModifier, double purchasePrice, int currentLevel, int upgradesCount) =>
        new Currency(UpgradePrice(nextUpgradePriceModifier, purchasePrice, currentLevel, upgradesCount))
        * Const.CurrencyMultiplier;

    /// <summary>How many levels the cash pays for, 0 included.</summary>
    public static int CalculateInstrumentMaxUpgradeTimes(
        double nextUpgradePriceModifier, double purchasePrice, int currentLevel, Currency totalCashAmount)
    {
        // Cash is held in thousandths but the price curve is in whole units, so both must be on
        // one scale before they are compared.
        var cash = (totalCashAmount / Const.CurrencyMultiplier).ToDouble();
        var nextPrice = UpgradePrice(nextUpgradePriceModifier, purchasePrice, currentLevel, 1);
        // Solves the geometric sum for the number of levels. With modifier 2, a next price of 100
        // and 750 cash, log2(8.5) is about 3.09, so 3 levels: 100 + 200 + 400 = 700.
        return (int)Math.Floor(Math.Log((nextUpgradePriceModifier - 1) * cash / nextPrice + 1, nextUpgradePriceModifier));
    }

    /// <summary>
    /// The product is taken in doubles and loses its fraction only when it becomes a Currency:
    /// level 3 at 2.5 gives 7.5, hence 7 whole units before scaling.
    /// </summary>
    public static Currency CalculateInstrumentIncome(
        double baseIncomeOverPeriod, int instrumentLevel, IEnumerable<double>? bonuses) =>
        new Currency(instrumentLevel * baseIncomeOverPeriod * Product(bonuses)) * Const.CurrencyMultiplier;

    public static Currency CalculateInstrumentTapPower(double instrumentBaseTapPower, IEnumerable<double>? bonuses) =>
        new Currency(instrumentBaseTapPower) * Product(bonuses) * Const.CurrencyMultiplier;

    public static Currency CalculateInstrumentIncomePercent(Currency income, double percent) => income * percent;

    public static Currency CalculateIncomeMilestoneMultiplier(Currency income, IEnumerable<double>? bonuses) =>
        income.MultAndRound(Product(bonuses));

    public static Currency CalculateStudioPurchasePrice(double studioPurchasePrice) =>
        new Currency(studioPurchasePrice) * Const.CurrencyMultiplier;

    /// <summary>Bonuses of one kind add up step by step; a sum of nothing changes nothing.</summary>
    public static double CalculateAccumulatingBonusValue(double baseValue, double bonusStep, int bonusesCount)
    {
        var value = bonusesCount * bonusStep + baseValue;
        // The result is used as a factor, so a sum near zero must become 1 or it would wipe out
        // the income.
        return Math.Abs(value) < GameConstants.THRESHOLD ? 1 : value;
    }

    /// <summary>What an instrument gains by reaching one of its milestones.</summary>
    public static Currency GetDeltaBonusValue(
        InstrumentBonuses instrumentBonus,
        InstrumentSettings instrumentSettings,
        LevelBonus bonus,
        IEnumerable<DisplayBonusData> displayBonusDatas,
        AccumulatingBonusSettings[] accumulatingBonusSettingses) =>
        instrumentBonus.Bonus.BonusType switch
        {
            BonusTypes.IncomeTapMultiplier =>
                Accumulating(accumulatingBonusSettingses, BonusTypes.IncomeTapMultiplier) is { } step
                    ? CalculateInstrumentTapPower(instrumentSettings.TapPower, [step.BonusStep])
                    : Currency.Zero,
            BonusTypes.IncomeMultiplier when instrumentBonus.UpgradeCategory == UpgradeCategories.Instruments =>
                Accumulating(accumulatingBonusSettingses, BonusTypes.IncomeMultiplier) is { } step
                    ? IncomeDelta(instrumentSettings, bonus, step)
                    : Currency.Zero,
            _ => new Currency(instrumentBonus.Bonus.GetBonusPercent(displayBonusDatas)),
        };

    public static string GetDeltaBonusValueString(InstrumentBonuses instrumentBonus, Currency value)
    {
        // Mirrors the first two cases of GetDeltaBonusValue, whose results are scaled amounts;
        // other kinds carry a percent and are printed as plain digits. A new kind that yields an
        // amount has to be added in both places.
        var isAmount = instrumentBonus.Bonus.BonusType == BonusTypes.IncomeTapMultiplier
            || (instrumentBonus.Bonus.BonusType == BonusTypes.IncomeMultiplier
                && instrumentBonus.UpgradeCategory == UpgradeCategories.Instruments);
        return isAmount ? value.ToAbbreviation(CurrencyType.Inspiration) : value.ToString();
    }

    private static Currency IncomeDelta(
        InstrumentSettings instrument, LevelBonus bonus, AccumulatingBonusSettings accumulating)
    {
        // Counts the milestones with the same bonus id up to this level, this one included.
        var count = instrument.LevelBonus.Count(
            other => other.BonusLevel <= bonus.BonusLevel && other.BonusId == bonus.BonusId);
        // Compares the milestone level with the level just below it, so the gain holds the extra
        // level as well as the bonus step. With base income 10, base value 1, step 0.5 and a first
        // milestone at level 10: 150 - 90 = 60 whole units.
        return Income(bonus.BonusLevel, count) - Income(bonus.BonusLevel - 1, count - 1);

        Currency Income(int level, int bonusesCount) => CalculateInstrumentIncome(
            instrument.BaseIncomeOverPeriod,
            level,
            [CalculateAccumulatingBonusValue(accumulating.BaseValue, accumulating.BonusStep, bonusesCount)]);
    }

    /// <summary>
    /// The key is the category name followed directly by the bonus name, as in
    /// InstrumentsIncomeMultiplier. Callers turn a null result into a zero gain.
    /// </summary>
    private static AccumulatingBonusSettings? Accumulating(AccumulatingBonusSettings[] settings, BonusTypes type) =>
        settings.GetSettings(UpgradeCategories.Instruments.ToString() + type);

    /// <summary>
    /// Closed form of a geometric series, so the modifier must not be 1. With modifier 2, price 10,
    /// level 0 and count 3: 2 * 7 / 1 * 10 = 140, which is 20 + 40 + 80.
    /// </summary>
    private static double UpgradePrice(double modifier, double purchasePrice, int level, int count) =>
        Math.Pow(modifier, level + 1) * (Math.Pow(modifier, count) - 1) / (modifier - 1) * purchasePrice;

    private static double Product(IEnumerable<double>? bonuses) => MathHelper.Multiply(bonuses, 1);
}
