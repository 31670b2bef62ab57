using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Data.Formulas;

public static partial class GameDataHelper
{
    /// <summary>From the base income at level 1 the curve climbs to the last level, whose distance is <paramref name="deltaMaxMin"/>.</summary>
    public static Currency CalculateManagerIncome(
        double managerBaseIncome,
        double incomeModifier,
        int levelUpgradeTo,
        int maxLevel,
        double deltaMaxMin,
        IEnumerable<double>? bonuses)
    {
        var income = new Currency(managerBaseIncome);
        if (levelUpgradeTo >= 2)
        {
            var steepest = Math.Pow(deltaMaxMin, 1f / (maxLevel - 1));
            var growth = (steepest - incomeModifier) / maxLevel * levelUpgradeTo + incomeModifier;
            income *= Math.Pow(growth, levelUpgradeTo - 1);
        }
        return income * Const.CurrencyMultiplier * Product(bonuses);
    }

    public static Currency CalculateManagerGeneratedIncome(Currency baseValue, IEnumerable<double>? bonuses) =>
        baseValue * Product(bonuses);

    /// <summary>The cards that the next upgrade needs; 0 at the top of the ladder.</summary>
    public static int CalculateManagerMaxExperianceNumber(ManagerUpgradeSettings[] managerUpgradeDatas, int upgradeNumber) =>
        managerUpgradeDatas.Where(upgrade => upgrade.Level > upgradeNumber).MinBy(upgrade => upgrade.Level)?.CardsAmount ?? 0;

    /// <summary>The one value that a list of a single bonus kind holds for exactly this level.</summary>
    public static BonusSettings CalculateManagerBonus(BonusSettings[] bonusSettingses, int level)
    {
        var type = bonusSettingses[0].BonusType;
        return new BonusSettings
        {
            BonusLevel = level,
            BonusType = type,
            BonusValue = bonusSettingses.GetBonusValue(level, type, 1),
        };
    }

    public static Dictionary<UpgradeCategories, List<BonusSettings>> CalculateManagerBonuses(
        IEnumerable<BonusesData> managerBonuses, int level) =>
        managerBonuses
            .GroupBy(data => data.UpgradeCategory, data => CalculateManagerBonus(data.Bonuses, level))
            .ToDictionary(category => category.Key, category => category.ToList());

    public static Dictionary<UpgradeCategories, List<BonusSettings>> CalculateManagerAbilityBonuses(
        AbilitySettings abilitySettings, int level) =>
        new() { [abilitySettings.UpgradeCategory] = [CalculateManagerBonus(abilitySettings.Bonuses, level)] };

    /// <summary>Past the end of the list every upgrade costs the last price.</summary>
    public static Currency CalculatePrestigeItemUpgradePrice(double[]? upgradePrices, int upgradeLevel) =>
        upgradePrices is { Length: > 0 } && upgradeLevel >= 0
            ? new Currency(upgradePrices[Math.Min(upgradeLevel, upgradePrices.Length - 1)])
            : Currency.Zero;
}
