/*
 * Describes concerts, studios, upgrades, item amounts and prestige resets for analytics. Some
 * classes take the name of their source event from the caller, and a null there means no source.
 * The Custom classes take their own event name instead, which replaces the class name that the
 * base constructor set. EventJson writes the properties in the order in which they are declared
 * here, whatever the order of the constructor parameters.
 */
namespace Korvalith.Game.Analytics.Events;

public sealed class ConcertStartEvent(int number, bool restart) : GameEvent
{
    public int Number { get; } = number;

    public bool Restart { get; } = restart;
}

public sealed class ConcertFinishEvent(
    int number,
    float progressTime,
    float progressHype,
    bool success,
    string? sourceEventName)
    : GameEvent(sourceEventName)
{
    public int Number { get; } = number;

    public float ProgressTime { get; } = progressTime;

    public float ProgressHype { get; } = progressHype;

    public bool Success { get; } = success;
}

public sealed class CustomConcertFinishedEvent : GameEvent
{
    public CustomConcertFinishedEvent(string customEventName, int number)
    {
        EventName = customEventName;
        Number = number;
    }

    public int Number { get; }
}

public sealed class UnlockStudioEvent(string? studioId) : GameEvent
{
    public string? StudioId { get; } = studioId;
}

/// <summary>
/// The spelling counts: GetEventName returns the class name, and the outside services' allowed
/// lists are matched against it.
/// </summary>
public sealed class CustomStudioPurchasededEvent : GameEvent
{
    public CustomStudioPurchasededEvent(string customEventName) => EventName = customEventName;
}

public sealed class CustomManagerUpdatedEvent : GameEvent
{
    public CustomManagerUpdatedEvent(string customEventName, int level)
    {
        EventName = customEventName;
        Level = level;
    }

    public int Level { get; }
}

public sealed class ChangedItemAmountEvent(string? id, int oldAmount, int newAmount, string? sourceEventName) : GameEvent(sourceEventName)
{
    public string? Id { get; } = id;

    public int OldAmount { get; } = oldAmount;

    public int NewAmount { get; } = newAmount;
}

public sealed class UpgradeEvent(
    string? id,
    int oldLevel,
    int newLevel,
    string? price,
    CurrencyType currencyType,
    string? sourceEventName)
    : GameEvent(sourceEventName)
{
    public string? Id { get; } = id;

    public int OldLevel { get; } = oldLevel;

    public int NewLevel { get; } = newLevel;

    /// <summary>
    /// Text, so it is written as a JSON string and not as a number.
    /// </summary>
    public string? Price { get; } = price;

    public CurrencyType CurrencyType { get; } = currencyType;
}

public sealed class PrestigeResetEvent(string? oldAmount, string? newAmount, CurrencyType currencyType, int doubleMapBoxTimes) : GameEvent
{
    public string? OldAmount { get; } = oldAmount;

    public string? NewAmount { get; } = newAmount;

    /// <summary>
    /// Stands before CurrencyType in the JSON, though the constructor takes it after.
    /// </summary>
    public int DoubleMapBoxTimes { get; } = doubleMapBoxTimes;

    public CurrencyType CurrencyType { get; } = currencyType;
}
