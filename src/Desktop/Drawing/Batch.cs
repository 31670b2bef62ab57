/*
 * Turns shapes into layers of triangles and draws them layer by layer, oldest first. Begin sets
 * the screen size, which placing a shape divides by. Add and Quad take a layer from Find, which
 * joins an earlier one where the order on the screen allows it. Flush sends the layers; Drop lets
 * them go. The clip belongs to a layer's kind, but mask and blending are read only on sending, so
 * waiting shapes must go out before either changes.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Korvalith.Desktop.Drawing;

/// <summary>
/// Collects triangles, placed in pixels, and sends them to the device in few calls. A shape joins an earlier layer of its kind when
/// nothing in between touches it, so that a list of many cards takes no more calls than one card.
/// </summary>
internal sealed class Batch : IDisposable
{
    /// <summary>
    /// Without culling, since a mirrored shape has its corners in the opposite order.
    /// </summary>
    private readonly RasterizerState _clipping = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    private readonly GraphicsDevice _device;
    private readonly PaintEffect _plain;
    private readonly PaintEffect _dressed;
    private readonly PaintEffect _masked;
    private readonly List<Layer> _layers = [];
    /// <summary>
    /// Layers in use; those beyond it stay in the list so that their arrays serve again.
    /// </summary>
    private int _count;
    private Vector2 _size;
    private Rectangle _clip;
    private Texture2D? _mask;

    public Batch(GraphicsDevice device)
    {
        _device = device;
        _plain = new PaintEffect(device, dressed: false, masked: false);
        _dressed = new PaintEffect(device, dressed: true, masked: false);
        _masked = new PaintEffect(device, dressed: true, masked: true);
    }

    public int DrawCalls { get; private set; }

    /// <summary>
    /// Applies to whatever still waits, so call Flush before changing it.
    /// </summary>
    public BlendState Blending { get; set; } = BlendState.AlphaBlend;

    public void Begin(int width, int height)
    {
        _size = new Vector2(width, height);
        DrawCalls = 0;
    }

    /// <summary>
    /// Needs no flush: waiting layers keep the clip they were begun with.
    /// </summary>
    public void SetClip(Rectangle clip) => _clip = clip;

    public void SetMask(Texture2D? mask)
    {
        if (mask != _mask)
        {
            Flush();
            _mask = mask;
        }
    }

    /// <summary>Room for a shape's corners and triangles; the caller fills both. Indices count from the returned base.</summary>
    public Shape Add(Texture2D page, Vector2 min, Vector2 max, int vertices, int indices, Look look) =>
        Find(new Kind(page, _clip), min, max, vertices).Add(vertices, indices, isExact: false, look);

    public void Quad(in Region region, in Corners corners, Color color, Look look)
    {
        var (from, to) = (region.From, region.To);
        var shape = Find(new Kind(region.Page, _clip), corners.Min, corners.Max, 4).Add(4, 6, IsExact(region, corners), look);
        var packedColor = Pack(color);
        var packedLook = Pack(look);
        shape.Vertices[0] = new PaintVertex { Position = ToDevice(corners.LeftTop), Texture = from, Color = packedColor, Look = packedLook };
        shape.Vertices[1] = new PaintVertex { Position = ToDevice(corners.RightTop), Texture = new Vector2(to.X, from.Y), Color = packedColor, Look = packedLook };
        shape.Vertices[2] = new PaintVertex { Position = ToDevice(corners.RightBottom), Texture = to, Color = packedColor, Look = packedLook };
        shape.Vertices[3] = new PaintVertex { Position = ToDevice(corners.LeftBottom), Texture = new Vector2(from.X, to.Y), Color = packedColor, Look = packedLook };
        var first = (short)shape.First;
        shape.Indices[0] = first;
        shape.Indices[1] = (short)(first + 1);
        shape.Indices[2] = (short)(first + 2);
        shape.Indices[3] = first;
        shape.Indices[4] = (short)(first + 2);
        shape.Indices[5] = (short)(first + 3);
    }

    /// <summary>
    /// From pixels with y down to the device's -1 to 1 with y up: on 800 x 600, (0, 0) becomes (-1,
    /// 1) and (400, 300) becomes (0, 0).
    /// </summary>
    public Vector2 ToDevice(Vector2 pixel) => (pixel * new Vector2(2, -2) / _size) + new Vector2(-1, 1);

    public void Flush()
    {
        for (var i = 0; i < _count; i++)
        {
            // An empty clip lets no pixel through, so the call is saved.
            if (_layers[i].Kind.Clip is { Width: > 0, Height: > 0 })
            {
                Send(_layers[i]);
            }
        }

        Drop();
    }

    /// <summary>Forgets what wasn't sent yet.</summary>
    public void Drop() => _count = 0;

    public void Dispose()
    {
        _plain.Dispose();
        _dressed.Dispose();
        _masked.Dispose();
    }

    /// <summary>
    /// Premultiplied, red in the lowest byte: red at alpha 0.5 gives 128 for both red and alpha,
    /// 0x80000080.
    /// </summary>
    public static uint Pack(Color color)
    {
        var alpha = Math.Clamp(color.A, 0, 1);
        return Byte(color.R * alpha) | (Byte(color.G * alpha) << 8) | (Byte(color.B * alpha) << 16) | (Byte(alpha) << 24);
    }

    /// <summary>
    /// Brighten has a sign but bytes don't, so lightening and darkening get a byte each and
    /// clamping leaves one at zero: -0.5 gives 0x800000.
    /// </summary>
    public static uint Pack(Look look) => Byte(look.Grey) | (Byte(look.Brighten) << 8) | (Byte(-look.Brighten) << 16);

    private static uint Byte(float value) => (uint)((Math.Clamp(value, 0, 1) * 255) + 0.5f);

    private void Send(Layer layer)
    {
        var (page, clip) = layer.Kind;
        _device.BlendState = Blending;
        _device.DepthStencilState = DepthStencilState.None;
        _device.RasterizerState = _clipping;
        _device.ScissorRectangle = clip;

        // Pixels that fall on pixels need no blending of neighbours, which is what costs most without a graphics card.
        _device.SamplerStates[0] = layer.IsExact ? SamplerState.PointClamp : SamplerState.LinearClamp;
        // A mask is as large as the target, so each pixel reads its own counterpart. The masked
        // shader also applies the look, so it serves dressed and plain layers alike.
        _device.SamplerStates[PaintEffect.MaskSlot] = SamplerState.PointClamp;
        (_mask is not null ? _masked : layer.IsDressed ? _dressed : _plain).Begin(page, _mask);
        layer.Draw(_device);
        DrawCalls++;
    }

    /// <summary>
    /// Goes from the newest layer back. Joining an older layer means being drawn before the newer
    /// ones, so the search ends at the first unsuitable layer that shares a cell with the shape.
    /// Touching a layer of the same kind does no harm, as the shape is added after its contents.
    /// Only the part inside the clip counts. Cells are coarse, so a near miss may cost a call but
    /// not the order.
    /// </summary>
    private Layer Find(in Kind kind, Vector2 min, Vector2 max, int vertices)
    {
        var cells = Cells.Of(Vector2.Max(min, new Vector2(kind.Clip.Left, kind.Clip.Top)) / _size, Vector2.Min(max, new Vector2(kind.Clip.Right, kind.Clip.Bottom)) / _size);
        for (var i = _count - 1; i >= 0; i--)
        {
            if (_layers[i].Kind == kind && _layers[i].HasRoom(vertices))
            {
                _layers[i].Cover(cells);
                return _layers[i];
            }

            if (_layers[i].Touches(cells))
            {
                break;
            }
        }

        if (_count == _layers.Count)
        {
            _layers.Add(new Layer());
        }

        var layer = _layers[_count++];
        layer.Begin(kind);
        layer.Cover(cells);
        return layer;
    }

    /// <summary>
    /// True if each texel lands on one pixel: upright, starting on a whole pixel, and within 0.01
    /// pixels of the picture's size. A region shrunk to a point has one colour everywhere and
    /// passes at any size.
    /// </summary>
    private static bool IsExact(in Region region, in Corners corners)
    {
        var texels = (region.To - region.From) * new Vector2(region.Page.Width, region.Page.Height);
        var isUpright = corners.LeftTop.Y == corners.RightTop.Y && corners.LeftTop.X == corners.LeftBottom.X;
        return texels == Vector2.Zero
            || (isUpright && IsWhole(corners.LeftTop) && Vector2.DistanceSquared(texels, corners.RightBottom - corners.LeftTop) < 0.0001f);
    }

    private static bool IsWhole(Vector2 place) => place == new Vector2(MathF.Floor(place.X), MathF.Floor(place.Y));

    /// <summary>What one call to the device can't mix.</summary>
    internal readonly record struct Kind(Texture2D Page, Rectangle Clip);

    /// <summary>
    /// Fill it before adding another shape: a layer that grows moves to new arrays, and these spans
    /// would still point to the old ones.
    /// </summary>
    public readonly ref struct Shape(Span<PaintVertex> vertices, Span<short> indices, int first)
    {
        public Span<PaintVertex> Vertices { get; } = vertices;

        public Span<short> Indices { get; } = indices;

        public int First { get; } = first;
    }
}
