/*
 * Reads scores and patches from JSON, both through Read and one set of options.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Korvalith.Engine.Audio.Synth;

public static class ScoreReader
{
    /// <summary>
    /// Disallow makes a misspelt property throw instead of silently leaving its default; enums may
    /// be written by name.
    /// </summary>
    private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        Converters = { new JsonStringEnumConverter() },
    };

    public static Score ReadScore(ReadOnlySpan<byte> json) => Read<Score>(json);

    public static IReadOnlyDictionary<string, Patch> ReadPatches(ReadOnlySpan<byte> json) => Read<Dictionary<string, Patch>>(json);

    /// <summary>
    /// Deserialize gives null for the JSON literal null, which becomes a JsonException here, so
    /// callers never receive null.
    /// </summary>
    private static T Read<T>(ReadOnlySpan<byte> json) =>
        JsonSerializer.Deserialize<T>(json, Options) ?? throw new JsonException("The file holds nothing.");
}
