using System.Globalization;
using R3;

namespace Korvalith.Game.Data.Utils;

/// <summary>Shared operations on bonuses, ids, enumerations, texts and weighted draws.</summary>
public static partial class GameExtensions
{
    private const double LargestPlainNumber = 9999;

    public static double SumBonuses(this IEnumerable<BonusSettings>? bonuses, double defaultValue) =>
        (bonuses ?? []).Aggregate(defaultValue, (sum, bonus) => sum + bonus.BonusValue);

    public static List<double> FilterBonuses(this IEnumerable<BonusSettings>? bonuses, BonusTypes bonusType) =>
        FilterBonuses(bonuses.FilterBonusesByType(bonusType));

    public static List<double> FilterBonuses(this IEnumerable<BonusSettings>? bonuses) =>
        [.. (bonuses ?? []).Select(bonus => bonus.BonusValue)];

    public static List<BonusSettings> FilterBonusesByType(
        this IEnumerable<BonusSettings>? bonuses, params BonusTypes[] bonusTypes) =>
        [.. (bonuses ?? []).Where(bonus => bonusTypes.Contains(bonus.BonusType))];

    public static List<BonusSettings> RemoveBonusesByType(this IEnumerable<BonusSettings>? bonuses, BonusTypes bonusType) =>
        [.. (bonuses ?? []).Where(bonus => bonus.BonusType != bonusType)];

    /// <summary>The head of a list that is sorted by level.</summary>
    public static List<BonusSettings> FilterBonusesUntillLevel(this IEnumerable<BonusSettings>? bonuses, int level) =>
        [.. (bonuses ?? []).TakeWhile(bonus => bonus.BonusLevel <= level)];

    /// <inheritdoc cref="FilterBonusesUntillLevel(IEnumerable{BonusSettings}, int)"/>
    public static List<LevelBonus> FilterBonusesUntillLevel(this IEnumerable<LevelBonus>? levels, int level) =>
        [.. (levels ?? []).TakeWhile(bonus => bonus.BonusLevel <= level)];

    /// <summary>Of each kind the last bonus that the level has reached, in the order of the list.</summary>
    public static List<BonusSettings> GetTheLatestUniqueBonuses(this IEnumerable<BonusSettings> bonuses, int level) =>
        [.. bonuses.Where(bonus => bonus.BonusLevel <= level).Reverse().DistinctBy(bonus => bonus.BonusType).Reverse()];

    /// <summary>The value for exactly this level; no nearby level stands in.</summary>
    public static double GetBonusValue(
        this IEnumerable<BonusSettings> bonuses, int level, BonusTypes bonusType, double defaultValue) =>
        bonuses.FirstOrDefault(bonus => bonus.BonusLevel == level && bonus.BonusType == bonusType)?.BonusValue ?? defaultValue;

    public static List<int> FilterBonusesLevels(this IEnumerable<LevelBonus> levels) =>
        [.. levels.Select(bonus => bonus.BonusLevel).Distinct().Order()];

    public static int GetMilestonesCount(
        this IEnumerable<BonusSettings> bonuses, IEnumerable<BonusTypes>? exceptList, int tillLevel) =>
        bonuses.Where(bonus => exceptList?.Contains(bonus.BonusType) != true)
            .Select(bonus => bonus.BonusLevel).Distinct().Count(level => level <= tillLevel);

    public static int GetMilestonesCount(this IEnumerable<LevelBonus> levels, IEnumerable<string>? exceptList, int tillLevel) =>
        Milestones(levels, exceptList).Count(level => level <= tillLevel);

    /// <summary>The level of a milestone counted from 0, or -1 past the last.</summary>
    public static int GetLevelOnMilestone(
        this IEnumerable<LevelBonus> levels, IEnumerable<string>? exceptList, int milestoneLevel) =>
        Milestones(levels, exceptList).Skip(milestoneLevel).Append(-1).First();

