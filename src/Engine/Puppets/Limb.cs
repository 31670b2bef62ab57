/*
 * Solves a two-bone limb as a triangle whose sides are the two bones and the way from the upper
 * joint to the target. Its pose replaces whatever the two bones had, so it must run after theirs
 * and the target's.
 */
using System.Numerics;

namespace Korvalith.Engine.Puppets;

/// <summary>Bends a limb once its target has its pose.</summary>
internal sealed class Limb(LimbData data, Bone upper, Bone lower, Bone target)
{
    private const float Down = -MathF.PI / 2;

    private readonly float _upperLength = new Vector2(lower.Rest.X, lower.Rest.Y).Length();

    public void Pose()
    {
        var way = Way();
        // Kept above 0 because `Corner` divides by it.
        var distance = Math.Max(way.Length(), 0.01f);
        var stretch = Math.Max(1, distance / (_upperLength + data.Length));
        // With lengths 3 and 4 and the target 5 away, the hip is 53° and the knee 53° + 37° = 90°.
        // Out of reach, both are 0 and the limb is straight.
        var hip = Corner(_upperLength, distance, data.Length);
        var knee = hip + Corner(data.Length, distance, _upperLength);
        var turn = MathF.Atan2(way.Y, way.X) - Down;
        upper.Pose(Degrees(turn + (data.Bend * hip)), Vector2.Zero, new Vector2(1, stretch));
        lower.Pose(Degrees(-data.Bend * knee), Vector2.Zero, Vector2.One);
    }

    // The angle between two sides of a triangle, 0 when the third is too short to close it.
    private static float Corner(float side, float other, float opposite) =>
        MathF.Acos(Math.Clamp(((side * side) + (other * other) - (opposite * opposite)) / (2 * side * other), -1, 1));

    private static float Degrees(float angle) => angle * 180 / MathF.PI;

    private Vector2 Way()
    {
        var place = target.Position;
        // The target is brought into the space in which the upper bone's rest place is given.
        if (upper.Parent is { } parent && Matrix3x2.Invert(parent.ToPuppet, out var toParent))
        {
            place = Vector2.Transform(place, toParent);
        }

        return place - new Vector2(upper.Rest.X, upper.Rest.Y);
    }
}
