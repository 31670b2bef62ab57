/*
 * Describes a player's way through a live game event, from the start over task and week rewards to
 * the finish and its reward, and two events with an STEventId. Source ids arrive as text and are
 * parsed by the GameEvent constructor: a readable id sets both the source id and its name, while
 * null or unreadable text leaves the event without a source. The backend handler then looks none
 * up, since its search needs a source name.
 */
namespace Korvalith.Game.Analytics.Events;

public sealed class StartPlayerGameEvent(string? gameEventId) : GameEvent
{
    public string? GameEventId { get; } = gameEventId;
}

public sealed class GameEventTaskDone(
    string? gameEventId,
    string? taskId,
    string? sourceEventId)
    : GameEvent(nameof(StartPlayerGameEvent), sourceEventId)
{
    public string? GameEventId { get; } = gameEventId;

    public string? TaskId { get; } = taskId;
}

public sealed class CollectGameEventTaskReward(
    string? gameEventId,
    string? taskId,
    string? sourceEventId)
    : GameEvent(nameof(StartPlayerGameEvent), sourceEventId)
{
    public string? GameEventId { get; } = gameEventId;

    public string? TaskId { get; } = taskId;
}

public sealed class CollectGameEventWeekReward(
    string? gameEventId,
    string? weekId,
    string? sourceEventId)
    : GameEvent(nameof(StartPlayerGameEvent), sourceEventId)
{
    public string? GameEventId { get; } = gameEventId;

    public string? WeekId { get; } = weekId;
}

public sealed class FinishPlayerGameEvent(string? gameEventId, string? sourceEventId) : GameEvent(nameof(StartPlayerGameEvent), sourceEventId)
{
    public string? GameEventId { get; } = gameEventId;
}

/// <summary>
/// Its source is the finish, not the start, so the id passed in must be that of a
/// FinishPlayerGameEvent.
/// </summary>
public sealed class CollectGameEventReward(string? gameEventId, string? sourceEventId) : GameEvent(nameof(FinishPlayerGameEvent), sourceEventId)
{
    public string? GameEventId { get; } = gameEventId;
}

public sealed class EarnedDiscsEvent(string? stEventId, int earnedDiscs) : GameEvent
{
    public string? STEventId { get; } = stEventId;

    public int EarnedDiscs { get; } = earnedDiscs;
}

public sealed class CollectedRankingChestEvent(string? stEventId, string? rankingId) : GameEvent
{
    public string? STEventId { get; } = stEventId;

    public string? RankingId { get; } = rankingId;
}
