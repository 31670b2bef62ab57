using System.Globalization;
using System.Text;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>Writes what a bonus is worth now, and in green what the next level makes of it.</summary>
public sealed class ManagerBonusText(ViewConfig viewConfig, SongService songs)
{
    /// <param name="current">One bonus for each category.</param>
    /// <param name="next">The same on the next level; categories that stay as they are may be missing.</param>
    /// <param name="format">Takes the value.</param>
    public string GetDescription(
        IReadOnlyDictionary<UpgradeCategories, BonusSettings> current, IReadOnlyDictionary<UpgradeCategories, BonusSettings> next, string format)
    {
        var lines = new StringBuilder();
        foreach (var (category, bonus) in current)
        {
            var value = Write(bonus, bonus.BonusType);
            if (next.TryGetValue(category, out var better))
            {
                value += NextLevelText.Becomes(Write(better, bonus.BonusType));
            }

            lines.Append(string.Format(CultureInfo.InvariantCulture, format, value)).Append('\n');
        }

        return lines.ToString().TrimEnd('\n');
    }

    private string Write(BonusSettings bonus, BonusTypes type) => type == BonusTypes.ProduceCashOnTapByLastSongIncome
        ? (songs.LastSongIncome * bonus.BonusValue).ToAbbreviation(CurrencyType.Cash)
        : string.Create(CultureInfo.InvariantCulture, $"{Round(bonus.GetBonusPercent(viewConfig.DisplayBonusDatas))}%");

    // Small shares live by their decimals.
    private static double Round(double percent) => Math.Round(percent, Math.Abs(percent) < 10 ? 1 : 0);
}
