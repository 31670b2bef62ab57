/*
 * Builds a building's description by filling localized formats with the numbers of its level.
 * GetDescription looks the id up among the bonus items first and then among the currency
 * generators. An item gives one line for each bonus, a generator one text with income, storage and
 * production time. Numbers that the next level changes are followed by what NextLevelText makes of
 * the new value.
 */
using System.Globalization;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Production.Prestige.City;

/// <summary>Writes what a building does on a level, and in green what the next level makes of it.</summary>
public sealed class PrestigeDescription(
    PrestigeItemSettingsRegistry items, PrestigeCurrencyGeneratorsSettingsRegistry generators, ViewConfig viewConfig)
{
    public string GetDescription(LocalizationService texts, string id, int upgradeNumber, bool includeNextLevel)
    {
        var format = texts.GetText($"{id}Description");
        var description = items.GetById(id) is { } item ? DescribeItem(texts, format, item, upgradeNumber, includeNextLevel)
            : generators.GetById(id) is { } generator ? DescribeGenerator(format, generator, upgradeNumber, includeNextLevel)
            : "";
        // An id that neither registry knows ends up here, and so does an item with no bonus to
        // list on this level. The caller gets the empty string after the warning.
        if (description.Length == 0)
        {
            PlatformLog.Warning($"There is no description data for id <{id}>");
        }

        return description;
    }

    private string DescribeItem(LocalizationService texts, string format, PrestigeItemSettings item, int level, bool includeNextLevel)
    {
        var next = item.Bonuses.GetTheLatestUniqueBonuses(level + 1);
        return string.Join('\n', item.Bonuses.GetTheLatestUniqueBonuses(level).Select(bonus =>
        {
            // The same bonus row can be the latest on both levels; the strict comparison keeps it
            // from being announced as its own improvement.
            var better = next.Find(other => other.BonusType == bonus.BonusType && other.BonusLevel > bonus.BonusLevel);
            var line = bonus.BonusType == BonusTypes.IncomeTapMultiplier ? texts.GetText("buildingTapDescription") : format;
            return Fill(line, $"{Write(bonus)}%{(includeNextLevel && better is not null ? NextLevelText.Becomes($"{Write(better)}%") : "")}");
        }));
    }

    private static string DescribeGenerator(string format, PrestigeCurrencyGeneratorsSettings generator, int level, bool includeNextLevel)
    {
        // Rows are matched by exact level. Without a row the number is left blank, and on the last
        // level next is null, so nothing is announced.
        var current = Array.Find(generator.UpgradeData, row => row.Level == level);
        var next = includeNextLevel ? Array.Find(generator.UpgradeData, row => row.Level == level + 1) : null;
        // The format receives income as {0}, storage as {1} and the period in hours as {2}: 5400
        // seconds become 1.5.
        return Fill(
            format,
            Write(current?.Income, next?.Income),
            Write(current?.StorageCapacity, next?.StorageCapacity),
            TimeSpan.FromSeconds(generator.ProductionPeriod).TotalHours);
    }

    /// <summary>A level may raise one of the two alone; the other one stands there as it is.</summary>
    private static string Write(int? value, int? next) => $"{value}{(next is null || next == value ? "" : NextLevelText.Becomes($"{next}"))}";

    private string Write(BonusSettings bonus) => bonus.GetBonusPercent(viewConfig.DisplayBonusDatas).ToShortNumber();

    private static string Fill(string format, params object[] values) => string.Format(CultureInfo.InvariantCulture, format, values);
}
