/*
 * Takes over dictionaries with enumeration keys from the serializer, which would otherwise fail at
 * a key it can't parse. The factory picks such types and makes a Table for their key and value
 * types, which reads the object with text keys first and then converts entry by entry.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Korvalith.Engine.Platform;

namespace Korvalith.Game.Data.Json;

/// <summary>Reads tables whose keys are an enumeration, and passes over keys that this version doesn't know: a newer one may have written them.</summary>
internal sealed class TolerantKeys : JsonConverterFactory
{
    public override bool CanConvert(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>) && type.GetGenericArguments()[0].IsEnum;

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Table<,>).MakeGenericType(type.GetGenericArguments()))!;

    private sealed class Table<TKey, TValue> : JsonConverter<Dictionary<TKey, TValue>>
        where TKey : struct, Enum
    {
        public override Dictionary<TKey, TValue> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var table = new Dictionary<TKey, TValue>();
            // Text keys keep this inner call from coming back to this converter. Values wait as
            // JsonElement, so the value of an unknown key is never converted and can't fail for
            // its shape.
            foreach (var (name, value) in JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(ref reader, options)!)
            {
                if (Enum.TryParse<TKey>(name, ignoreCase: true, out var key))
                {
                    // Names that differ only in case share a key; the indexer overwrites where Add
                    // would throw.
                    table[key] = value.Deserialize<TValue>(options)!;
                }
                else
                {
                    PlatformLog.Warning($"There is no {typeof(TKey).Name} {name}; its entry is left out");
                }
            }

            return table;
        }

        /// <summary>
        /// GameJson adds this converter only to options that it reads with.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, Dictionary<TKey, TValue> value, JsonSerializerOptions options) =>
            throw new NotSupportedException();
    }
}
