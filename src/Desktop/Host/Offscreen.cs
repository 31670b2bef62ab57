using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Korvalith.Desktop.Host;

/// <summary>
/// A graphics device whose window nobody needs to see; draws onto pictures of any size. It stays until the process ends, as closing
/// the graphics library may never return on a busy machine.
/// </summary>
public sealed class Offscreen
{
    private readonly Microsoft.Xna.Framework.Game _game = new();

    public Offscreen()
    {
        _ = new GraphicsDeviceManager(_game) { GraphicsProfile = GraphicsProfile.HiDef, PreferredBackBufferWidth = 64, PreferredBackBufferHeight = 64 };
        _game.RunOneFrame();
    }

    public GraphicsDevice Device => _game.GraphicsDevice;

    public SKBitmap Draw(int width, int height, Action<RenderTarget2D> draw)
    {
        using var target = new RenderTarget2D(Device, width, height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        draw(target);
        Device.SetRenderTarget(null);
        var pixels = new byte[width * height * 4];
        target.GetData(pixels);
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        pixels.CopyTo(picture.GetPixelSpan());
        // Only with a frame presented does the graphics library free what was given up.
        Device.Present();
        return picture;
    }
}
