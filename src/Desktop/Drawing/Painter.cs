using System.Numerics;
using Korvalith.Desktop.Text;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Korvalith.Desktop.Drawing;

/// <summary>Paints the world onto a part of the current render target.</summary>
internal sealed partial class Painter : IPainter, IDisposable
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

    /// <summary>The workers have drawn all that was asked for.</summary>
    public bool IsIdle => _pictures.IsIdle;

    /// <inheritdoc cref="Pictures.Show"/>
    public Sprite Show(Texture2D texture, Rect part, Vector2 size) => _pictures.Show(texture, part, size);

    /// <param name="target">Where to paint; the window when there is none.</param>
    /// <param name="screen">The part that shows the world.</param>
    /// <param name="canvasHeight">The screen's height in canvas units.</param>
    public void Begin(RenderTarget2D? target, Rectangle screen, float canvasHeight)
    {
        _sharpness.NextFrame();

        // Nobody takes a photograph twice, and a window whose pictures are all gone would flicker.
        _pictures.IsComplete = target is not null;
        _atlas.WindowPixels = (long)screen.Width * screen.Height;
        if (_atlas.IsCrowded)
        {
            _pictures.MakeRoom();
        }

        if (_sharpness.Follow(screen.Width, screen.Height, screen.Height / canvasHeight) || _atlas.IsFull)
        {
            _pictures.Clear();
            _letters.Clear();
            _atlas.Clear();
            _pictures.IsComplete = true;
        }

        _pictures.NextFrame();
        _center = new Vector2(screen.X + (screen.Width / 2f), screen.Y + (screen.Height / 2f));
        _pixelsPerWorld = screen.Height / Stage.WorldHeight;
        _clip = screen;
        _device.SetRenderTarget(target);
        _batch.Begin(_device.Viewport.Width, _device.Viewport.Height);
        _masks.Begin(target);
    }

    /// <param name="mayRepeat">Whether the frame can be painted anew.</param>
    /// <returns>False when a short wait has brought more of what the frame lacked. Nothing of it is drawn then, for that is what costs time.</returns>
    public bool End(bool mayRepeat)
    {
        var isFinal = !mayRepeat || !_pictures.CatchUp();
        if (isFinal)
        {
            _batch.Flush();
        }
        else
        {
            _batch.Drop();
        }

        _clips.Clear();
        _clipIsMask.Clear();
        return isFinal;
    }

    /// <summary>Shows a picture around the screen, placed in pixels of the window. Comes before everything on the screen.</summary>
    public void Outside(Sprite sprite, Rectangle place, Color color)
    {
        _batch.SetClip(_device.Viewport.Bounds);
        if (Calm(sprite, new Vector2(place.Width, place.Height)) is { } region)
        {
            _batch.Quad(region, Corners.Upright(new Vector2(place.Left, place.Top), new Vector2(place.Right, place.Bottom)), color, default);
        }
    }

    /// <summary>From here on nothing shows outside the screen.</summary>
    public void EnterScreen() => _batch.SetClip(_clip);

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
        if (indices.Length == 0)
        {
            return;
        }

        var toPixels = ToPixels(toWorld);
        var found = sprite is null ? _atlas.White : _pictures.Find(sprite, sprite.Size * _sharpness.For(ScaleOf(toPixels)) * Enlargement(sprite, vertices, indices));
        if (found is not { } region)
        {
            return;
        }

        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var vertex in vertices)
        {
            var place = Vector2.Transform(vertex.Position, toPixels);
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
        }

        var size = region.To - region.From;
        var shape = _batch.Add(region.Page, min, max, vertices.Length, indices.Length, look);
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

    /// <summary>Has a picture drawn for whoever will show it like this, unless those on the screen need the room.</summary>
    public void Prepare(Sprite sprite, Rect target, Rect part, in Matrix4x4 toWorld)
    {
        var scale = ScaleOf(ToPixels(toWorld));
        if (_atlas.HasRoomAhead && scale > 0 && target is { Width: > 0, Height: > 0 })
        {
            _pictures.Prepare(sprite, WholeSize(sprite, target, part) * scale);
        }
    }

    public void Dispose()
    {
        _masks.Dispose();
        _batch.Dispose();
        _atlas.Dispose();
    }

    private static bool IsUpright(in Matrix3x2 m) => MathF.Abs(m.M12) + MathF.Abs(m.M21) < 0.0001f;

    private static float ScaleOf(in Matrix3x2 m) => MathF.Max(new Vector2(m.M11, m.M12).Length(), new Vector2(m.M21, m.M22).Length());

    // How much larger than the picture a mesh is, by its first edge. In coarse steps, as limbs stretch a little all the time.
    private static float Enlargement(Sprite sprite, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
    {
        var (a, b) = (vertices[indices[0]], vertices[indices[1]]);
        var ratio = Vector2.Distance(a.Position, b.Position) / Vector2.Distance(a.Texture * sprite.Size, b.Texture * sprite.Size);
        return ratio is > 1.05f and < 16 ? MathF.Pow(2, MathF.Ceiling(MathF.Log2(ratio) * 2) / 2) : 1;
    }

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
    private static Vector2 WholeSize(Sprite sprite, Rect target, Rect part) => sprite.Borders.IsEmpty ? Vector2.Abs(target.Size / part.Size) : sprite.Size;

    private Region? Raster(Sprite sprite, Rect target, Rect part, in Matrix3x2 toPixels)
    {
        var scale = ScaleOf(toPixels);
        var whole = WholeSize(sprite, target, part);
        if (_pictures.FindExact(sprite, whole * scale) is { } ready)
        {
            return ready;
        }

        var pixels = whole * _sharpness.For(scale);
        return Calm(sprite, pixels);
    }

    // Drawing each step of a resizing anew would cost more than anyone could see.
    private Region? Calm(Sprite sprite, Vector2 pixels) =>
        (_sharpness.IsResizing ? _pictures.FindNear(sprite, pixels) : null) ?? _pictures.Find(sprite, pixels);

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
}
