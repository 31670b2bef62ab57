using System.Numerics;
using Korvalith.Desktop.Text;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Korvalith.Desktop.Drawing;

/// <summary>Paints the world onto a part of the current render target.</summary>
internal sealed class Painter : IPainter, IDisposable
{
    private const int LongestRememberedClip = 64;

    private readonly GraphicsDevice _device;
    private readonly Atlas _atlas;
    private readonly Pictures _pictures;
    private readonly Letters _letters;
    private readonly Batch _batch;
    private readonly MaskLayers _masks;
    private readonly Sharpness _sharpness = new();
    private readonly Stack<Rectangle> _clips = new(LongestRememberedClip);
    private readonly Stack<bool> _clipIsMask = new(LongestRememberedClip);
    private Rectangle _clip;
    private Vector2 _center;
    private float _pixelsPerWorld;

    public Painter(GraphicsDevice device, string spriteFolder, Fonts fonts)
    {
        _device = device;
        _atlas = new Atlas(device);
        _pictures = new Pictures(spriteFolder, _atlas);
        _letters = new Letters(fonts, _atlas);
        _batch = new Batch(device);
        _masks = new MaskLayers(device, _batch);
    }

    /// <summary>How many calls the last frame took.</summary>
    public int DrawCalls => _batch.DrawCalls;

    /// <summary>Draws everything at its exact size at once, as a still picture wants it.</summary>
    public bool IsStill
    {
        set => _sharpness.Patience = value ? 0 : 10;
    }

    /// <param name="target">Where to paint; the window when there is none.</param>
    /// <param name="screen">The part that shows the world.</param>
    /// <param name="canvasHeight">The screen's height in canvas units.</param>
    public void Begin(RenderTarget2D? target, Rectangle screen, float canvasHeight)
    {
        var natural = screen.Height / canvasHeight;
        if (natural != _sharpness.Natural || _atlas.IsFull)
        {
            _sharpness.Natural = natural;
            _pictures.Clear();
            _letters.Clear();
            _atlas.Clear();
        }

        _sharpness.NextFrame();
        _center = new Vector2(screen.X + (screen.Width / 2f), screen.Y + (screen.Height / 2f));
        _pixelsPerWorld = screen.Height / Stage.WorldHeight;
        _clip = screen;
        _device.SetRenderTarget(target);
        _batch.Begin(_device.Viewport.Width, _device.Viewport.Height);
        _batch.SetClip(_clip);
        _masks.Begin(target);
    }

    public void End()
    {
        _batch.Flush();
        _clips.Clear();
        _clipIsMask.Clear();
    }

    public void Quad(Sprite? sprite, Rect target, Rect part, in Matrix4x4 toWorld, Color color, Look look)
    {
        if (color.A <= 0 || target.Width == 0 || target.Height == 0)
        {
            return;
        }

        var toPixels = ToPixels(toWorld);
        if (sprite is null)
        {
            _batch.Quad(_atlas.White, Corners.Of(target, toPixels), color, look);
        }
        else if (IsVisible(target, toPixels) && Raster(sprite, target, part, toPixels) is { } region)
        {
            _batch.Quad(region.Part(part), Snapped(region, target, part, toPixels), color, look);
        }
    }

    public void Mesh(Sprite? sprite, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix4x4 toWorld, Look look)
    {
        var toPixels = ToPixels(toWorld);
        var found = sprite is null ? _atlas.White : _pictures.Find(sprite, sprite.Size * _sharpness.For(ScaleOf(toPixels)));
        if (found is not { } region)
        {
            return;
        }

        var size = region.To - region.From;
        var shape = _batch.Add(region.Page, vertices.Length, indices.Length);
        var packedLook = Batch.Pack(look);
        for (var i = 0; i < vertices.Length; i++)
        {
            ref var corner = ref shape.Vertices[i];
            corner.Position = _batch.ToDevice(Vector2.Transform(vertices[i].Position, toPixels));
            corner.Texture = region.From + (vertices[i].Texture * size);
            corner.Color = Batch.Pack(vertices[i].Color);
            corner.Look = packedLook;
        }

        for (var i = 0; i < indices.Length; i++)
        {
            shape.Indices[i] = (short)(shape.First + indices[i]);
        }
    }

