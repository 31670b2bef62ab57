using SkiaSharp;

namespace Korvalith.Desktop.Drawing;

/// <summary>A picture as pixels with a rim of one around it. Any thread may make one.</summary>
internal readonly record struct Raster(int Width, int Height, byte[] Pixels)
{
    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="extend">Repeats the outermost pixels in the rim, so that the picture's edges stay solid when it lies between pixels.</param>
    /// <param name="draw">Draws the picture from (0, 0) on.</param>
    public static Raster Draw(int width, int height, bool extend, Action<SKCanvas> draw)
    {
        var outerWidth = width + 2;
        var outerHeight = height + 2;
        using var bitmap = new SKBitmap(new SKImageInfo(outerWidth, outerHeight, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Translate(1, 1);
            canvas.ClipRect(new SKRect(0, 0, width, height), antialias: false);
            draw(canvas);
        }

        var pixels = bitmap.GetPixelSpan().ToArray();
        if (extend)
        {
            ExtendEdges(pixels, outerWidth, outerHeight);
        }

        return new Raster(width, height, pixels);
    }

    private static void ExtendEdges(byte[] pixels, int width, int height)
    {
        var rows = pixels.AsSpan();
        var stride = width * 4;
        for (var y = 1; y < height - 1; y++)
        {
            var row = rows.Slice(y * stride, stride);
            row.Slice(4, 4).CopyTo(row);
            row.Slice(stride - 8, 4).CopyTo(row[(stride - 4)..]);
        }

        rows.Slice(stride, stride).CopyTo(rows);
        rows.Slice((height - 2) * stride, stride).CopyTo(rows[((height - 1) * stride)..]);
    }
}
