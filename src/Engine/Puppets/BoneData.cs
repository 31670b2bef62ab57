namespace Korvalith.Engine.Puppets;

/// <summary>A bone's rest pose in its parent's space; it points along x before it is turned.</summary>
public sealed record BoneData(string Name, string? Parent = null, float X = 0, float Y = 0, float Angle = 0, float ScaleX = 1, float ScaleY = 1);
