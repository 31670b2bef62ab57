/*
 * Turns keys read from JSON into a smooth function of time. `Format` checks the keys and hands
 * them to the private constructor, which gives each a slope drawn from its neighbours; `At` then
 * finds the two keys around a moment and blends their values and slopes. Keys are expected in
 * order of time.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Korvalith.Engine.Puppets;

/// <summary>
/// Values over time, written as a list of keys: time, then one or two numbers. The curve rests where it turns back and flows
/// through the keys between; when it ends as it begins, it also flows from one round into the next. Two keys of one time are a jump.
/// </summary>
[JsonConverter(typeof(Format))]
public sealed class Curve
{
    private readonly Key[] _keys;

    private Curve(float[][] keys)
    {
        _keys = [.. keys.Select(key => new Key(key[0], Value(key), Vector2.Zero))];
        for (var i = 0; i < _keys.Length; i++)
        {
            _keys[i] = _keys[i] with { Slope = SlopeAt(i) };
        }
    }

    public Vector2 At(float time)
    {
        // Stops at the first key later than the time, so where two keys share a time, the second
        // wins.
        var next = 0;
        while (next < _keys.Length && _keys[next].Time <= time)
        {
            next++;
        }

        if (next == 0 || next == _keys.Length)
        {
            return _keys[Math.Min(next, _keys.Length - 1)].Value;
        }

        ref readonly var from = ref _keys[next - 1];
        ref readonly var to = ref _keys[next];
        var span = to.Time - from.Time;
        var t = (time - from.Time) / span;
        var (square, cube) = (t * t, t * t * t);
        // Slopes are per unit of time, hence the span. At t = 0.5 both values weigh 0.5, the
        // slopes 0.125 and -0.125 of the span.
        return (from.Value * ((2 * cube) - (3 * square) + 1))
            + (from.Slope * (span * (cube - (2 * square) + t)))
            + (to.Value * ((3 * square) - (2 * cube)))
            + (to.Slope * (span * (cube - square)));
    }

    private static Vector2 Value(float[] key) => new(key[1], key.Length > 2 ? key[2] : key[1]);

    /// <summary>
    /// The harmonic mean leans to the flatter side, which keeps the curve from overshooting: 1 and
    /// 3 give 1.5. A turn or a flat side gives 0.
    /// </summary>
    private static float Between(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);

    private Vector2 SlopeAt(int key)
    {
        var last = _keys.Length - 1;
        var isRound = last > 1 && _keys[0].Value == _keys[last].Value;
        if ((key == 0 || key == last) && !isRound)
        {
            return Vector2.Zero;
        }

        // In a round, the first and the last key both look at the last and the first stretch, so
        // they get the same slope.
        var before = Steepness(key == 0 ? last : key);
        var after = Steepness(key == last ? 1 : key + 1);
        return new Vector2(Between(before.X, after.X), Between(before.Y, after.Y));
    }

    private Vector2 Steepness(int end)
    {
        // A jump counts as flat, so the curve rests on both sides of it.
        var span = _keys[end].Time - _keys[end - 1].Time;
        return span <= 0 ? Vector2.Zero : (_keys[end].Value - _keys[end - 1].Value) / span;
    }

    private readonly record struct Key(float Time, Vector2 Value, Vector2 Slope);

    private sealed class Format : JsonConverter<Curve>
    {
        public override Curve Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            JsonSerializer.Deserialize<float[][]>(ref reader, options) is { Length: > 0 } keys && Array.TrueForAll(keys, key => key.Length is 2 or 3)
                ? new Curve(keys)
                : throw new JsonException("A curve needs keys of a time and one or two numbers");

        public override void Write(Utf8JsonWriter writer, Curve value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
