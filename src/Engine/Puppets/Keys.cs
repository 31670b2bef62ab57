/*
 * Eases between the two keys around a moment, holds the first or last value outside them, and
 * gives the caller's rest value when there are no keys.
 */
using System.Numerics;

namespace Korvalith.Engine.Puppets;

/// <summary>Reads a moment out of a list of keys.</summary>
internal static class Keys
{
    public static Vector2 At(float[][]? keys, float time, Vector2 rest)
    {
        if (keys is not { Length: > 0 })
        {
            return rest;
        }

        var next = 0;
        while (next < keys.Length && keys[next][0] <= time)
        {
            next++;
        }

        if (next == 0 || next == keys.Length)
        {
            return Value(keys[Math.Min(next, keys.Length - 1)]);
        }

        var (from, to) = (keys[next - 1], keys[next]);
        var t = (time - from[0]) / (to[0] - from[0]);
        // The easing is flat at both ends, so motion pauses at each key: t = 0.25 becomes 0.156.
        return Vector2.Lerp(Value(from), Value(to), t * t * (3 - (2 * t)));
    }

    private static Vector2 Value(float[] key) => new(key[1], key.Length > 2 ? key[2] : key[1]);
}
