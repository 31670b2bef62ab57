namespace Korvalith.Engine.Puppets;

/// <summary>A picture on a bone: its centre, turn and size in the bone's space. No size means the picture's own.</summary>
public sealed record AttachmentData(string Sprite, float X = 0, float Y = 0, float Angle = 0, float Width = 0, float Height = 0);
