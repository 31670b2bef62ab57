/*
 * Describes the life of a rewarded ad, from its start to its end, close or error, along with two
 * first-day milestones and a marketing event. The later stages name StartedWatchAdsEvent as their
 * source without an id, and the backend handler fills in the id of the latest event it remembers
 * under that name.
 */
namespace Korvalith.Game.Analytics.Events;

/// <summary>An event of a rewarded ad.</summary>
public abstract class AdsEvent(string? id, AdType sourceType, string? sourceEventName = null) : GameEvent(sourceEventName)
{
    public string? ProviderId { get; } = id;

    public AdType SourceType { get; } = sourceType;

    public string? AdditionalInfo { get; set; }
}

public sealed class StartedWatchAdsEvent(string? id, AdType sourceType) : AdsEvent(id, sourceType);

public sealed class EndedWatchAdsEvent(string? id, AdType sourceType, float time) : AdsEvent(id, sourceType, nameof(StartedWatchAdsEvent))
{
    public float SecondsPassed { get; } = time;
}

public sealed class ClosedWatchAdsEvent(string? id, AdType sourceType, float time) : AdsEvent(id, sourceType, nameof(StartedWatchAdsEvent))
{
    public float SecondsPassed { get; } = time;
}

public sealed class RewardAdsErrorEvent(string? id, AdType sourceType, string? errorMsg) : AdsEvent(id, sourceType, nameof(StartedWatchAdsEvent))
{
    public string? ErrorMessage { get; } = errorMsg;
}

public sealed class RewardAds10WatchedInFirstDayEvent : GameEvent;

public sealed class RewardAds20WatchedInFirstDayEvent : GameEvent;

public sealed class CustomMarketingEventReceivedEvent : GameEvent
{
    /// <summary>
    /// Replaces the class name set by the base constructor; the backend filters by this name, the
    /// outside services by the class.
    /// </summary>
    public CustomMarketingEventReceivedEvent(string customEventName) => EventName = customEventName;
}
