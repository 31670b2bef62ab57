using SkiaSharp;

namespace Korvalith.Desktop.Drawing;

/// <summary>
/// A picture as pixels with a rim of one around it. Any thread may make one. The pixels aren't the collector's, which would let many
/// megabytes of them lie about before it looked.
/// </summary>
internal sealed class Raster : IDisposable
{
    private readonly SKBitmap _bitmap;

    private Raster(int width, int height, SKBitmap bitmap) => (Width, Height, _bitmap) = (width, height, bitmap);

    public int Width { get; }

    public int Height { get; }

    /// <summary>Row by row with the rim, four bytes each.</summary>
    public ReadOnlySpan<byte> Pixels => _bitmap.GetPixelSpan();

    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="extend">Repeats the outermost pixels in the rim, so that the picture's edges stay solid when it lies between pixels.</param>
    /// <param name="draw">Draws the picture from (0, 0) on.</param>
    public static Raster Draw(int width, int height, bool extend, Action<SKCanvas> draw)
    {
        var outerWidth = width + 2;
        var outerHeight = height + 2;
        var bitmap = new SKBitmap(new SKImageInfo(outerWidth, outerHeight, SKColorType.Rgba8888, SKAlphaType.Premul));
        try
        {
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear(SKColors.Transparent);
            canvas.Translate(1, 1);
            canvas.ClipRect(new SKRect(0, 0, width, height), antialias: false);
            draw(canvas);
        }
        catch
        {
            bitmap.Dispose();
            throw;
        }

        if (extend)
        {
            ExtendEdges(bitmap.GetPixelSpan(), outerWidth, outerHeight);
        }

        return new Raster(width, height, bitmap);
    }

    public void Dispose() => _bitmap.Dispose();

    private static void ExtendEdges(Span<byte> rows, int width, int height)
    {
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
