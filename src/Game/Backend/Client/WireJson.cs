using System.Text.Json;

namespace Korvalith.Game.Backend.Client;

/// <summary>JSON as the backend speaks it: members as declared, read in any case; unknown ones are skipped.</summary>
public static class WireJson
{
    public static JsonSerializerOptions Options { get; } = new() { PropertyNameCaseInsensitive = true, IncludeFields = true };

    public static string Write(object value) => JsonSerializer.Serialize(value, value.GetType(), Options);
}
