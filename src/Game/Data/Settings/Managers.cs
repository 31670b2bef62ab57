namespace Korvalith.Game.Data.Settings;

/// <summary>A manager card; the id names its pictures and texts.</summary>
public sealed class ManagerSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string[] ItemIdForBonusTarget { get; set; } = [];
    public RarityTypes RarityType { get; set; }
    public CurrencyType GenerationCurrencyType { get; set; }

    /// <summary>Seconds.</summary>
    public double GenerationPeriod { get; set; }

    public string[] BonusesIds { get; set; } = [];
    public string AbilityId { get; set; } = "";
    public double BaseIncomeOverPeriod { get; set; }
    public double IncomeModifier { get; set; }
    public double DeltaMaxMin { get; set; }
    public CurrencyType IncomeCurrencyType { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string Motto { get; set; } = "";
}

/// <summary>One kind of bonus with a value for every manager level.</summary>
public sealed class BonusesData : IRegistryData
{
    public string Id { get; set; } = "";
    public UpgradeCategories UpgradeCategory { get; set; }
    public BonusSettings[] Bonuses { get; set; } = [];
}

/// <summary>The step that leads to a level.</summary>
public sealed class ManagerUpgradeSettings
{
    public int Level { get; set; }
    public CurrencyType CurrencyType { get; set; }

    /// <summary>Decimal text.</summary>
    public string Price { get; set; } = "";

    public int CardsAmount { get; set; }
}

/// <summary>The upgrade ladder shared by all managers of a rarity.</summary>
public sealed class RarityUpgradeSettings : IRegistryData
{
    public string Id => RarityType.ToString();
    public RarityTypes RarityType { get; set; }
    public double MaxManagerLevelTalentReward { get; set; }
    public ManagerUpgradeSettings[] ManagerUpgradeData { get; set; } = [];
    public double StartLeaderPoints { get; set; }
    public double EndLeaderPoints { get; set; }
}

/// <summary>A pack of manager cards.</summary>
public sealed class ManagerPackSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public CurrencyType CurrencyType { get; set; }
    public string Price { get; set; } = "";
    public int CardsInPack { get; set; }
    public ProbabilityData CommonProbalility { get; set; } = new();
    public ProbabilityData RareProbalility { get; set; } = new();
    public ProbabilityData EpicProbalility { get; set; } = new();
    public ProbabilityData LegendaryProbalility { get; set; } = new();
}

/// <summary>How many cards of a rarity a pack holds.</summary>
public sealed class ProbabilityData
{
    public int MinAmount { get; set; }
    public int MaxAmount { get; set; }
    public float Weight { get; set; }
}

/// <summary>What a manager can do for a while.</summary>
public sealed class AbilitySettings : IRegistryData
{
    public string Id { get; set; } = "";
    public UpgradeCategories UpgradeCategory { get; set; }
    public double RechargeSeconds { get; set; }
    public double EffectDuration { get; set; }
    public CurrencyType SkipTimeCurrencyType { get; set; }
    public double SkipTimePrice { get; set; }
    public BonusSettings[] Bonuses { get; set; } = [];
}
