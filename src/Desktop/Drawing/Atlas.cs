using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Korvalith.Desktop.Drawing;

/// <summary>Rasterises pictures onto shared pages. Large ones get a page of their own.</summary>
internal sealed class Atlas(GraphicsDevice device) : IDisposable
{
    // What lies on one page is drawn in one call.
    private const int PageSize = 2048;
    private const int LargestShared = 500;

    // Pictures grow with the window. The least is for windows so small that a few pages would fill them.
    private const long MostWindows = 60;
    private const long LeastPixels = 6L * PageSize * PageSize;

    // Kept from picture to picture, and small enough not to count.
    private readonly byte[] _rows = new byte[1 << 20];
    private readonly List<Texture2D> _pages = [];
    private readonly List<Shelf> _shelves = [];
    private Texture2D? _open;
    private int _nextShelf;
    private long _pixels;
    private Region? _white;

    /// <summary>A spot without a picture, for plain colours.</summary>
    public Region White => _white ??= Shrunk(Add(3, 3, extend: false, canvas => canvas.Clear(SKColors.White)));

    /// <summary>For what may be wanted later. It ends well before a crowd, or what a crowd made forgotten would bring on the next.</summary>
    public bool HasRoomAhead => _pixels < Limit * 3 / 4;

    /// <summary>Time to forget what nobody sees.</summary>
    public bool IsCrowded => _pixels > Limit;

    /// <summary>Beyond half as much again, since all of a crowd may be on the screen.</summary>
    public bool IsFull => _pixels > Limit * 3 / 2;

    /// <summary>How many the window has.</summary>
    public long WindowPixels { private get; set; }

    private long Limit => Math.Max(LeastPixels, WindowPixels * MostWindows);

    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="extend">Repeats the outermost pixels around the picture, so that its edges stay solid when it lies between pixels.</param>
    /// <param name="draw">Draws the picture from (0, 0) on.</param>
    public Region Add(int width, int height, bool extend, Action<SKCanvas> draw)
    {
        using var raster = Raster.Draw(width, height, extend, draw);
        return Add(raster);
    }

    /// <summary>Gives a finished raster its place.</summary>
    public Region Add(Raster raster)
    {
        var (width, height) = (raster.Width, raster.Height);
        var outerWidth = width + 2;
        var outerHeight = height + 2;
        var (page, x, y) = Place(outerWidth, outerHeight);
        Upload(page, new Rectangle(x, y, outerWidth, outerHeight), raster.Pixels);
        var scale = new Vector2(1f / page.Width, 1f / page.Height);
        return new Region(page, width, height, new Vector2(x + 1, y + 1) * scale, new Vector2(x + 1 + width, y + 1 + height) * scale);
    }

    /// <summary>Whether a picture lies on no page but its own, so that it can be forgotten without the others.</summary>
    public static bool IsAlone(in Region region) => IsAlone(region.Width + 2, region.Height + 2);

    /// <summary>Frees the page of a picture that is alone on it.</summary>
    public void Forget(in Region region)
    {
        _pages.Remove(region.Page);
        _pixels -= (long)region.Page.Width * region.Page.Height;
        region.Page.Dispose();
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

    private static bool IsAlone(int width, int height) => width > LargestShared || height > LargestShared;

    private void Upload(Texture2D page, Rectangle place, ReadOnlySpan<byte> pixels)
    {
        var stride = place.Width * 4;
        var most = _rows.Length / stride;
        for (var row = 0; row < place.Height; row += most)
        {
            var count = Math.Min(most, place.Height - row);
            pixels.Slice(row * stride, count * stride).CopyTo(_rows);
            page.SetData(0, new Rectangle(place.X, place.Y + row, place.Width, count), _rows, 0, count * stride);
        }
    }

    // To its middle, so that stretching it never shows an edge.
    private static Region Shrunk(in Region region)
    {
        var middle = (region.From + region.To) / 2;
        return region with { From = middle, To = middle };
    }

    private (Texture2D Page, int X, int Y) Place(int width, int height)
    {
        if (IsAlone(width, height))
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
