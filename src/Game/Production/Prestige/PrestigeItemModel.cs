/*
 * Holds the level of a bonus building and what follows from it: the unlocked bonuses and the price
 * of the next upgrade.
 */
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Production.Prestige;

/// <summary>A building that grants bonuses, which grow with its level.</summary>
public sealed class PrestigeItemModel(PrestigeItemSettings settings, PrestigeSettings prestige, GeneralSettings general) : BasePrestigeModel(general, prestige)
{
    public override string Id => settings.Id;

    public UpgradeCategories UpgradeCategory => settings.UpgradeCategory;

    /// <summary>
    /// Bonuses at levels 1, 3 and 5 give 5; without any bonus the maximum is 1.
    /// </summary>
    public override int MaxUpgradeLevel { get; } = settings.Bonuses.Select(bonus => bonus.BonusLevel).DefaultIfEmpty(1).Max();

    /// <summary>Of each kind the one of the highest level reached.</summary>
    public IReadOnlyList<BonusSettings> UnlockedBonuses { get; private set; } = [];

    /// <summary>
    /// Level 1 passes 0 to the price calculation.
    /// </summary>
    protected override Currency UpgradeAmount =>
        GameDataHelper.CalculatePrestigeItemUpgradePrice(PrestigeSettings.UpgradePrices, UpgradeNumber - 1);

    public void SetInitialState(int level) => SetLevel(level);

    protected override void SetLevel(int level)
    {
        base.SetLevel(level);
        // Picked anew with each level, so the list stays in step with it.
        UnlockedBonuses = settings.Bonuses.GetTheLatestUniqueBonuses(level);
    }
}
