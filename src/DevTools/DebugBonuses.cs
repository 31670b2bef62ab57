/*
 * Groups bonuses that share both type and value, words each group by its type, and joins the
 * groups with commas; the number in brackets is the size of the group.
 */
using System.Globalization;

namespace Korvalith.DevTools;

/// <summary>Says which bonuses work, equal ones counted.</summary>
public static class DebugBonuses
{
    public static string Describe(IEnumerable<BonusSettings> bonuses) => string.Join(
        ", ",
        bonuses.GroupBy(bonus => (bonus.BonusType, bonus.BonusValue)).Select(group => Describe(group.Key.BonusType, group.Key.BonusValue, group.Count())));

    /// <summary>
    /// Three income bonuses of 0.1 read "Income +10 % (3)", while automatic collection shows
    /// neither value nor count.
    /// </summary>
    private static string Describe(BonusTypes type, double value, int count) => type switch
    {
        BonusTypes.AutomateCollection => "Autocollect",
        BonusTypes.UpgradeCostDecrease => Say($"Upgrade -{value:P0} ({count})"),
        BonusTypes.HarvestTimeDecrease => Say($"Harvest -{value:P0} ({count})"),
        BonusTypes.IncomeMultiplier => Say($"Income +{value:P0} ({count})"),
        _ => Say($"{type} {value} ({count})"),
    };

    private static string Say(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
