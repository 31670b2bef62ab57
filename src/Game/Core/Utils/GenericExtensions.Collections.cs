/*
 * Gives strings, integers, sequences, dictionaries and slot collections small helpers without
 * state of their own; Reset and Clear walk the slots alike, but the first writes null under each
 * key while the second removes the keys.
 */
using System.Collections.ObjectModel;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Core.Utils;

public static partial class GenericExtensions
{
    public static bool CompareOrdinal(this string? text, string? other) => string.Equals(text, other, StringComparison.Ordinal);

    /// <summary>
    /// Both ends belong to the range, so 5 lies in 1 to 5; nothing does when from exceeds to.
    /// </summary>
    public static bool InRange(this int value, int from, int to) => value >= from && value <= to;

    /// <summary>The first of those with the smallest key.</summary>
    public static T? MinInt<T>(this IEnumerable<T>? sequence, Func<T, int> key)
        where T : class => sequence?.MinBy(key);

    /// <summary>
    /// How deep the copy goes is up to each item's own Clone, whose result must be a T or the cast
    /// throws.
    /// </summary>
    public static List<T> Clone<T>(this IEnumerable<T> list)
        where T : ICloneable => [.. list.Select(item => (T)item.Clone())];

    /// <summary>One by one, so that observers see each arrive.</summary>
    public static void AddRange<T>(this ObservableCollection<T> collection, IEnumerable<T> range)
    {
        foreach (var item in range)
        {
            collection.Add(item);
        }
    }

    public static void Set<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, TValue value) => dictionary[key] = value;

    /// <summary>Empties the slots and keeps them.</summary>
    public static void Reset<TData>(this ReactiveSlotCollection<TData?> slots)
        where TData : class
    {
        // ToArray copies the keys first, because the loop changes the collection they come from.
        foreach (var slot in slots.Keys.ToArray())
        {
            slots.Add(null, slot);
        }
    }

    public static void Clear<TData>(this ReactiveSlotCollection<TData> slots)
    {
        foreach (var slot in slots.Keys.ToArray())
        {
            slots.Remove(slot);
        }
    }
}
