/*
 * Describes general steps of the player, such as launch, avatar choice, daily rewards and time
 * played.
 */
namespace Korvalith.Game.Analytics.Events;

public sealed class GameInitEvent : GameEvent;

public sealed class GameSceneLoadedEvent() : GameEvent(nameof(GameInitEvent))
{
    /// <summary>
    /// A UTC file time like LocalUtcTime, but read separately, so the two can differ slightly.
    /// </summary>
    public long LocalTime { get; } = Now;
}

public sealed class AvatarSelectionEvent(string? step) : GameEvent
{
    public string? Step { get; } = step;
}

public sealed class DailyRewardEvent(int day) : GameEvent
{
    public int Day { get; } = day;
}

public sealed class CollectedWelcomeBackGiftEvent(int giftNumber) : GameEvent
{
    public int GiftNumber { get; } = giftNumber;
}

public sealed class GameplayTimePassedEvent(double time) : GameEvent
{
    public double Time { get; } = time;
}
