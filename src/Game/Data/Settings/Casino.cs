namespace Korvalith.Game.Data.Settings;

/// <summary>A symbol of the slot machine.</summary>
public sealed class SlotMachineItemsSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public float Chance { get; set; }
}

/// <summary>The reward of a combination: three symbol ids joined by underscores.</summary>
public sealed class SlotMachineRewardSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string[] ItemIds { get; set; } = [];
    public string RewardId { get; set; } = "";
    public RewardTypes RewardType { get; set; }
    public double RewardAmount { get; set; }
}

public sealed class DiceShooterSettings
{
    public double RollPrice { get; set; }
    public CurrencyType RollPriceCurrency { get; set; }
    public DiceShooterMatch[] Matches { get; set; } = [];
    public int[] Multipliers { get; set; } = [];
}

/// <summary>The reward factor for a number of matching dice.</summary>
public sealed class DiceShooterMatch
{
    public int MatchCount { get; set; }
    public float MatchMultiplier { get; set; }
}

public sealed class WheelOfFortuneSettings
{
    public int MinSpinTurns { get; set; }
    public int MaxSpinTurns { get; set; }
    public WheelSectorSettings[] WheelSectors { get; set; } = [];
    public string TutorialEffectId { get; set; } = "";
}

/// <summary>An outcome of the wheel.</summary>
public sealed class WheelSectorSettings
{
    public int Weight { get; set; }
    public string EffectId { get; set; } = "";
}
