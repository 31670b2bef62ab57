/*
 * Combines a bone's rest pose with an animation's offsets into one matrix that leads from the
 * bone's space to the puppet's.
 */
using System.Numerics;

namespace Korvalith.Engine.Puppets;

/// <summary>A bone in its present pose, in the puppet's own space.</summary>
public sealed class Bone
{
    internal Bone(BoneData rest, Bone? parent)
    {
        Rest = rest;
        Parent = parent;
    }

    public string Name => Rest.Name;

    public Vector2 Position => ToPuppet.Translation;

    /// <summary>Degrees against the clock from pointing right.</summary>
    public float Angle => MathF.Atan2(ToPuppet.M12, ToPuppet.M11) * 180 / MathF.PI;

    internal BoneData Rest { get; }

    internal Bone? Parent { get; }

    internal Matrix3x2 ToPuppet { get; private set; } = Matrix3x2.Identity;

    /// <summary>
    /// Parents must be posed first, because the parent's present matrix is built in.
    /// </summary>
    internal void Pose(float turn, Vector2 move, Vector2 scale)
    {
        // Scale comes before rotation, so it acts along the bone's own axes.
        var matrix = Matrix3x2.CreateScale(Rest.ScaleX * scale.X, Rest.ScaleY * scale.Y)
            * Matrix3x2.CreateRotation((Rest.Angle + turn) * MathF.PI / 180);
        matrix.Translation = new Vector2(Rest.X, Rest.Y) + move;
        ToPuppet = Parent is null ? matrix : matrix * Parent.ToPuppet;
    }
}
