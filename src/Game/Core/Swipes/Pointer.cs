using System.Numerics;

namespace Korvalith.Game.Core.Swipes;

/// <param name="PointerId">The finger; the mouse is one of its own.</param>
/// <param name="Position">In pixels of the screen.</param>
public readonly record struct Pointer(int PointerId, Vector2 Position);
