/*
 * Turns what a stage paints into a list of visible pixel rectangles, then fills them all in a
 * single sprite batch. Clear has to come before each painting, because it puts the whole target on
 * the clip stack as the base that every later clip and place is cut against. After that the stage
 * calls the painting methods, and Draw replays the list as often as wanted.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Korvalith.Benchmarks;

/// <summary>Remembers where things are drawn and fills the same places with sprites of one texture.</summary>
internal sealed class BarePainter : IPainter, IDisposable
{
    private const int PageSize = 2048;

    private readonly RenderTarget2D _target;
    private readonly SpriteBatch _sprites;
    private readonly Texture2D _page;
    private readonly List<Rectangle> _places = [];
    private readonly Stack<Rectangle> _clips = new();

    public BarePainter(RenderTarget2D target)
    {
        _target = target;
        _sprites = new SpriteBatch(target.GraphicsDevice);
        _page = new Texture2D(target.GraphicsDevice, PageSize, PageSize);
        // The factor is odd, so the 32-bit products differ for all texels and the page has no
        // plain areas.
        _page.SetData(Enumerable.Range(0, PageSize * PageSize).Select(i => (uint)i * 2654435761).ToArray());
    }

    public int Count => _places.Count;

    public void Clear()
    {
        _places.Clear();
        _clips.Clear();
        _clips.Push(_target.Bounds);
    }

    public void Draw()
    {
        _target.GraphicsDevice.SetRenderTarget(_target);
        _target.GraphicsDevice.Clear(Microsoft.Xna.Framework.Color.Black);
        _sprites.Begin();
        foreach (var place in _places)
        {
            // Source and place have the same size, so texels are copied unscaled. Places are cut
            // to the target, so the source stays inside the page while the target is at most
            // PageSize wide and high.
            _sprites.Draw(_page, place, new Rectangle(0, 0, place.Width, place.Height), Microsoft.Xna.Framework.Color.White);
        }

        _sprites.End();
    }

    public void Quad(Sprite? sprite, Rect target, Rect part, in Matrix4x4 toWorld, Color color, Look look)
    {
        if (color.A > 0)
        {
            Add(Bounds([new(target.X, target.Y), new(target.Right, target.Y), new(target.X, target.Top), new(target.Right, target.Top)], toWorld));
        }
    }

    public void Mesh(Sprite? sprite, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix4x4 toWorld, Look look)
    {
        var corners = new Vector2[vertices.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            corners[i] = vertices[i].Position;
        }

        // Particles are many small pictures in one mesh.
        var isMany = indices.Length * 4 == vertices.Length * 6;
        // Ten separate quads have 40 vertices and 60 indices, and 60 * 4 equals 40 * 6, so they
        // become ten places; any other mesh becomes one. Chunk throws on a size of 0, hence the
        // Max.
        foreach (var piece in corners.Chunk(isMany ? 4 : Math.Max(1, corners.Length)))
        {
            Add(Bounds(piece, toWorld));
        }
    }

    /// <summary>
    /// The origin is the upper left corner and y grows upwards, so the height is subtracted.
    /// </summary>
    public void Text(ITextBlock text, Vector2 origin, in Matrix4x4 toWorld, Color color, Look look) =>
        Add(Bounds([origin, origin + (text.Size * new Vector2(1, -1))], toWorld));

    /// <summary>
    /// Cutting with the clip below means that a nested clip can only narrow the area.
    /// </summary>
    public void PushClip(Rect area, in Matrix4x4 toWorld) =>
        _clips.Push(Rectangle.Intersect(_clips.Peek(), Bounds([new(area.X, area.Y), new(area.Right, area.Top)], toWorld)));

    public void PopClip() => _clips.Pop();

    public void PushMask(Sprite shape, Rect target, in Matrix4x4 toWorld, bool inverted)
    {
    }

    public void PopMask()
    {
    }

    public void Dispose()
    {
        _page.Dispose();
        _sprites.Dispose();
    }

    private void Add(Rectangle place)
    {
        var visible = Rectangle.Intersect(_clips.Peek(), place);
        if (!visible.IsEmpty)
        {
            _places.Add(visible);
        }
    }

    /// <summary>
    /// World coordinates have their origin in the middle and y upwards, pixels have it in the upper
    /// left corner and y downwards. In a target of 562x1218 the world's (0, 0) lands on pixel (281,
    /// 609), and the highest y gives the top edge.
    /// </summary>
    private Rectangle Bounds(ReadOnlySpan<Vector2> corners, in Matrix4x4 toWorld)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in corners)
        {
            var place = Vector2.Transform(corner, toWorld) * _target.Height / Stage.WorldHeight;
            (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
        }

        return new Rectangle((int)(low.X + (_target.Width / 2f)), (int)((_target.Height / 2f) - high.Y), (int)(high.X - low.X), (int)(high.Y - low.Y));
    }
}
