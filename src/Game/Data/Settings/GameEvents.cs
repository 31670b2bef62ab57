/*
 * Describes live events as plain records: a base with goal, schedule, tasks and rewards,
 * subclasses for events that need more, and separate rows for tasks, weeks and rewards. Records
 * refer to one another by string id, not by object, so a renamed id has to change on both sides.
 * Strings and arrays start out empty, so a value that was left out reads as "nothing" rather than
 * null.
 */
namespace Korvalith.Game.Data.Settings;

/// <summary>A live event.</summary>
public class GameEventSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public double GoalAmount { get; set; }
    public CurrencyType GoalCurrency { get; set; }
    /// <summary>
    /// For an id without a row, RegistryListBase.GetById returns null, so a reader must expect
    /// gaps.
    /// </summary>
    public string[] TaskIds { get; set; } = [];

    /// <summary>"dd.MM.yyyy HH:mm", UTC.</summary>
    public string StartTime { get; set; } = "";

    public long DurationDays { get; set; }
    public string DataId { get; set; } = "";
    public string[] RewardIds { get; set; } = [];
}

/// <summary>
/// Adds no member, but as a type of its own it can have its own table, since RegistryListBase is
/// typed by its record.
/// </summary>
public sealed class XMasSettings : GameEventSettings;

public sealed class EasterSettings : GameEventSettings;

public sealed class GameEventSequenceSettings : GameEventSettings;

public sealed class GameEventHalloweenSettings : GameEventSettings
{
    public string[] WeekIds { get; set; } = [];
}

public sealed class GameEventBonusSettings : GameEventSettings
{
    public GoalTypes GoalType { get; set; }
}

public sealed class GameEventPatrickSettings : GameEventSettings
{
    public double TreasurePrice { get; set; }
    public CurrencyType TreasureCurrency { get; set; }
}

public sealed class BoxingGameEventSettings : GameEventSettings
{
    /// <summary>"dd.MM.yyyy HH:mm", UTC.</summary>
    public string EndBetsTime { get; set; } = "";

    public int[] AvailableBetAmounts { get; set; } = [];
    public OfflineBetOutcomeSettings[] OfflineBetOutcomeSettings { get; set; } = [];
    public bool IsOfflineEvent { get; set; }
    /// <summary>
    /// An enum left unset reads as its zero member and cannot be told from one set to that member
    /// on purpose.
    /// </summary>
    public EventStatus OfflineEventStatus { get; set; }
    public BetOutcome OfflineResultOutcome { get; set; }
}

/// <summary>
/// Has no id and so cannot be a row of a RegistryListBase; it exists only inside its event's array.
/// </summary>
public sealed class OfflineBetOutcomeSettings
{
    public BetOutcome Outcome { get; set; }
    public double Ratio { get; set; }
}

/// <summary>A task of a live event.</summary>
public sealed class GameEventTasksSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public GoalTypes GoalType { get; set; }
    public double GoalAmount { get; set; }

    /// <summary>Seconds after the start of the event.</summary>
    public long UnlockTimeOffset { get; set; }

    public string[] RewardIds { get; set; } = [];
    public string[] BonusRewardIds { get; set; } = [];
}

/// <summary>A reward of a live event.</summary>
public sealed class GameEventRewardSettings : IRegistryData
{
    /// <summary>
    /// Names this row, and is what the id lists of events refer to; RewardId is a separate value.
    /// </summary>
    public string Id { get; set; } = "";
    public string RewardId { get; set; } = "";
    public RewardTypes RewardType { get; set; }

    /// <summary>Decimal text.</summary>
    public string RewardAmount { get; set; } = "";
}

public sealed class GameEventBonusRewardSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public UpgradeCategories UpgradeCategory { get; set; }
    public BonusSettings Bonus { get; set; } = new();
}

/// <summary>A week of the event, with extra tasks for holders of its pass.</summary>
public sealed class GameEventHalloweenWeekSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string[] TaskIds { get; set; } = [];
    public string[] AdditionalTaskIds { get; set; } = [];
    public string[] RewardIds { get; set; } = [];
    public long UnlockTimeOffset { get; set; }
}
