using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Input;

/// <param name="Kind">What happened.</param>
/// <param name="Target">The topmost node that was hit; handlers may sit above it.</param>
/// <param name="Position">In pixels of the screen.</param>
/// <param name="Delta">The way since the last event, since the press for the beginning of a drag, or the notches of the wheel.</param>
public readonly record struct PointerEvent(PointerKind Kind, Node Target, Vector2 Position, Vector2 Delta);
