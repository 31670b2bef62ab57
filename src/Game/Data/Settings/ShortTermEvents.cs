/*
 * Describes timed events as records linked by id: the general settings list challenges in
 * sequence, a challenge lists its milestones, and a milestone lists its rewards. Ranking bands
 * name a reward by place, and the disc source records set what an action in the game yields. The
 * links are plain strings that nothing here verifies, so renaming an Id means changing the lists
 * that name it.
 */
namespace Korvalith.Game.Data.Settings;

public sealed class GeneralSTEventSettings
{
    public int ConcertsPassedPrerequisite { get; set; }
    public long DowntimeSeconds { get; set; }
    public string[] STEventChallengeSequenceIds { get; set; } = [];
}

public sealed class STEventChallengeSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public long DurationSeconds { get; set; }
    public long DowntimeSeconds { get; set; }
    public ChallengeType ChallengeType { get; set; }
    public string[] MilestoneIds { get; set; } = [];
}

public sealed class STEventMilestoneSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public double GoalAmount { get; set; }
    public string[] RewardIds { get; set; } = [];
}

/// <summary>A band of places, both ends included.</summary>
public sealed class STEventRankingSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public int FromRank { get; set; }
    /// <summary>
    /// A band from 4 to 10 covers seven places, so its neighbour starts at 11; equal ends make a
    /// band of one place.
    /// </summary>
    public int ToRank { get; set; }
    public string RewardId { get; set; } = "";
    public int Value { get; set; }
}

public sealed class STEventRewardSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string RewardId { get; set; } = "";
    public RewardTypes RewardType { get; set; }
    public double RewardAmount { get; set; }
}

/// <summary>Discs for each milestone of an instrument.</summary>
public sealed class STEventUpgradeInstrumentsDiscSourceSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public double[] DiscsPerMilestone { get; set; } = [];
}

/// <summary>Discs for each level of a manager, by the level left.</summary>
public sealed class STEventUpgradeManagersDiscSourceSettings : IRegistryData
{
    public string Id { get; set; } = "";
    /// <summary>
    /// Going from level 3 to level 4 takes the entry for level 3, not the one for 4.
    /// </summary>
    public double[] DiscsForLevel { get; set; } = [];
}

/// <summary>Discs for each song before a concert.</summary>
public sealed class STEventRecordSongsDiscSourceSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public double DiscsPerSong { get; set; }
}
