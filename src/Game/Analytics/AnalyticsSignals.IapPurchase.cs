/*
 * Holds a confirmed store purchase with its product definition, payout and price, in a shape that
 * System.Text.Json can write and read back. The attributes fix the JSON names, and reading goes
 * through the constructors, whose parameters must match the properties by name apart from case.
 * The signal bus carries the purchase to the handlers of outside services, which report its price.
 */
using System.Text.Json.Serialization;

namespace Korvalith.Game.Analytics;

public static partial class AnalyticsSignals
{
    /// <summary>
    /// A real-money purchase as the store confirmed it. While it waits for its validation the progress keeps its text, so the names are those of saves.
    /// </summary>
    public sealed class IapPurchase(string? transactionID, string? receipt, CustomProductDefinition? definition, CustomProductMetadata? metadata)
    {
        [JsonPropertyName("transactionID")]
        public string? TransactionID { get; } = transactionID;

        [JsonPropertyName("receipt")]
        public string? Receipt { get; } = receipt;

        [JsonPropertyName("definition")]
        public CustomProductDefinition? Definition { get; } = definition;

        [JsonPropertyName("metadata")]
        public CustomProductMetadata? Metadata { get; } = metadata;

        /// <summary>
        /// Worked out from Receipt at each call; null and an empty text both count as no receipt.
        /// </summary>
        public bool HasReceipt => !string.IsNullOrEmpty(Receipt);
    }
}

public enum PayoutType
{
    /// <summary>
    /// The first value, 0, which a payout read without a type gets. A value inserted before others
    /// would shift their numbers.
    /// </summary>
    Other,
    Currency,
    Item,
    Resource,
}

public sealed record CustomProductDefinition(
    [property: JsonPropertyName("id")] string? Id,
    [property: JsonPropertyName("payout")] CustomPayoutDefinition? Payout,
    [property: JsonPropertyName("storeSpecificId")] string? StoreSpecificId);

public sealed record CustomPayoutDefinition(
    [property: JsonPropertyName("quantity")] double Quantity,
    [property: JsonPropertyName("data")] string? Data,
    [property: JsonPropertyName("type")] PayoutType Type,
    [property: JsonPropertyName("subtype")] string? Subtype);

public sealed record CustomProductMetadata(
    [property: JsonPropertyName("localizedTitle")] string? LocalizedTitle,
    [property: JsonPropertyName("localizedPrice")] decimal LocalizedPrice,
    [property: JsonPropertyName("isoCurrencyCode")] string? IsoCurrencyCode);
