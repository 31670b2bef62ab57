/*
 * Takes a store receipt apart in two passes, since its payload is JSON text held inside the outer
 * JSON. GetPurchaseData picks one member of what GetDetails finds, and both rely on Read, which
 * turns malformed text into an empty dictionary.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Korvalith.Engine.Platform;

namespace Korvalith.Game.Store;

/// <summary>Reads the receipts of the platform's store.</summary>
public static class IAPHelper
{
    public const string JSON = "json";
    public const string SIGNATURE = "signature";

    private const string Payload = "Payload";

    /// <summary>The members of the receipt's payload; none when the receipt is not what it should be.</summary>
    public static IReadOnlyDictionary<string, JsonNode?> GetDetails(string receipt)
    {
        var content = Read(receipt);
        if (content.TryGetValue(Payload, out var payload))
        {
            // ToString gives the text of a JSON string without its quotes and escapes, so it can
            // be parsed again.
            return Read(payload?.ToString() ?? "");
        }

        PlatformLog.Info($"IAPHelper -> {Payload} not found!");
        return new Dictionary<string, JsonNode?>();
    }

    /// <summary>
    /// A missing member and a JSON null both come back as an empty string, so the caller can't tell
    /// them apart.
    /// </summary>
    public static string GetPurchaseData(string receipt, string key) =>
        GetDetails(receipt).TryGetValue(key, out var value) ? value?.ToString() ?? "" : "";

    private static Dictionary<string, JsonNode?> Read(string text)
    {
        try
        {
            // Valid JSON that is no object, such as an array or a bare number, also yields no
            // members.
            return JsonNode.Parse(text) is JsonObject members ? members.ToDictionary() : [];
        }
        catch (JsonException)
        {
            return [];
        }
    }
}
