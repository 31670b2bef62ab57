/*
 * Writes bonuses as text, with numbers in the invariant culture so that they look alike under
 * every locale. LogBonuses and DebugLogBonuses share Lines for the grouping and Percents for the
 * values, and LogBonusesByUpgrades puts the latter's output under each category.
 * LogInstrumentBonuses instead merges each kind into one bonus first.
 */
using System.Globalization;
using Korvalith.Game.Core.Localization;

namespace Korvalith.Game.Data.Utils;

/// <summary>Lists bonuses for the developers' views and the log.</summary>
public static partial class GameExtensions
{
    public static string LogBonuses(this IEnumerable<BonusSettings> bonuses, LocalizationService localizationService, bool mergedValues, string color) =>
        Lines(bonuses, type => $"{localizationService.GetText(type.Key.ToString())} <color={color}> {Percents(type, mergedValues)} </color> ");

    public static string DebugLogBonuses(this IEnumerable<BonusSettings> bonuses, bool mergedValues) =>
        Lines(bonuses, type => $"{type.Key} {Percents(type, mergedValues)} ");

    /// <summary>
    /// The localized text serves as the format string and receives the merged value as {0}. A comma
    /// and a space follow each entry, the last included.
    /// </summary>
    public static string LogInstrumentBonuses(this IEnumerable<BonusSettings> bonuses, LocalizationService localizationService) =>
        string.Concat(bonuses.ConcatTypesAndMultiplyValues().Select(bonus =>
            string.Format(CultureInfo.InvariantCulture, localizationService.GetText(bonus.BonusType.ToString()), bonus.BonusValue) + ", "));

    public static string LogBonus(this BonusSettings bonus) => string.Create(
        CultureInfo.InvariantCulture, $"{bonus.BonusType.ToString().SplitByWords(true)}: <b>{MathHelper.RoundToTenth(bonus.BonusValue)}</b> \n");

    public static string LogBonusesByUpgrades<TBonuses>(this IEnumerable<KeyValuePair<UpgradeCategories, TBonuses>> dict, string label)
        where TBonuses : IEnumerable<BonusSettings> =>
        $"{label}\n{string.Concat(dict.Select(category => $"[{category.Key}]: {category.Value.DebugLogBonuses(true)}\n"))}";

    /// <summary>
    /// GroupBy keeps the order in which the kinds first appear, so the lines follow the input.
    /// </summary>
    private static string Lines(IEnumerable<BonusSettings> bonuses, Func<IGrouping<BonusTypes, BonusSettings>, string> line) =>
        string.Join('\n', bonuses.GroupBy(bonus => bonus.BonusType).Select(line));

    /// <summary>
    /// Values are factors: 1.5 and 2 give "300 %" when merged, otherwise "150 % 200 % ".
    /// </summary>
    private static string Percents(IEnumerable<BonusSettings> bonuses, bool merged)
    {
        var values = bonuses.Select(bonus => bonus.BonusValue);
        return merged
            ? string.Create(CultureInfo.InvariantCulture, $"{MathHelper.Multiply(values, 1) * 100} %")
            : string.Concat(values.Select(value => string.Create(CultureInfo.InvariantCulture, $"{value * 100} % ")));
    }
}
