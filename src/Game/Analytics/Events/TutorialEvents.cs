/*
 * Describes progress through a tutorial. Both a step and the finish name TutorialStartEvent as
 * their source, so steps point to the start and not to each other.
 */
namespace Korvalith.Game.Analytics.Events;

public sealed class TutorialStartEvent(string? stepId) : GameEvent
{
    public string? StepId { get; } = stepId;
}

public sealed class TutorialStepEvent(string? stepId) : GameEvent(nameof(TutorialStartEvent))
{
    public string? StepId { get; } = stepId;
}

public sealed class TutorialFinishEvent(string? stepId) : GameEvent(nameof(TutorialStartEvent))
{
    public string? StepId { get; } = stepId;
}

public sealed class CustomTutorialStartEvent : GameEvent
{
    public CustomTutorialStartEvent(string customEventName) => EventName = customEventName;
}
