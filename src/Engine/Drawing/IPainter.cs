using System.Numerics;
using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Drawing;

/// <summary>
/// Draws in the order of the calls. Places are in a node's own space; the matrix given with them leads to world units.
/// Whoever draws decides about textures and batches.
/// </summary>
public interface IPainter
{
    /// <summary>A part of a picture (fractions of it, from its lower left corner) stretched over a rectangle; no picture means plain colour.</summary>
    void Quad(Sprite? sprite, Rect target, Rect part, in Matrix4x4 toWorld, Color color, Look look);

    /// <summary>Triangles over one picture; every three indices are one.</summary>
    void Mesh(Sprite? sprite, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix4x4 toWorld, Look look);

    /// <summary>A laid out text whose upper left corner lies at <paramref name="origin"/>.</summary>
    void Text(ITextBlock text, Vector2 origin, in Matrix4x4 toWorld, Color color, Look look);

    /// <summary>Nothing outside the rectangle is drawn until the clip is taken back; clips narrow each other.</summary>
    void PushClip(Rect area, in Matrix4x4 toWorld);

    void PopClip();

    /// <summary>Until taken back, drawing shows only where the picture is opaque, or only where it is not.</summary>
    void PushMask(Sprite shape, Rect target, in Matrix4x4 toWorld, bool inverted);

    void PopMask();
}
