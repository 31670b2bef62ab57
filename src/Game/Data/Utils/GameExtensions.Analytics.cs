using System.Globalization;
using System.Reflection;

namespace Korvalith.Game.Data.Utils;

public static partial class GameExtensions
{
    /// <summary>The public properties of an event by name, as text.</summary>
    public static Dictionary<string, string?> GetDictionary(this object data, bool removeNullOrEmptyValueFields) =>
        Parameters(data)
            .Select(parameter => (parameter.Name, Text: Convert.ToString(parameter.Value, CultureInfo.InvariantCulture)))
            .Where(parameter => !removeNullOrEmptyValueFields || !string.IsNullOrEmpty(parameter.Text))
            .ToDictionary(parameter => parameter.Name, parameter => parameter.Text);

    /// <summary>The public properties of an event by name, as they are.</summary>
    public static Dictionary<string, object?> GetDictionaryWithObjectValue(this object data, bool removeNullOrEmptyValueFields) =>
        Parameters(data)
            .Where(parameter => !removeNullOrEmptyValueFields || parameter.Value is not null)
            .ToDictionary(parameter => parameter.Name, parameter => parameter.Value);

    /// <summary>Only what the event's own class adds to what all events of the base class tell.</summary>
    public static Dictionary<string, string?> GetChildEventParams<TBaseEvent>(this TBaseEvent data)
        where TBaseEvent : class
    {
        var parameters = data.GetDictionary(removeNullOrEmptyValueFields: true);
        foreach (var property in typeof(TBaseEvent).GetProperties(BindingFlags.Public | BindingFlags.Instance))
        {
            parameters.Remove(property.Name);
        }
        return parameters;
    }

    private static IEnumerable<(string Name, object? Value)> Parameters(object data) =>
        data.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Select(property => (property.Name, property.GetValue(data)));
}
