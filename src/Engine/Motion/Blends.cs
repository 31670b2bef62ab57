/*
 * Gives float, Vector2, Vector3 and Color the same four stateless operations through IBlend, so
 * that generic code can mix, offset and measure them alike. Subtract yields the kind of distance
 * that Add applies and Length measures.
 */
using System.Numerics;
using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Motion;

internal readonly struct FloatBlend : IBlend<float>
{
    /// <summary>
    /// Doesn't clamp t, so values outside 0 to 1 pass the ends: 10 to 20 at 1.2 gives 22.
    /// </summary>
    public static float Mix(float from, float to, float t) => from + ((to - from) * t);

    public static float Add(float value, float distance) => value + distance;

    public static float Subtract(float value, float other) => value - other;

    public static float Length(float distance) => Math.Abs(distance);
}

internal readonly struct Vector2Blend : IBlend<Vector2>
{
    public static Vector2 Mix(Vector2 from, Vector2 to, float t) => from + ((to - from) * t);

    public static Vector2 Add(Vector2 value, Vector2 distance) => value + distance;

    public static Vector2 Subtract(Vector2 value, Vector2 other) => value - other;

    public static float Length(Vector2 distance) => distance.Length();
}

internal readonly struct Vector3Blend : IBlend<Vector3>
{
    public static Vector3 Mix(Vector3 from, Vector3 to, float t) => from + ((to - from) * t);

    public static Vector3 Add(Vector3 value, Vector3 distance) => value + distance;

    public static Vector3 Subtract(Vector3 value, Vector3 other) => value - other;

    public static float Length(Vector3 distance) => distance.Length();
}

internal readonly struct ColorBlend : IBlend<Color>
{
    public static Color Mix(Color from, Color to, float t) => Color.Lerp(from, to, t);

    public static Color Add(Color value, Color distance) => new(value.R + distance.R, value.G + distance.G, value.B + distance.B, value.A + distance.A);

    /// <summary>
    /// Works per channel without clamping here, as a falling channel needs a negative distance:
    /// 0.25 - 0.5 = -0.25.
    /// </summary>
    public static Color Subtract(Color value, Color other) => new(value.R - other.R, value.G - other.G, value.B - other.B, value.A - other.A);

    /// <summary>
    /// Measures the four channels as one vector, so a change in alpha weighs as much as one in red.
    /// </summary>
    public static float Length(Color distance) => new Vector4(distance.R, distance.G, distance.B, distance.A).Length();
}
