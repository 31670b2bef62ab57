/*
 * Describes purchases with real money and with game currency, currency changes and opened
 * lootboxes. InAppPurchaseEvent carries the proof of payment, and its Secrets list tells the
 * handlers what to hold back: those of outside services remove these keys before sending, and the
 * backend handler blanks them before saving. Game prices and amounts are text, while the real
 * price is a decimal.
 */
namespace Korvalith.Game.Analytics.Events;

public sealed class InAppPurchaseEvent(
    string? id,
    string? iapId,
    string? productName,
    decimal price,
    string? currencyName,
    string? accountId,
    string? transactionId,
    int quantity,
    string? productReceipt,
    string? bundleId)
    : GameEvent
{
    /// <summary>
    /// The proof of payment, and an account that may be a person's: for the game's own backend, never for outside services nor the
    /// disk. The device's id, which every event carries, is public.
    /// </summary>
    internal static readonly string[] Secrets = [nameof(Receipt), nameof(AccountId), nameof(TransactionId)];

    public string? Id { get; } = id;

    public string? IapId { get; } = iapId;

    public string? ProductName { get; } = productName;

    public decimal Price { get; } = price;

    public string? CurrencyName { get; } = currencyName;

    public string? AccountId { get; } = accountId;

    public string? TransactionId { get; } = transactionId;

    /// <summary>
    /// Filled from productReceipt, but named Receipt in the JSON; Secrets refers to it by nameof,
    /// so a rename must be made in both places together.
    /// </summary>
    public string? Receipt { get; } = productReceipt;

    public int Quantity { get; } = quantity;

    public string? BundleId { get; } = bundleId;
}

/// <summary>
/// Sent by AnalyticsRule when the purchase count is 1 and the event isn't recorded yet.
/// </summary>
public sealed class FirstInAppPurchaseEvent : GameEvent;

public sealed class NoAdsPurchaseEvent : GameEvent;

public sealed class GamePurchaseEvent(string? id, string? price, CurrencyType currencyType) : GameEvent
{
    public string? Id { get; } = id;

    public string? Price { get; } = price;

    public CurrencyType CurrencyType { get; } = currencyType;
}

public sealed class CustomIngamePurchaseEvent : GameEvent
{
    public CustomIngamePurchaseEvent(string customEventName) => EventName = customEventName;
}

public sealed class ChangedCurrencyEvent(
    CurrencyType type,
    string? oldAmount,
    string? newAmount,
    string? sourceEventName)
    : GameEvent(sourceEventName)
{
    public CurrencyType Type { get; } = type;

    public string? OldAmount { get; } = oldAmount;

    public string? NewAmount { get; } = newAmount;
}

/// <summary>
/// GetSourceEventNameForLootbox yields a source name for this event, and null for a free lootbox.
/// </summary>
public sealed class OpenLootboxEvent(
    string? id,
    string? rewardId,
    string? rewardGain,
    RewardTypes rewardType,
    SourceType sourceType,
    string? sourceEventName)
    : GameEvent(sourceEventName)
{
    public string? Id { get; } = id;

    public string? RewardId { get; } = rewardId;

    public string? RewardGain { get; } = rewardGain;

    public RewardTypes RewardType { get; } = rewardType;

    public SourceType SourceType { get; } = sourceType;
}
