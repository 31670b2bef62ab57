using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Korvalith.Game.Data.Json;

/// <summary>
/// The form of progress and balance documents: members under their own names in declared order, enumerations as numbers,
/// enumeration keys as names. Reading also takes enumerations by name, comments and trailing commas, so that people can write tables,
/// and leaves the default of a member that is missing, or null where it must not be.
/// </summary>
public static class GameJson
{
    private static readonly JsonSerializerOptions Writing = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        IgnoreReadOnlyProperties = true,
        IncludeFields = true,
        // One amount gone wrong must not keep a whole progress from being saved.
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    private static readonly JsonSerializerOptions Reading = new(Writing)
    {
        AllowTrailingCommas = true,
        Converters = { new JsonStringEnumConverter() },
        PropertyNameCaseInsensitive = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepDefaultsForNulls } },
    };

    private static readonly JsonSerializerOptions TolerantReading = new(Reading) { Converters = { new TolerantKeys() } };

    private static readonly JsonSerializerOptions StrictReading = new(Reading) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Writing);

    /// <summary>As UTF-8, for large documents that leave the game's thread at once.</summary>
    public static byte[] WriteBytes<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, Writing);

    /// <summary>Passes over what a newer version may have added.</summary>
    /// <exception cref="JsonException">The text is no such document.</exception>
    public static T? Read<T>(string json) => JsonSerializer.Deserialize<T>(json, TolerantReading);

    /// <summary>Refuses members that the type doesn't have: where people write, those are slips.</summary>
    /// <exception cref="JsonException">The text is no such document.</exception>
    public static object? ReadStrictly(Stream json, Type type) => JsonSerializer.Deserialize(json, type, StrictReading);

    private static void KeepDefaultsForNulls(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
        {
            if (member is { IsSetNullable: false, PropertyType.IsValueType: false, Set: { } set })
            {
                member.Set = (owner, value) =>
                {
                    if (value is not null)
                    {
                        set(owner, value);
                    }
                };
            }
        }
    }
}
