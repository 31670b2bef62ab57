using System.Numerics;
using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Drawing;

/// <summary>A corner of a mesh: its place in the node's space, its place in the picture (0 to 1, y down) and its colour.</summary>
public readonly record struct Vertex(Vector2 Position, Vector2 Texture, Color Color);
