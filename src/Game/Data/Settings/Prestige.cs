/*
 * Carries the balance values for prestige buildings and timed bonuses. Buildings that grant
 * bonuses share one upgrade price list, held with the general settings, while a building that
 * produces currency brings price, income and capacity in its own level entries. The classes only
 * hold values and check none of them, so code that reads them has to cope with empty arrays and
 * zeroes.
 */
namespace Korvalith.Game.Data.Settings;

/// <summary>Prices and map order of the prestige buildings.</summary>
public sealed class PrestigeSettings
{
    public CurrencyType PurchasePrestigeItemCurrency { get; set; }
    public CurrencyType UpgradePrestigeItemCurrency { get; set; }
    public string[] PrestigeItemsSequence { get; set; } = [];

    /// <summary>By current level, for all prestige items.</summary>
    public double[] UpgradePrices { get; set; } = [];

    [KeepShipped] public CurrencyType SellPrestigeItemCurrency { get; set; }
    [KeepShipped] public double SellPrestigeItemPrice { get; set; }
    [KeepShipped] public int MultiplierForWatchAds { get; set; }
    [KeepShipped] public float ItemBonusModifier { get; set; }
    [KeepShipped] public float PurchasePriceMultiplier { get; set; }
    [KeepShipped] public float PurchasePriceExponent { get; set; }
    [KeepShipped] public float UpgradePriceMultiplier { get; set; }
    [KeepShipped] public float UpgradePriceExponent { get; set; }
    /// <summary>
    /// Text, unlike the numeric settings around it: a reader has to parse it, and the default empty
    /// text is not a number.
    /// </summary>
    [KeepShipped] public string UnlockPrestigeFansAmount { get; set; } = "";
    [KeepShipped] public float PrestigePointsExponent { get; set; }
}

/// <summary>A prestige building that grants bonuses.</summary>
public sealed class PrestigeItemSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public double PurchasePrice { get; set; }
    public BonusSettings[] Bonuses { get; set; } = [];
    public UpgradeCategories UpgradeCategory { get; set; }
    public double StartLeaderPoints { get; set; }
    public double EndLeaderPoints { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int SerialNumber { get; set; }
}

/// <summary>A prestige building that produces a currency.</summary>
public sealed class PrestigeCurrencyGeneratorsSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public int ProductionPeriod { get; set; }
    public CurrencyType CurrencyType { get; set; }
    /// <summary>
    /// Each entry states its own Level, and nothing here ties that number to the entry's position,
    /// so keep the two in step when inserting or reordering entries.
    /// </summary>
    public PrestigeGeneratorUpgradeData[] UpgradeData { get; set; } = [];
    public double StartLeaderPoints { get; set; }
    public double EndLeaderPoints { get; set; }
}

/// <summary>One level of a generator.</summary>
public sealed class PrestigeGeneratorUpgradeData
{
    public int Level { get; set; }
    public double Price { get; set; }
    /// <summary>
    /// A whole number, unlike Price, so a fractional income can't be expressed here.
    /// </summary>
    public int Income { get; set; }
    public int StorageCapacity { get; set; }
}

/// <summary>A bonus that counts for a number of game seconds.</summary>
public sealed class TemporaryEffectSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public UpgradeCategories UpgradeCategory { get; set; }
    /// <summary>
    /// Starts as a fresh object, so a record whose data names no bonus can be read without a null
    /// check.
    /// </summary>
    public BonusSettings Bonus { get; set; } = new();
    public float Duration { get; set; }
    public float ExtendDuration { get; set; }
    public string Name { get; set; } = "";
    public bool CommonEffect { get; set; }
}
