/*
 * Describes the start and end of a quest and a collected achievement. The end refers to
 * QuestStartEvent by name, and the backend handler adds the id.
 */
namespace Korvalith.Game.Analytics.Events;

public sealed class QuestStartEvent(string? questId, string? currentProgress, string? targetProgress) : GameEvent
{
    public string? QuestId { get; } = questId;

    public string? CurrentProgress { get; } = currentProgress;

    public string? TargetProgress { get; } = targetProgress;
}

public sealed class QuestEndEvent(string? questId, string? currentProgress, string? targetProgress) : GameEvent(nameof(QuestStartEvent))
{
    /// <summary>
    /// The quest id, which QuestStartEvent writes as QuestId, goes out as Id here.
    /// </summary>
    public string? Id { get; } = questId;

    public string? CurrentProgress { get; } = currentProgress;

    public string? TargetProgress { get; } = targetProgress;
}

public sealed class AchievementCollectEvent(string? id) : GameEvent
{
    public string? Id { get; } = id;
}
