namespace Korvalith.Game.Data.Settings;

/// <summary>An instrument and its economy, in displayed units.</summary>
public sealed class InstrumentSettings : IRegistryData
{
    public string Id { get; set; } = "";

    /// <summary>Text key, and the end of the instrument's sound keys.</summary>
    public string Name { get; set; } = "";

    public string Icon { get; set; } = "";

    /// <summary>Income per second and level; below 1 it pays nothing.</summary>
    public double BaseIncomeOverPeriod { get; set; }

    public CurrencyType IncomeCurrencyType { get; set; }
    public double TapCashMod { get; set; }
    public double PurchasePrice { get; set; }
    public CurrencyType PurchasePriceCurrencyType { get; set; }

    /// <summary>Milestones, by rising level.</summary>
    public LevelBonus[] LevelBonus { get; set; } = [];

    public double TapPower { get; set; }
    public CurrencyType MilestoneIncomeCurrencyType { get; set; }

    /// <summary>Stored amounts per milestone; the last value serves all later ones.</summary>
    public double[] MilestoneIncome { get; set; } = [];

    /// <summary>Growth of the upgrade price per level; must be above 1.</summary>
    public double NextUpgradePriceModifier { get; set; }

    public double IncomeModifier { get; set; }
    public double BaseUpgradePrice { get; set; }
    public double NextIncomeModifier { get; set; }
    public CurrencyType UpgradePriceCurrencyType { get; set; }
}

/// <summary>The bonus that an instrument unlocks at a level.</summary>
public sealed class LevelBonus
{
    public int BonusLevel { get; set; }
    public string BonusId { get; set; } = "";
}

/// <summary>A bonus that instrument milestones unlock.</summary>
public sealed class InstrumentBonuses : IRegistryData
{
    public string Id { get; set; } = "";
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public UpgradeCategories UpgradeCategory { get; set; }
    public BonusSettings Bonus { get; set; } = new();

    /// <summary>Empty: the whole category. Absent: nothing.</summary>
    public string[]? TargetIds { get; set; }

    public double PriceMultiplier { get; set; }
    public CurrencyType PurchasePriceCurrencyType { get; set; }
}

/// <summary>Grows with each reached bonus; the id is a category's name followed by a bonus type's.</summary>
public sealed class AccumulatingBonusSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public double BaseValue { get; set; }
    public double BonusStep { get; set; }
}