    public void Text(ITextBlock text, Vector2 origin, in Matrix4x4 toWorld, Color color, Look look)
    {
        var block = (TextBlock)text;
        var toPixels = ToPixels(toWorld);
        if (color.A <= 0 || !IsVisible(new Rect(origin.X, origin.Y - block.Size.Y, block.Size.X, block.Size.Y), toPixels))
        {
            return;
        }

        var scale = _sharpness.For(ScaleOf(toPixels));
        if (scale <= 0)
        {
            return;
        }

        var style = block.Style;
        if (style.StrokeWidth > 0)
        {
            var stroke = MathF.Round(style.StrokeWidth * scale * 4) / 4;
            AddLetters(block, origin, toPixels, scale, stroke, style.StrokeColor.WithAlpha(style.StrokeColor.A * color.A), useOwnColors: false, look);
        }

        AddLetters(block, origin, toPixels, scale, 0, color, useOwnColors: true, look);
        foreach (var picture in block.Pictures)
        {
            var corner = origin + new Vector2(picture.Place.X, -picture.Place.Y - picture.Size.Y);
            Quad(picture.Sprite, new Rect(corner, picture.Size), new Rect(0, 0, 1, 1), toWorld, Color.White.WithAlpha(color.A), look);
        }
    }

    public void PushClip(Rect area, in Matrix4x4 toWorld)
    {
        var toPixels = ToPixels(toWorld);
        _clips.Push(_clip);
        var isUpright = IsUpright(toPixels);
        _clipIsMask.Push(!isUpright);
        if (isUpright)
        {
            var a = Vector2.Transform(area.Min, toPixels);
            var b = Vector2.Transform(area.Max, toPixels);
            Narrow(Vector2.Min(a, b), Vector2.Max(a, b));
        }
        else
        {
            PushMask(null, area, toPixels, inverted: false);
        }
    }

    public void PopClip()
    {
        if (_clipIsMask.Pop())
        {
            _masks.Pop();
        }

        _clip = _clips.Pop();
        _batch.SetClip(_clip);
    }

    public void PushMask(Sprite shape, Rect target, in Matrix4x4 toWorld, bool inverted)
    {
        _clips.Push(_clip);
        PushMask(shape, target, ToPixels(toWorld), inverted);
    }

    public void PopMask()
    {
        _masks.Pop();
        _clip = _clips.Pop();
        _batch.SetClip(_clip);
    }

    public void Dispose()
    {
        _masks.Dispose();
        _batch.Dispose();
        _atlas.Dispose();
    }

    private static bool IsUpright(in Matrix3x2 m) => MathF.Abs(m.M12) + MathF.Abs(m.M21) < 0.0001f;

    private static float ScaleOf(in Matrix3x2 m) => MathF.Max(new Vector2(m.M11, m.M12).Length(), new Vector2(m.M21, m.M22).Length());

    private Matrix3x2 ToPixels(in Matrix4x4 m) => new(
        m.M11 * _pixelsPerWorld,
        -m.M12 * _pixelsPerWorld,
        m.M21 * _pixelsPerWorld,
        -m.M22 * _pixelsPerWorld,
        _center.X + (m.M41 * _pixelsPerWorld),
        _center.Y - (m.M42 * _pixelsPerWorld));

    private bool IsVisible(Rect rect, in Matrix3x2 toPixels)
    {
        var corners = Corners.Of(rect, toPixels);
        var (min, max) = (corners.Min, corners.Max);
        return max.X >= _clip.Left && min.X <= _clip.Right && max.Y >= _clip.Top && min.Y <= _clip.Bottom;
    }

