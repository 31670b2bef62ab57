/*
 * Converts between vector types and offers small null-tolerant or read-only views of arrays and
 * dictionaries, all without state.
 */
using System.Numerics;

namespace Korvalith.Game.Data.Utils;

public static partial class GameExtensions
{
    public static Vector2 ToVector2(this Vector3 vector) => new(vector.X, vector.Y);

    /// <summary>
    /// A missing vector becomes (0, 0), which a caller can't tell from a real zero.
    /// </summary>
    public static Vector2 ToVector2(this Vector3? vector) => vector?.ToVector2() ?? default;

    /// <summary>
    /// MathF.Round takes halves to the even neighbour, so 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    public static (int X, int Y) ToVector2Int(this Vector2 vector) => ((int)MathF.Round(vector.X), (int)MathF.Round(vector.Y));

    public static Vector3 ToVector3(this Vector2 vector, float z) => new(vector, z);

    /// <summary>The head of an array that may be shorter, or none.</summary>
    public static T[] GetFirst<T>(this T[]? array, int count) => [.. (array ?? []).Take(count)];

    public static IEnumerable<TKey> GetKeys<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue> dictionary) => dictionary.Keys;

    public static IEnumerable<TValue> GetValues<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue> dictionary) => dictionary.Values;
}
