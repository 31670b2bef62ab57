using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Data.Settings;

/// <summary>A ladder of steps; an empty id is a gap.</summary>
public sealed class AchievementSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string[] RewardsIds { get; set; } = [];
}

/// <summary>One step of an achievement: its goal and its reward. Cash is paid in thousandths.</summary>
public sealed class AchievementRewardSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string Name { get; set; } = "";
    public RewardTypes RewardType { get; set; }
    public string RewardId { get; set; } = "";
    public double RewardValue { get; set; }
    public double GoalValue { get; set; }
    public GoalTypes GoalType { get; set; }

    /// <summary>In the thousandths in which cash and hype are counted.</summary>
    public double MultipliedGoalValue =>
        GoalType is GoalTypes.EarnCash or GoalTypes.SpendCash or GoalTypes.HypePerSec ? GoalValue * Const.CurrencyMultiplier : GoalValue;
}

/// <summary>A day of the reward calendar.</summary>
public sealed class DailyRewardSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public RewardTypes RewardType { get; set; }
    public string Label { get; set; } = "";
    public string ItemId { get; set; } = "";

    /// <summary>For Cash a factor of the last song's income.</summary>
    public double Income { get; set; }
}

/// <summary>Who is welcomed back, and the gift of each day.</summary>
public sealed class WelcomeBackSettings
{
    public double OfflineSecondsForStartUp { get; set; }
    public double IAPsMadeForStartUp { get; set; }
    public int ConcertsPassed { get; set; }
    public string[] GiftChestIds { get; set; } = [];
}
