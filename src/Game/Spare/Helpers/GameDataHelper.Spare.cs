/*
 * Computes prices, targets and rewards from numbers that the caller hands in; nothing is stored
 * between calls. Levels and song numbers count from zero in the song formulas, while the
 * instrument's unlock level counts from one. Bonuses go through Product, which folds them into one
 * factor.
 */
using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Data.Formulas;

public static partial class GameDataHelper
{
    /// <summary>
    /// The critical hit raises the income alone; the additional value is added afterwards,
    /// unmultiplied.
    /// </summary>
    public static Currency CalculateTapPowerValue(Currency income, double criticalHitMultiplier, Currency additionalValue) =>
        additionalValue + income * criticalHitMultiplier;

    /// <summary>
    /// Rounds up to a whole factor: 1.5 by 1.5 is 2.25 and gives 3.
    /// </summary>
    public static double CalculateCriticalHitMultiplier(double baseValue, double bonusValue) =>
        Math.Ceiling(baseValue * bonusValue);

    /// <summary>
    /// Amounts of 3, 4 and 5 at concert level 1 give 7. A level past the end sums the whole array,
    /// as Take doesn't throw.
    /// </summary>
    public static int CalculateSongLevel(int concertLevel, int[] songsAmounts) => songsAmounts.Take(concertLevel + 1).Sum();

    public static Currency CalculateSongTargetValue(
        double baseHype,
        double songHypeModifier,
        int songNumber,
        double songHypePower,
        double songHypeMultiplier,
        double songRequiredMult,
        IEnumerable<double>? bonuses)
    {
        double song = songNumber + 1;
        // The exponent moves in whole steps. Song number 4 is the fifth song; with a power of 2
        // and a multiplier of 1, 2.5 becomes 3.
        var exponent = Math.Ceiling(song / songHypePower * songHypeMultiplier);
        var target = song * baseHype * Math.Pow(songHypeModifier, exponent) * songRequiredMult;
        return new Currency(Math.Round(Product(bonuses) * target)) * Const.CurrencyMultiplier;
    }

    /// <summary>
    /// Unlike CalculateSongLevel, the range throws when the level lies past the end of the array.
    /// </summary>
    public static Currency CalculateAlbumTotalTargetValues(int tillLevel, int[] songsAmounts) =>
        songsAmounts[..(tillLevel + 1)].Aggregate(Currency.Zero, (total, songs) => total + songs);

    /// <summary>
    /// Level 1 leaves the purchase price unraised. A modifier of 0.5 at level 3 gives 1.5 squared,
    /// so 100 becomes 225 before the price multiplier.
    /// </summary>
    public static Currency CalculateInstrumentBonusPrice(
        double instrumentPurchasePrice, double nextUpgradePriceModifier, int unlockLevel, double priceMultiplier) =>
        new(Math.Pow(nextUpgradePriceModifier + 1, unlockLevel - 1) * instrumentPurchasePrice * priceMultiplier);

    /// <summary>Each started minute costs a minute's price.</summary>
    public static Currency CalculateAbilityPrice(double pricePerMinute, double remainSeconds) =>
        new(Math.Truncate(remainSeconds / GameConstants.SECONDS_IN_MINUTE + 1) * pricePerMinute);

    public static Currency CalculatePrestigeItemPurchasePrice(double basePrice) => new(basePrice);

    public static Currency CalculatePrestigeCurrency(Currency fansAmount, float exponent, IEnumerable<double>? bonuses) =>
        fansAmount.PowFloor(exponent) * Product(bonuses);

    /// <summary>A daily mission can't be skipped, so that has no price.</summary>
    public static Currency? CalculateDailyMissionSkipPrice() => null;
}
