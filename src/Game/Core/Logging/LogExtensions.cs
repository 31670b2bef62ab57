using System.Globalization;

namespace Korvalith.Game.Core.Logging;

/// <summary>Turns collections into text for log lines, the same on every machine and in every language.</summary>
public static class LogExtensions
{
    public static string Log<T>(this IEnumerable<T> items) =>
        string.Concat(items.Select(item => string.Create(CultureInfo.InvariantCulture, $"{item},")));

    public static string LogDictionary<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue> entries) =>
        string.Concat(entries.Select(entry => string.Create(CultureInfo.InvariantCulture, $"[{entry.Key}]: {entry.Value}\n")));
}
