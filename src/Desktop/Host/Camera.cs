/*
 * Draws the stage onto a render target as large as the screen and shows the wanted area of it as a
 * sprite. Take leaves the film and the part behind, from which Encode makes a JPEG, so Take has to
 * come first.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Korvalith.Desktop.Host;

/// <summary>Takes pictures of a stage in the size in which it is seen.</summary>
internal sealed class Camera(GraphicsDevice device, StageView view, Stage stage) : ICamera, IDisposable
{
    private const int Quality = 85;

    private RenderTarget2D? _film;
    private Rect _part;

    public Sprite Take(Rect area)
    {
        var size = view.ScreenSize;
        // Without a film the first comparison is already true, so the second never meets null.
        if (_film?.Width != size.X || _film.Height != size.Y)
        {
            _film?.Dispose();
            _film = new RenderTarget2D(device, size.X, size.Y, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        }

        view.Draw(stage, _film);
        device.SetRenderTarget(null);
        // Kept as shares of the canvas, so that Encode can scale them to the film's pixels.
        _part = new Rect(area.Min / stage.CanvasSize, area.Size / stage.CanvasSize);
        return view.Show(_film, _part, area.Size);
    }

    public byte[] Encode()
    {
        var film = _film ?? throw new InvalidOperationException("No picture has been taken");
        // The canvas counts upwards, bitmap rows downwards: with Y 0.2, Top 0.7 and a height of
        // 1000, rows 300 to 800 are cut out.
        var area = SKRectI.Round(new SKRect(_part.X * film.Width, (1 - _part.Top) * film.Height, _part.Right * film.Width, (1 - _part.Y) * film.Height));
        var pixels = new byte[film.Width * film.Height * 4];
        film.GetData(pixels);
        using var whole = new SKBitmap(new SKImageInfo(film.Width, film.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        pixels.CopyTo(whole.GetPixelSpan());
        using var part = new SKBitmap();
        // The subset shares the pixels of the whole, which must therefore live until the encoding
        // is done.
        whole.ExtractSubset(part, area);
        using var file = part.Encode(SKEncodedImageFormat.Jpeg, Quality);
        return file.ToArray();
    }

    public void Dispose() => _film?.Dispose();
}
