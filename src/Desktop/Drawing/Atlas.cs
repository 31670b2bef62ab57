using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Korvalith.Desktop.Drawing;

/// <summary>Rasterises pictures onto shared pages. Large ones get a page of their own.</summary>
internal sealed class Atlas(GraphicsDevice device) : IDisposable
{
    // The device clears a new page at once, and a large one would hold up the frame.
    private const int PageSize = 1024;
    private const int LargestShared = 500;
    private const long MostPixels = 48L * 1024 * 1024;

    private readonly List<Texture2D> _pages = [];
    private readonly List<Shelf> _shelves = [];
    private Texture2D? _open;
    private int _nextShelf;
    private long _pixels;
    private Region? _white;

    /// <summary>A spot without a picture, for plain colours.</summary>
    public Region White => _white ??= Shrunk(Add(3, 3, extend: false, canvas => canvas.Clear(SKColors.White)));

    public bool IsFull => _pixels > MostPixels;

    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="extend">Repeats the outermost pixels around the picture, so that its edges stay solid when it lies between pixels.</param>
    /// <param name="draw">Draws the picture from (0, 0) on.</param>
    public Region Add(int width, int height, bool extend, Action<SKCanvas> draw) => Add(Raster.Draw(width, height, extend, draw));

    /// <summary>Gives a finished raster its place.</summary>
    public Region Add(in Raster raster)
    {
        var (width, height) = (raster.Width, raster.Height);
        var outerWidth = width + 2;
        var outerHeight = height + 2;
        var (page, x, y) = Place(outerWidth, outerHeight);
        page.SetData(0, new Rectangle(x, y, outerWidth, outerHeight), raster.Pixels, 0, raster.Pixels.Length);
        var scale = new Vector2(1f / page.Width, 1f / page.Height);
        return new Region(page, width, height, new Vector2(x + 1, y + 1) * scale, new Vector2(x + 1 + width, y + 1 + height) * scale);
    }

    public void Clear()
    {
        _pages.ForEach(page => page.Dispose());
        _pages.Clear();
        _shelves.Clear();
        _open = null;
        _white = null;
        _pixels = 0;
    }

    public void Dispose() => Clear();

    // To its middle, so that stretching it never shows an edge.
    private static Region Shrunk(in Region region)
    {
        var middle = (region.From + region.To) / 2;
        return region with { From = middle, To = middle };
    }

    private (Texture2D Page, int X, int Y) Place(int width, int height)
    {
        if (width > LargestShared || height > LargestShared)
        {
            return (AddPage(width, height), 0, 0);
        }

        // A little taller than asked for, so that near relatives share a shelf.
        var shelfHeight = (height + 7) / 8 * 8;
        var shelf = _shelves.Find(shelf => shelf.Height >= height && shelf.Height <= shelfHeight * 5 / 4 && shelf.Used + width <= PageSize) ?? AddShelf(shelfHeight);
        var x = shelf.Used;
        shelf.Used += width;
        return (shelf.Page, x, shelf.Y);
    }

    private Shelf AddShelf(int height)
    {
        if (_open is null || _nextShelf + height > PageSize)
        {
            _open = AddPage(PageSize, PageSize);
            _nextShelf = 0;
        }

        var shelf = new Shelf(_open, _nextShelf, height);
        _nextShelf += height;
        _shelves.Add(shelf);
        return shelf;
    }

    private Texture2D AddPage(int width, int height)
    {
        var page = new Texture2D(device, width, height);

        // Making a texture silently takes the place of a bound one; the device must forget what it believes to be bound.
        device.Textures[0] = null;
        device.Textures[PaintEffect.MaskSlot] = null;

        _pages.Add(page);
        _pixels += (long)width * height;
        return page;
    }

    private sealed class Shelf(Texture2D page, int y, int height)
    {
        public Texture2D Page => page;

        public int Y => y;

        public int Height => height;

        public int Used { get; set; }
    }
}
