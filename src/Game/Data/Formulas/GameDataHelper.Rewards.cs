using Korvalith.Engine;
using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Data.Formulas;

public static partial class GameDataHelper
{
    /// <summary>Stands in for the last song's income until a song has paid.</summary>
    public static readonly Currency DefaultLastIncome = new(10 * Const.CurrencyMultiplier);

    /// <summary>A random amount around the average of a chest item.</summary>
    public static Currency CaclulateLootboxGain(ChestItemSettings chestItemSettings, IEnumerable<double>? gainBonuses)
    {
        var average = chestItemSettings.AverageValue;
        var spread = MathF.Round(average * chestItemSettings.ScatterWeigth / 100);
        var low = average - spread < 1 ? 1 : Math.Min(average - spread, average);
        return new Currency(Product(gainBonuses) * SharedRandom.Range(low, average + spread));
    }

    /// <summary>A random amount around an income, as far off as the chest item scatters.</summary>
    public static Currency CaclulateLootboxCashGain(
        ChestItemSettings chestItemSettings, Currency customGain, double gainModifier, IEnumerable<double>? gainBonuses)
    {
        var spread = customGain * (chestItemSettings.ScatterWeigth / 100f);
        var low = customGain - spread;
        if (low < 0)
        {
            low = Currency.One;
        }

        var offset = (customGain + spread - low) / 2 * SharedRandom.Range(0f, 1f);
        if (SharedRandom.Range(0, 2) != 1)
        {
            offset = -offset;
        }
        return (customGain + offset) * Product(gainBonuses) * gainModifier;
    }

    public static Currency CaclulateLootboxGainByRatio(
        double avarageValue, int concertLevel, int maxConcertLevel, float ratio, IEnumerable<double>? gainBonuses) =>
        new(Product(gainBonuses) * (Math.Min(concertLevel, maxConcertLevel) * ratio + avarageValue));

    public static Currency CalculateLootboxIncomeMultiplier(Currency income, IEnumerable<double>? bonuses) =>
        income * Product(bonuses);

    public static Currency CalculateCurrencyDailyRewardGain(Currency lastSongIncome, double multiplier) =>
        OrDefaultIncome(lastSongIncome) * multiplier;

    public static Currency CalculateCashByConcert(Currency lastSongIncomeCompleteConcert, double multiplier) =>
        OrDefaultIncome(lastSongIncomeCompleteConcert) * multiplier;

    public static Currency CalculateCashReward(
        Currency lastSongIncomeCompleteConcert, double multiplier, IEnumerable<double>? bonuses) =>
        lastSongIncomeCompleteConcert * multiplier * Product(bonuses);

    public static Currency CalculateCurrencyReward(double amount, IEnumerable<double>? bonuses) =>
        new Currency(amount) * Product(bonuses);

    /// <summary>The first purchase of each pack pays double.</summary>
    public static Currency CalculateHardCoinsAmount(double amount, bool isPurchasedOnceById) =>
        new Currency(amount) * (isPurchasedOnceById ? 1 : 2);

    public static Currency CalculateTotalContractReward(ContractSettings contractSettings) =>
        new(contractSettings.InitialReward + contractSettings.RewardValue * contractSettings.RewardTimesTotal);

    /// <summary>Spreads the income evenly over the time away; each tier pays its own part, and nothing is paid past the last.</summary>
    public static Currency CalculateOfflineCashByTime(
        Currency income, double offlineSeconds, OfflineSettings[]? offlineSettings)
    {
        var rate = income.Div(offlineSeconds);
        var total = Currency.Zero;
        var tierStart = 0;
        foreach (var tier in offlineSettings ?? [])
        {
            if (offlineSeconds <= 0)
            {
                break;
            }

            var tierEnd = Const.SecondsInHour * tier.OfflineHours;
            var seconds = Math.Min(offlineSeconds, tierEnd - tierStart);
            total += rate * seconds * tier.Divider;
            offlineSeconds -= seconds;
            tierStart = tierEnd;
        }
        return total;
    }

    public static Currency CalculateDispersionBasedRandom(float totalCashAmount, float settingsGiftDispersionValue) =>
        new(SharedRandom.Range(
            (1 - settingsGiftDispersionValue) * totalCashAmount, (settingsGiftDispersionValue + 1) * totalCashAmount));

    /// <summary>The bulb over a sector of the wheel of fortune: 2 where it is lit green, else 0 and 1 in turn.</summary>
    public static int CalculateTypeMediaReward(int sector, int[] greenBulb) =>
        greenBulb.Contains(3 * sector + 1) ? 2 : sector % 2;

    private static Currency OrDefaultIncome(Currency income) => income.IsZero() ? DefaultLastIncome : income;
}
