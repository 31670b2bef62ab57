using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Korvalith.Desktop.Drawing;

/// <summary>Collects triangles, placed in pixels, and sends them to the device in as few calls as textures, clips and masks allow.</summary>
internal sealed class Batch : IDisposable
{
    private const int MostVertices = 32768;

    private readonly RasterizerState _clipping = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    private readonly GraphicsDevice _device;
    private readonly PaintEffect _open;
    private readonly PaintEffect _masked;
    private readonly PaintVertex[] _vertices = new PaintVertex[MostVertices];
    private readonly short[] _indices = new short[MostVertices * 3 / 2];
    private Vector2 _toDevice;
    private Rectangle _clip;
    private Texture2D? _page;
    private Texture2D? _mask;
    private bool _isExact = true;
    private int _vertexCount;
    private int _indexCount;

    public Batch(GraphicsDevice device)
    {
        _device = device;
        _open = new PaintEffect(device, masked: false);
        _masked = new PaintEffect(device, masked: true);
    }

    public int DrawCalls { get; private set; }

    public BlendState Blending { get; set; } = BlendState.AlphaBlend;

    public void Begin(int width, int height)
    {
        _toDevice = new Vector2(2f / width, -2f / height);
        DrawCalls = 0;
    }

    public void SetClip(Rectangle clip)
    {
        if (clip != _clip)
        {
            Flush();
            _clip = clip;
        }
    }

    public void SetMask(Texture2D? mask)
    {
        if (mask != _mask)
        {
            Flush();
            _mask = mask;
        }
    }

    /// <summary>Room for a shape's corners and triangles; the caller fills both. Indices count from the returned base.</summary>
    public Shape Add(Texture2D page, int vertices, int indices)
    {
        var shape = Reserve(page, vertices, indices);
        _isExact = false;
        return shape;
    }

    public void Quad(in Region region, in Corners corners, Color color, Look look)
    {
        var (from, to) = (region.From, region.To);
        var shape = Reserve(region.Page, 4, 6);
        var packedColor = Pack(color);
        var packedLook = Pack(look);
        _isExact = _isExact && IsExact(region, corners);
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

    public Vector2 ToDevice(Vector2 pixel) => (pixel * _toDevice) + new Vector2(-1, 1);

    public void Flush()
    {
        if (_indexCount > 0 && _clip is { Width: > 0, Height: > 0 })
        {
            Send();
        }

        _vertexCount = _indexCount = 0;
        _isExact = true;
    }

    public void Dispose()
    {
        _open.Dispose();
        _masked.Dispose();
    }

    public static uint Pack(Color color)
    {
        var alpha = Math.Clamp(color.A, 0, 1);
        return Byte(color.R * alpha) | (Byte(color.G * alpha) << 8) | (Byte(color.B * alpha) << 16) | (Byte(alpha) << 24);
    }

    public static uint Pack(Look look) => Byte(look.Grey) | (Byte(look.Brighten) << 8) | (Byte(-look.Brighten) << 16);

    private static uint Byte(float value) => (uint)((Math.Clamp(value, 0, 1) * 255) + 0.5f);

    private void Send()
    {
        _device.BlendState = Blending;
        _device.DepthStencilState = DepthStencilState.None;
        _device.RasterizerState = _clipping;
        _device.ScissorRectangle = _clip;

        // Pixels that fall on pixels need no blending of neighbours, which is what costs most without a graphics card.
        _device.SamplerStates[0] = _isExact ? SamplerState.PointClamp : SamplerState.LinearClamp;
        _device.SamplerStates[PaintEffect.MaskSlot] = SamplerState.PointClamp;
        (_mask is null ? _open : _masked).Begin(_page!, _mask);
        _device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, _vertices, 0, _vertexCount, _indices, 0, _indexCount / 3);
        DrawCalls++;
    }

    private Shape Reserve(Texture2D page, int vertices, int indices)
    {
        if (page != _page || _vertexCount + vertices > _vertices.Length || _indexCount + indices > _indices.Length)
        {
            Flush();
        }

        _page = page;
        var shape = new Shape(_vertices.AsSpan(_vertexCount, vertices), _indices.AsSpan(_indexCount, indices), _vertexCount);
        _vertexCount += vertices;
        _indexCount += indices;
        return shape;
    }

    private static bool IsExact(in Region region, in Corners corners)
    {
        var texels = (region.To - region.From) * new Vector2(region.Page.Width, region.Page.Height);
        var isUpright = corners.LeftTop.Y == corners.RightTop.Y && corners.LeftTop.X == corners.LeftBottom.X;
        return texels == Vector2.Zero
            || (isUpright && IsWhole(corners.LeftTop) && Vector2.DistanceSquared(texels, corners.RightBottom - corners.LeftTop) < 0.0001f);
    }

    private static bool IsWhole(Vector2 place) => place == new Vector2(MathF.Floor(place.X), MathF.Floor(place.Y));

    public readonly ref struct Shape(Span<PaintVertex> vertices, Span<short> indices, int first)
    {
        public Span<PaintVertex> Vertices { get; } = vertices;

        public Span<short> Indices { get; } = indices;

        public int First { get; } = first;
    }
}