    // A picture with borders is drawn at its natural size, since only its middle is stretched.
    private Region? Raster(Sprite sprite, Rect target, Rect part, in Matrix3x2 toPixels)
    {
        var whole = sprite.Borders.IsEmpty ? Vector2.Abs(target.Size / part.Size) : sprite.Size;
        return _pictures.Find(sprite, whole * _sharpness.For(ScaleOf(toPixels)));
    }

    // Upright pictures start on whole pixels, and whole ones keep the size at which they were rasterised: that is what makes them sharp.
    private static Corners Snapped(Region region, Rect target, Rect part, in Matrix3x2 toPixels)
    {
        var corners = Corners.Of(target, toPixels);
        if (!IsUpright(toPixels))
        {
            return corners;
        }

        var min = Round(corners.LeftTop);
        var max = Round(corners.RightBottom);
        var raster = new Vector2(region.Width, region.Height);
        if (part is { Width: 1, Height: 1 } && Vector2.DistanceSquared(corners.RightBottom - corners.LeftTop, raster) < 1)
        {
            max = min + raster;
        }

        return Corners.Upright(min, max);
    }

    private static Vector2 Round(Vector2 place) => new(MathF.Floor(place.X + 0.5f), MathF.Floor(place.Y + 0.5f));

    private void AddLetters(TextBlock block, Vector2 origin, in Matrix3x2 toPixels, float scale, float stroke, Color color, bool useOwnColors, Look look)
    {
        // On whole pixels when nothing is turned or in motion; otherwise wherever the matrix leads.
        var isCrisp = IsUpright(toPixels) && toPixels.M11 > 0 && MathF.Abs((toPixels.M11 / scale) - 1) < 0.003f;
        var size = block.Style.Size * scale;
        var start = Round(Vector2.Transform(origin, toPixels));
        foreach (var placed in block.Letters)
        {
            var place = placed.Place * scale;
            var step = 0;
            if (isCrisp)
            {
                var quarters = (int)MathF.Round(place.X * Letters.Steps);
                step = quarters % Letters.Steps;
                place = new Vector2(quarters / Letters.Steps, MathF.Round(place.Y));
            }

            if (_letters.Find(placed.Font, placed.Glyph, size, stroke, step) is not { } letter)
            {
                continue;
            }

            var region = letter.Region;
            var min = place + new Vector2(letter.Left, letter.Top);
            var max = min + new Vector2(region.Width, region.Height);
            var corners = isCrisp
                ? Corners.Upright(start + min, start + max)
                : Corners.Of(new Rect(origin.X + (min.X / scale), origin.Y - (max.Y / scale), (max.X - min.X) / scale, (max.Y - min.Y) / scale), toPixels);
            var own = useOwnColors && placed.Color is { } special ? special.WithAlpha(special.A * color.A) : color;
            _batch.Quad(region, corners, own, look);
        }
    }

    private void Narrow(Vector2 min, Vector2 max)
    {
        (min, max) = (Round(min), Round(max));
        _clip = Rectangle.Intersect(_clip, new Rectangle((int)min.X, (int)min.Y, (int)(max.X - min.X), (int)(max.Y - min.Y)));
        _batch.SetClip(_clip);
    }

    private void PushMask(Sprite? shape, Rect target, in Matrix3x2 toPixels, bool inverted)
    {
        var corners = Corners.Of(target, toPixels);
        if (!inverted)
        {
            Narrow(corners.Min - Vector2.One, corners.Max + Vector2.One);
        }

        _masks.Push(inverted, _atlas.White);
        if (shape is null)
        {
            _batch.Quad(_atlas.White, corners, Color.White, default);
        }
        else if (Raster(shape, target, new Rect(0, 0, 1, 1), toPixels) is { } region)
        {
            _batch.Quad(region, corners, Color.White, default);
        }

        _masks.Apply();
    }
}
