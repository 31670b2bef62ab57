using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Data.Settings;

/// <summary>A kind of quest. Ids hold no underscore.</summary>
public sealed class QuestSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public GoalTypes GoalType { get; set; }
    public double GoalAmount { get; set; }

    /// <summary>In the thousandths in which the wallet counts cash.</summary>
    public double MultipliedGoalAmount => GoalType is GoalTypes.EarnCash or GoalTypes.SpendCash ? GoalAmount * Const.CurrencyMultiplier : GoalAmount;

    public int Weight { get; set; }
    public string[] TargetIds { get; set; } = [];

    /// <summary>The tutorial scenario to pass first; empty for none.</summary>
    public string UnlocksWithTutorial { get; set; } = "";

    public string ChestId { get; set; } = "";
    public CurrencyRewards[] CurrencyRewards { get; set; } = [];
}

/// <summary>A kind of quest reward.</summary>
public sealed class QuestRewardSettings : IRegistryData
{
    public string Id { get; set; } = "";

    /// <summary>A rarity's name for managers, a currency's name for currencies.</summary>
    public string ItemId { get; set; } = "";

    public RewardTypes RewardType { get; set; }
    public int RewardAmount { get; set; }
    public string UnlocksWithTutorial { get; set; } = "";
    public int Weight { get; set; }
}

/// <summary>What all quests share.</summary>
public sealed class GeneralQuestSettings
{
    public QuestPricesSettings[] QuestPricesSettings { get; set; } = [];
    public QuestMultiplierSettings[] QuestMultiplierSettings { get; set; } = [];
    public int QuestsPerCity { get; set; }
    public int MaxAvailableQuestCities { get; set; }
    public CurrencyType SkipTimeoutsCurrencyType { get; set; }
    public int DailyMissionSkipPrice { get; set; }
    public int DailyMissionGoalAmount { get; set; }
    public int DailyMissionTimeoutSeconds { get; set; }
    public int NewQuestsTimeoutSeconds { get; set; }
    public string DailyMissionChestId { get; set; } = "";
}

/// <summary>Goal and reward factors along a route.</summary>
public sealed class QuestMultiplierSettings
{
    public string RouteId { get; set; } = "";
    public double GoalMultiplier { get; set; }
    public double RewardMultiplier { get; set; }
}

/// <summary>Prices along a route.</summary>
public sealed class QuestPricesSettings
{
    public string RouteId { get; set; } = "";
    public double SkipDailyMissionTimerPrice { get; set; }
    public double SkipNewQuestsTimerPrice { get; set; }
    public double FinishNowPrice { get; set; }
}

/// <summary>The quests of a city.</summary>
public sealed class QuestContainer : IRegistryData
{
    public string Id { get; set; } = "";
    public string[] TargetId { get; set; } = [];
    public int Weight { get; set; }
}

/// <summary>A quest slot.</summary>
public sealed class QuestSlotSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string StorylineContainerId { get; set; } = "";
    public int ManagersAmountToUnlock { get; set; }
    public string PassConcertIdToUnlock { get; set; } = "";
}
