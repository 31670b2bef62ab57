/*
 * Maps event classes and sources of gains to the event names that analytics compares and reports.
 * GetEventName for a SourceType is the base table; the manager variant changes two of its answers,
 * and the lootbox variant one more. The names come from nameof and from type names, so renaming an
 * event class changes them.
 */
using Korvalith.Game.Analytics.Events;

namespace Korvalith.Game.Analytics;

/// <summary>Names the events that stand for the sources of gains; none for a source without one.</summary>
public static class Extensions
{
    public static string GetEventName<T>()
        where T : GameEvent => typeof(T).Name;

    /// <summary>The class of the event, whatever name it goes by.</summary>
    public static string GetEventName(this GameEvent gameEvent) => gameEvent.GetType().Name;

    public static string? GetEventName(this SourceType source) => source switch
    {
        SourceType.Concert => nameof(ConcertStartEvent),
        SourceType.RealShop or SourceType.GameOffer => nameof(InAppPurchaseEvent),
        SourceType.Achievements => nameof(AchievementCollectEvent),
        SourceType.DailyReward => nameof(DailyRewardEvent),
        SourceType.Ads => nameof(StartedWatchAdsEvent),
        SourceType.Quests => nameof(QuestStartEvent),
        SourceType.LocalShop => nameof(GamePurchaseEvent),
        SourceType.FreeLootbox => nameof(OpenLootboxEvent),
        SourceType.GameEventTask => nameof(CollectGameEventTaskReward),
        SourceType.GameEvent => nameof(CollectGameEventReward),
        _ => null,
    };

    /// <summary>
    /// Concert and Quests give the closing events instead: ConcertFinishEvent for
    /// ConcertStartEvent, and QuestEndEvent for QuestStartEvent.
    /// </summary>
    public static string? GetEventNameForManager(this SourceType source) => source switch
    {
        SourceType.Concert => nameof(ConcertFinishEvent),
        SourceType.Quests => nameof(QuestEndEvent),
        _ => source.GetEventName(),
    };

    /// <summary>
    /// Null for a free lootbox, which would otherwise get OpenLootboxEvent, the opening itself.
    /// </summary>
    public static string? GetSourceEventNameForLootbox(this SourceType source) =>
        source == SourceType.FreeLootbox ? null : source.GetEventNameForManager();
}
