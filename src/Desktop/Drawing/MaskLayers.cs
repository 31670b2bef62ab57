/*
 * Keeps a stack of mask images and hands the innermost to the batch. Push directs drawing into a
 * new image, the caller draws the shape, Apply returns to the target and puts the mask to use, and
 * Pop goes back to the outer one. Begin must come first, as it sets target and size.
 */
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Korvalith.Desktop.Drawing;

/// <summary>
/// Masks with soft edges: each is an image of the whole target that says how much of every pixel may be seen. Nested masks are drawn
/// through the outer one.
/// </summary>
internal sealed class MaskLayers(GraphicsDevice device, Batch batch) : IDisposable
{
    /// <summary>
    /// Keeps what is there times one minus the shape's alpha: 0.25 drawn over full white leaves
    /// 0.75.
    /// </summary>
    private readonly BlendState _remove = new()
    {
        ColorSourceBlend = Blend.Zero,
        AlphaSourceBlend = Blend.Zero,
        ColorDestinationBlend = Blend.InverseSourceAlpha,
        AlphaDestinationBlend = Blend.InverseSourceAlpha,
    };

    private readonly List<RenderTarget2D> _layers = [];
    private RenderTarget2D? _target;
    private int _width;
    private int _height;
    private int _depth;

    public void Begin(RenderTarget2D? target)
    {
        var (width, height) = (device.Viewport.Width, device.Viewport.Height);
        _target = target;
        _depth = 0;
        // Dispose only empties the list here; Push makes images of the new size.
        if (width != _width || height != _height)
        {
            Dispose();
            (_width, _height) = (width, height);
        }
    }

    /// <summary>Until <see cref="Apply"/> everything drawn is the mask's shape.</summary>
    public void Push(bool inverted, in Region white)
    {
        // What waits belongs to the previous target. The outer mask stays set, so the new shape is
        // cut by it.
        batch.Flush();
        if (_depth == _layers.Count)
        {
            _layers.Add(new RenderTarget2D(device, _width, _height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents));
        }

        device.SetRenderTarget(_layers[_depth++]);
        device.Clear(Color.Transparent);
        if (inverted)
        {
            batch.Quad(white, Corners.Upright(Vector2.Zero, new Vector2(_width, _height)), Engine.Geometry.Color.White, default);
            batch.Flush();
            batch.Blending = _remove;
        }
    }

    public void Apply()
    {
        batch.Flush();
        batch.Blending = BlendState.AlphaBlend;
        device.SetRenderTarget(_target);
        batch.SetMask(_layers[_depth - 1]);
    }

    public void Pop()
    {
        // The image stays in the list for the next mask at this depth.
        _depth--;
        batch.SetMask(_depth > 0 ? _layers[_depth - 1] : null);
    }

    public void Dispose()
    {
        _layers.ForEach(layer => layer.Dispose());
        _layers.Clear();
    }
}
