namespace Korvalith.Game.Data.Settings;

/// <summary>A piece of clothing or jewellery.</summary>
public sealed class AvatarItemSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public AvatarItemType ItemType { get; set; }
    public RarityTypes RarityType { get; set; }
    public CurrencyType BuyCurrencyType { get; set; }
    public double BuyPrice { get; set; }
    public string[] BonusIds { get; set; } = [];
    public double BalancePrice { get; set; }
}

/// <summary>A bonus of avatar items, by rising level.</summary>
public sealed class AvatarItemBonusSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public UpgradeCategories UpgradeCategory { get; set; }
    public BonusSettings[] Bonuses { get; set; } = [];
}

public sealed class AvatarGeneralSettings
{
    /// <summary>Absent: hats and accessories.</summary>
    public AvatarItemType[]? RemovableItemTypes { get; set; }

    public double RespectPriceRatio { get; set; }
}
