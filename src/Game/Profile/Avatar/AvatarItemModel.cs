/*
 * Combines an item's fixed settings with its level and derives from both the bonuses that it
 * grants. Each change of the level ends in UpdateBonuses, which keeps ActiveBonuses in step with
 * it.
 */
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Profile.Avatar;

/// <summary>An owned piece of clothing or jewellery. Its bonuses count while it is worn.</summary>
public sealed class AvatarItemModel : IModel
{
    private readonly AvatarItemSettings _settings;
    private readonly AvatarItemBonusSettingsRegistry _bonuses;

    public AvatarItemModel(AvatarItemSettings settings, AvatarItemBonusSettingsRegistry bonuses)
    {
        (_settings, _bonuses) = (settings, bonuses);
        PurchasePrice = new PricePair(settings.BuyCurrencyType, new Currency(settings.BuyPrice));
        // Needs both fields set above; Level is already 1 from its initializer.
        UpdateBonuses();
    }

    public string Id => _settings.Id;

    public AvatarItemType ItemType => _settings.ItemType;

    public int Level { get; private set; } = 1;

    public PricePair PurchasePrice { get; }

    public IReadOnlyDictionary<UpgradeCategories, List<BonusSettings>> ActiveBonuses { get; private set; } =
        new Dictionary<UpgradeCategories, List<BonusSettings>>();

    public void SetInitialState(int level)
    {
        Level = level;
        UpdateBonuses();
    }

    public void IncreaseAmount() => SetInitialState(Level + 1);

    /// <summary>
    /// Builds a new dictionary, so one fetched earlier keeps the old bonuses. Empty ids and those
    /// for which the registry gives null are dropped. Rows of the same category are merged: two
    /// with one bonus each become one entry with two.
    /// </summary>
    public void UpdateBonuses() => ActiveBonuses = _settings.BonusIds
        .Where(id => !string.IsNullOrEmpty(id))
        .Select(_bonuses.GetById)
        .OfType<AvatarItemBonusSettings>()
        .SelectMany(row => row.Bonuses.FilterBonusesUntillLevel(Level), (row, bonus) => (row.UpgradeCategory, Bonus: bonus))
        .GroupBy(granted => granted.UpgradeCategory, granted => granted.Bonus)
        .ToDictionary(category => category.Key, category => category.ToList());

    public void Dispose()
    {
    }
}