    /// <summary>The run of matching elements around a point, its end not included.</summary>
    public static Range GetMilestoneRange<T>(this IEnumerable<T> sequence, int pointIndex, Func<T, bool> predicate)
    {
        var items = sequence.ToArray();
        var min = pointIndex;
        while (min > 0 && predicate(items[min - 1]))
        {
            min--;
        }

        var max = pointIndex;
        while (max < items.Length && predicate(items[max]))
        {
            max++;
        }
        return new Range(min, max);
    }

    public static Dictionary<BonusTypes, List<BonusSettings>> ConcatTypes(this IEnumerable<BonusSettings> bonuses) =>
        bonuses.GroupBy(bonus => bonus.BonusType).ToDictionary(type => type.Key, type => type.ToList());

    /// <summary>One bonus for each kind, as strong as all of that kind together.</summary>
    public static List<BonusSettings> ConcatTypesAndMultiplyValues(this IEnumerable<BonusSettings> bonuses) =>
        [.. bonuses.GroupBy(bonus => bonus.BonusType, bonus => bonus.BonusValue)
            .Select(type => new BonusSettings { BonusType = type.Key, BonusValue = MathHelper.Multiply(type, 1) })];

    /// <summary>The number that players read for a bonus.</summary>
    public static double GetBonusPercent(this BonusSettings bonus, IEnumerable<DisplayBonusData> displayBonusDatas)
    {
        var display = displayBonusDatas.FirstOrDefault(row => row.BonusType == bonus.BonusType)?.DisplayType;
        if (display == DisplayBonusType.NoFormatting)
        {
            return bonus.BonusValue;
        }

        var value = display switch
        {
            DisplayBonusType.OneHundredOffset when bonus.BonusValue > 1 => bonus.BonusValue - 1,
            DisplayBonusType.RevertValueThatLessOne when bonus.BonusValue < 1 => 1 - bonus.BonusValue,
            _ => bonus.BonusValue,
        };
        return MathHelper.RoundToTenth(value * 100);
    }

    /// <summary>Joins the lists of equal keys into new ones.</summary>
    public static Dictionary<TKey, List<TItem>> Combine<TKey, TItem>(params IEnumerable<Dictionary<TKey, List<TItem>>> dictionaries)
        where TKey : notnull
    {
        var combined = new Dictionary<TKey, List<TItem>>();
        foreach (var (key, items) in dictionaries.SelectMany(dictionary => dictionary))
        {
            if (combined.TryGetValue(key, out var list))
            {
                list.AddRange(items);
            }
            else
            {
                combined.Add(key, [.. items]);
            }
        }
        return combined;
    }

    private static IEnumerable<int> Milestones(IEnumerable<LevelBonus> levels, IEnumerable<string>? exceptIds) =>
        levels.Where(bonus => exceptIds?.Contains(bonus.BonusId) != true).Select(bonus => bonus.BonusLevel).Distinct();

    /// <summary>
    /// Follows the bonuses of a category, and those of all cash sources where the category is one. After each change it holds the last list that counts.
    /// </summary>
    public static ReadOnlyReactiveProperty<List<T>> GetBonusesByCategory<T>(
        this Observable<Dictionary<UpgradeCategories, List<T>>> bonuses, UpgradeCategories category, GeneralSettings generalSettings)
    {
        return bonuses.SelectMany(update => update.Where(entry => Counts(entry.Key)).Select(entry => entry.Value).ToObservable())
            .ToReadOnlyReactiveProperty([]);

        bool Counts(UpgradeCategories key) => key == category
            || (key == UpgradeCategories.AllCashSources && generalSettings.CashSourcesUpgradeCategories.Contains(category));
    }

    /// <summary>The strength of a bonus, of which the largest have more digits than a row has room. Neighbouring levels can be told apart.</summary>
    public static string ToShortNumber(this double strength) => strength > LargestPlainNumber
        ? new Currency(strength).ToAbbreviation(CurrencyType.Nope)
        : strength.ToString(CultureInfo.InvariantCulture);
}
