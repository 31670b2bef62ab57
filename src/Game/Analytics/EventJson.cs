/*
 * Turns a GameEvent into a detached JsonElement by reflection over its public properties. Write
 * asks MembersOf for the property list of the runtime type, cached per type, and hands each value
 * to WriteValue, which picks its JSON form. The order of the property declarations in the event
 * classes is therefore part of the output: moving a property can move its JSON member.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Korvalith.Game.Analytics.Events;

namespace Korvalith.Game.Analytics;

/// <summary>
/// Events as the backend reads them: members in a fixed order, nothing left out, enumerations as numbers, and numbers with a fraction
/// always with a point.
/// </summary>
public static class EventJson
{
    // These have always come first, whatever class declares them.
    private static readonly string[] _leading = [nameof(RewardAdsErrorEvent.ErrorMessage), nameof(GameEvent.SourcePoint), nameof(GameEvent.NeedSource)];
    private static readonly ConcurrentDictionary<Type, PropertyInfo[]> _members = [];

    public static JsonElement Write(GameEvent gameEvent)
    {
        using var text = new MemoryStream();
        // Closed before the text is read, because disposing the writer flushes what it still
        // buffers.
        using (var json = new Utf8JsonWriter(text))
        {
            json.WriteStartObject();
            foreach (var member in _members.GetOrAdd(gameEvent.GetType(), MembersOf))
            {
                json.WritePropertyName(member.Name);
                WriteValue(json, member.GetValue(gameEvent));
            }

            json.WriteEndObject();
        }

        using var document = JsonDocument.Parse(text.ToArray());
        // The clone stays valid after the document is disposed at the end of this method.
        return document.RootElement.Clone();
    }

    private static PropertyInfo[] MembersOf(Type type)
    {
        var members = new List<PropertyInfo>();
        // Walks from the event's own class up to GameEvent, so derived members come first; the
        // metadata token keeps the declaration order within a class.
        for (var level = type; level != typeof(object); level = level.BaseType!)
        {
            members.AddRange(level.GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).OrderBy(member => member.MetadataToken));
        }

        // OrderBy is stable, so the members not in _leading, which share place 3, keep their
        // order. RewardAdsErrorEvent gives ErrorMessage, SourcePoint, NeedSource, then ProviderId,
        // SourceType, AdditionalInfo and EventId.
        return [.. members.OrderBy(member => Array.IndexOf(_leading, member.Name) is >= 0 and var place ? place : _leading.Length)];
    }

    private static void WriteValue(Utf8JsonWriter json, object? value)
    {
        switch (value)
        {
            case null:
                json.WriteNullValue();
                break;
            case string text:
                json.WriteStringValue(text);
                break;
            case bool flag:
                json.WriteBooleanValue(flag);
                break;
            case Guid id:
                json.WriteStringValue(id);
                break;
            case DateTime date:
                json.WriteStringValue(date.ToString("yyyy-MM-dd'T'HH:mm:ss", CultureInfo.InvariantCulture));
                break;
            case Enum member:
                json.WriteNumberValue(Convert.ToInt64(member, CultureInfo.InvariantCulture));
                break;
            case float or double or decimal:
                // 5 becomes 5.0, while 4.99 and 1E+20 stay as they are.
                var number = Convert.ToString(value, CultureInfo.InvariantCulture)!;
                json.WriteRawValue(number.AsSpan().ContainsAny('.', 'E') ? number : number + ".0");
                break;
            default:
                // Integers arrive here; a text that is not valid JSON makes the writer throw.
                json.WriteRawValue(Convert.ToString(value, CultureInfo.InvariantCulture)!);
                break;
        }
    }
}
