/*
 * Draws the passed part of the clock as a fan of triangles around the rectangle's centre: straight
 * up first, then the corners already passed, then the hand itself. Edge finds these places on a
 * square, and Corner stretches them to the rectangle and the picture.
 */
using System.Numerics;
using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Drawing;

/// <summary>The part of a picture that a clock's hand has passed since twelve.</summary>
internal static class RadialFill
{
    private static readonly ushort[] _fan = [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6];

    public static void Paint(IPainter painter, Sprite? sprite, Rect area, float fill, in Matrix4x4 toWorld, Color color, Look look)
    {
        if (fill <= 0)
        {
            return;
        }

        // Centre, start, four corners and the hand are the most there can be, given a fill of at
        // most 1.
        Span<Vertex> vertices = stackalloc Vertex[7];
        vertices[0] = Corner(area, Vector2.Zero, color);
        vertices[1] = Corner(area, Edge(0), color);
        var count = 2;
        // Corners lie at 0.125, 0.375, 0.625 and 0.875 of a turn. A fill of 0.5 passes two, which
        // makes five vertices and three triangles.
        for (var corner = 0.125f; corner < fill; corner += 0.25f)
        {
            vertices[count++] = Corner(area, Edge(corner), color);
        }

        vertices[count++] = Corner(area, Edge(fill), color);
        painter.Mesh(sprite, vertices[..count], _fan.AsSpan(0, (count - 2) * 3), toWorld, look);
    }

    // Where the hand leaves a square that reaches from -1 to 1.
    private static Vector2 Edge(float turn)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(sin, cos) / Math.Max(Math.Abs(sin), Math.Abs(cos));
    }

    private static Vertex Corner(Rect area, Vector2 place, Color color) =>
        new(area.Center + (place * area.Size / 2), new Vector2(0.5f + (place.X / 2), 0.5f - (place.Y / 2)), color);
}
