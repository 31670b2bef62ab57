using System.Collections.Concurrent;
using Korvalith.Engine.Platform;
using SkiaSharp;
using Svg.Skia;

namespace Korvalith.Desktop.Drawing;

/// <summary>The sprites' files, each read once, as pixels of any size. Serves many threads.</summary>
internal sealed class Drawings(string folder)
{
    private readonly ConcurrentDictionary<string, Lazy<SKPicture?>> _pictures = new();
    private readonly Lock _reading = new();

    /// <summary>None when the file is missing, broken or empty.</summary>
    public Raster? Draw(string path, int width, int height)
    {
        try
        {
            return _pictures.GetOrAdd(path, key => new Lazy<SKPicture?>(() => Read(key))).Value is not { } picture ? null : Raster.Draw(width, height, extend: true, canvas =>
            {
                canvas.Scale(width / picture.CullRect.Width, height / picture.CullRect.Height);
                canvas.Translate(-picture.CullRect.Left, -picture.CullRect.Top);
                canvas.DrawPicture(picture);
            });
        }
        catch (Exception problem)
        {
            // One picture less is no reason to stop the frame that waits for it.
            PlatformLog.Warning($"Can't draw the picture {path}: {problem.Message}");
            return null;
        }
    }

    // The reader shares some of its state.
    private SKPicture? Read(string path)
    {
        lock (_reading)
        {
            if (new SKSvg().Load(Path.Combine(folder, $"{path}.svg")) is { CullRect.IsEmpty: false } picture)
            {
                return picture;
            }

            PlatformLog.Warning($"The picture {path} is empty");
            return null;
        }
    }
}
