using System.Text.Json;

namespace Korvalith.Game.Backend.Client;

/// <summary>Request bodies: every member as declared, read-only ones too, with nulls written and enumerations as numbers.</summary>
public static class WireJson
{
    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    public static string Write(object value) => JsonSerializer.Serialize(value, value.GetType(), Options);
}
