/*
 * Counts quads, meshes and texts and ignores clips and masks, so that a measured frame contains
 * the work of the scene but none of a graphics device.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;

namespace Korvalith.Benchmarks;

/// <summary>Takes every order and draws nothing.</summary>
internal sealed class CountingPainter : IPainter
{
    /// <summary>
    /// Can be set, so that FrameMeter starts again from zero after the warm-up.
    /// </summary>
    public int Count { get; set; }

    public void Quad(Sprite? sprite, Rect target, Rect part, in Matrix4x4 toWorld, Color color, Look look) => Count++;

    public void Mesh(Sprite? sprite, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix4x4 toWorld, Look look) => Count++;

    public void Text(ITextBlock text, Vector2 origin, in Matrix4x4 toWorld, Color color, Look look) => Count++;

    public void PushClip(Rect area, in Matrix4x4 toWorld)
    {
    }

    public void PopClip()
    {
    }

    public void PushMask(Sprite shape, Rect target, in Matrix4x4 toWorld, bool inverted)
    {
    }

    public void PopMask()
    {
    }
}
