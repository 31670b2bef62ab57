using System.Numerics;

namespace Korvalith.Engine.Input;

/// <summary>A finger on the screen during one frame, its place in pixels.</summary>
public readonly record struct Touch(int FingerId, Vector2 Position, TouchPhase Phase);
