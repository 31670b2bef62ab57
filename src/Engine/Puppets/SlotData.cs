namespace Korvalith.Engine.Puppets;

/// <summary>A place on a bone where one picture at a time can hang.</summary>
public sealed record SlotData(string Name, string Bone, float Opacity = 1);
