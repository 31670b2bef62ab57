/*
 * Painting calls are turned into entries in the order in which they arrive, so tests can compare a
 * painted stage without a renderer. Quads and Opacities grow together, so an index means the same
 * quad in both, while Log also holds all other calls and does not line up with them.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Tests.Ui;

/// <summary>Writes down what is drawn: colours of quads, texts and the changes of clips and masks.</summary>
internal sealed class RecordingPainter : IPainter
{
    public List<string> Log { get; } = [];

    public List<Rect> Quads { get; } = [];

    public List<float> Opacities { get; } = [];

    public void Quad(Sprite? sprite, Rect target, Rect part, in Matrix4x4 toWorld, Color color, Look look)
    {
        Log.Add(sprite?.Path ?? "plain");
        Quads.Add(target);
        Opacities.Add(color.A);
    }

    /// <summary>
    /// Logs triangles, three indices each: 6 indices become "mesh 2".
    /// </summary>
    public void Mesh(Sprite? sprite, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix4x4 toWorld, Look look) => Log.Add($"mesh {indices.Length / 3}");

    public void Text(ITextBlock text, Vector2 origin, in Matrix4x4 toWorld, Color color, Look look) => Log.Add(text.ToString()!);

    public void PushClip(Rect area, in Matrix4x4 toWorld) => Log.Add("clip");

    public void PopClip() => Log.Add("/clip");

    public void PushMask(Sprite shape, Rect target, in Matrix4x4 toWorld, bool inverted) => Log.Add("mask");

    public void PopMask() => Log.Add("/mask");
}
