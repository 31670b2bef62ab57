namespace Korvalith.Game.Data.Progress;

/// <summary>An owned instrument.</summary>
public sealed class InstrumentData : ISaveData
{
    public string? Id { get; set; }
    public int UpgradeNumber { get; set; }
    public Dictionary<int, string>? TapPowerTakesIncomeValues { get; set; }
    public List<LevelBonus> BoughtBonusesData { get; set; } = [];
}

/// <summary>An owned manager.</summary>
public sealed class ManagerData : ISaveData
{
    public string? Id { get; set; }
    public int UpgradeNumber { get; set; }
    public int ExperienceNumber { get; set; }
    public double RemainSeconds { get; set; }
    public long AbilityUseTicks { get; set; }
    public long AbilityRechargeTime { get; set; }
    public long AbilityUsingSeconds { get; set; }
}

/// <summary>A chest held, with the rewards already drawn for it.</summary>
public sealed class ChestData : ISaveData
{
    public string? Id { get; set; }
    public long EndTimeSeconds { get; set; }
    public List<RewardItemData>? RewardItemData { get; set; }
    public int SourceType { get; set; }

    /// <summary>Whether it was opened for an ad and never emptied.</summary>
    public bool IsOwed { get; set; }

    /// <summary>Where further chests of the same kind came from, whose rewards are drawn when their turn comes.</summary>
    public int[]? WaitingSourceTypes { get; set; }
}

/// <summary>A quest on offer.</summary>
public sealed class QuestData : ISaveData
{
    public string? Id { get; set; }
    public string? RewardId { get; set; }
    public double TargetProgress { get; set; }
    public bool IsCompleted { get; set; }
    public bool IsRewardCollected { get; set; }
}

/// <summary>A running contract.</summary>
public sealed class ContractData : ISaveData
{
    public string? Id { get; set; }
    public int RewardsPassed { get; set; }
    public bool[]? ClaimedRewards { get; set; }
    public long StartTime { get; set; }
    public long ProvisionalStart { get; set; }
}

/// <summary>A running temporary effect.</summary>
public sealed class TemporaryEffectData : ISaveData
{
    public string? Id { get; set; }
    public Dictionary<string, float>? Progress { get; set; }
    public long EndEffectTime { get; set; }
    public bool IsExtended { get; set; }
}

/// <summary>An owned avatar item.</summary>
public sealed class AvatarItemData : ISaveData
{
    public string? Id { get; set; }
    public int Level { get; set; }
}

/// <summary>An owned prestige building.</summary>
public sealed class PrestigeItemData : ISaveData
{
    public string? Id { get; set; }
    public int UpgradeNumber { get; set; }
}

/// <summary>An owned prestige generator.</summary>
public sealed class PrestigeCurrencyGeneratorsData : ISaveData
{
    public string? Id { get; set; }
    public int UpgradeNumber { get; set; }
    public long GenerationEndTime { get; set; }
    public int StorageProgress { get; set; }
}

/// <summary>What a slot of the shop offers.</summary>
public sealed class StoreSlotData : ISaveData
{
    public string? Id { get; set; }
    public long RefreshTime { get; set; }
    public string[] Rewards { get; set; } = [];
    public bool Purchased { get; set; }
    public string? GroupId { get; set; }
}

/// <summary>A short-term event taken part in.</summary>
public sealed class STEventData : ISaveData
{
    public string? Id { get; set; }
    public string? EventId { get; set; }
    public string? RewardedRankId { get; set; }
    public long EventStartTime { get; set; }
    public string[]? RewardedMilestoneIds { get; set; }

    /// <summary>Of a contest that another has followed.</summary>
    public double Discs { get; set; }
}

/// <summary>A running offer.</summary>
public sealed class GameOfferData : ISaveData
{
    public string? Id { get; set; }
    public long EndOfferTimeSeconds { get; set; }
    public long EndLifeTimeSeconds { get; set; }
}

/// <summary>A fight and the bet on it.</summary>
public sealed class BoxingGameEventData : ISaveData
{
    public string? Id { get; set; }
    public int BetIndex { get; set; }
    public bool GotPayout { get; set; }
}

/// <summary>A live event that runs, with the tasks whose rewards were collected.</summary>
public abstract class GameEventData : ISaveData
{
    public string? Id { get; set; }
    public string[]? RewardedTaskIds { get; set; }
}

public sealed class EasterData : GameEventData;

public sealed class XMasData : GameEventData;

public sealed class GameEventHalloweenData : GameEventData;

public sealed class GameEventSequenceData : GameEventData;

public sealed class GameEventBonusData : GameEventData;

public sealed class GameEventPatrickData : GameEventData;

/// <summary>How far the player was with a live event. A clock that was wrong for a while ends it before its time.</summary>
public sealed class KnownGameEventData : GameEventData
{
    /// <summary>The table that the event stands in.</summary>
    public string? Kind { get; set; }

    /// <summary>Of the currency that the event is about.</summary>
    public string? Balance { get; set; }
    public ConditionData[] Goals { get; set; } = [];
}

/// <summary>The last pack of a currency that was offered.</summary>
public sealed class LastOfferData
{
    public string? Id { get; set; }
    public int Index { get; set; }
}

/// <summary>A goal being watched; the offset is what had been reached when it was set.</summary>
public sealed class ConditionData
{
    public string? Id { get; set; }
    public GoalTypes GoalType { get; set; }
    public string? OffsetValue { get; set; }
    public string? GoalValue { get; set; }
    public string[]? TargetIds { get; set; }
}

/// <summary>An offer that was started once.</summary>
public sealed class GameOfferState
{
    public string? GroupId { get; set; }
    public string? GameOfferId { get; set; }
    public int ConcertNumber { get; set; }
    public bool Purchased { get; set; }

    public override string ToString() => $"Group: {GroupId}; Offer: {GameOfferId}; Concert: {ConcertNumber}; Purchased: {Purchased}";
}

/// <summary>The analytics ids of a live event.</summary>
public sealed class GameEventAnalyticsData
{
    public string? GameEventId { get; set; }
    public string? StartEventId { get; set; }
    public string? FinishEventId { get; set; }
}
