using System.Text.Json;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Settings;

namespace Korvalith.Game.Core.Utils;

/// <summary>Keeps lists of objects as JSON among the stored settings.</summary>
public static class SaveUtils
{
    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    /// <summary>The list under the key; empty where there is none or it can't be read.</summary>
    public static List<TObject> LoadObjects<TObject>(this IPreferences preferences, string key)
    {
        var text = preferences.GetString(key);
        var objects = text.Length == 0 ? null : JsonHelper.Deserialize<List<TObject>>(text, nameof(SaveUtils));
        objects ??= [];

        // Their number only: what they hold may name the player.
        PlatformLog.Info($"[SaveUtils] Loaded objects: {objects.Count}");
        return objects;
    }

    public static List<object> LoadObjects(this IPreferences preferences, string key) => preferences.LoadObjects<object>(key);

    public static void SaveObjects<TObject>(this IPreferences preferences, IReadOnlyCollection<TObject> objects, string key)
    {
        preferences.SetString(key, JsonSerializer.Serialize(objects));
        preferences.Flush();
    }

    public static void ClearData(this IPreferences preferences, string key)
    {
        preferences.DeleteKey(key);
        preferences.Flush();
    }

    /// <summary>The members of an object by name, each as text.</summary>
    public static Dictionary<string, string> ConvertToDictionary(object inputObject) =>
        JsonSerializer.SerializeToElement(inputObject).EnumerateObject().ToDictionary(
            member => member.Name,
            member => member.Value.ValueKind is JsonValueKind.Object or JsonValueKind.Array
                ? JsonSerializer.Serialize(member.Value, Indented)
                : member.Value.ToString());
}
