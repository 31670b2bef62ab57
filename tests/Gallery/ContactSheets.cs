/*
 * Gathers named pictures and writes them as numbered PNG sheets. Add keeps a copy and writes a
 * sheet by itself once the grid is full; the caller must call Finish at the end, or the last,
 * partly filled sheet is lost. Pictures are expected in the size given to the constructor, since
 * it sets the grid.
 */
using SkiaSharp;

namespace Korvalith.Gallery;

/// <summary>Puts pictures side by side under their names, so that what doesn't match shows.</summary>
internal sealed class ContactSheets(string folder, int width, int height)
{
    private const int Breadth = 1900;
    private const int Gap = 12;
    private const int Caption = 22;

    private static readonly SKColor Background = new(0x40, 0x40, 0x48);

    /// <summary>
    /// For pictures 300 wide this is 1888 / 312, so 6 columns. At least one remains when a picture
    /// is wider than the sheet.
    /// </summary>
    private readonly int _columns = Math.Max(1, (Breadth - Gap) / (width + Gap));
    private readonly int _rows = Math.Max(1, (Breadth - Gap) / (height + Caption + Gap));
    private readonly List<(string Name, SKBitmap Picture)> _pictures = [];
    private int _sheet;

    public void Add(string name, SKBitmap picture)
    {
        // The copy belongs to this class until Finish disposes it, so callers may reuse or dispose
        // their own.
        _pictures.Add((name, picture.Copy()));
        if (_pictures.Count == _columns * _rows)
        {
            Finish();
        }
    }

    /// <summary>Writes what has gathered.</summary>
    public void Finish()
    {
        if (_pictures.Count == 0)
        {
            return;
        }

        Directory.CreateDirectory(folder);
        // Rounds up, so 7 pictures in 6 columns take 2 rows and a short sheet isn't padded.
        var rows = (_pictures.Count + _columns - 1) / _columns;
        using var sheet = new SKBitmap(Gap + (_columns * (width + Gap)), Gap + (rows * (height + Caption + Gap)));
        using var canvas = new SKCanvas(sheet);
        using var face = SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", "Roboto-Regular.ttf"));
        using var font = new SKFont(face, 16);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(Background);
        for (var i = 0; i < _pictures.Count; i++)
        {
            var left = Gap + (i % _columns * (width + Gap));
            var top = Gap + (i / _columns * (height + Caption + Gap));
            canvas.DrawText(_pictures[i].Name, left, top + 16, SKTextAlign.Left, font, paint);
            canvas.DrawBitmap(_pictures[i].Picture, left, top + Caption, SKSamplingOptions.Default);
            _pictures[i].Picture.Dispose();
        }

        _pictures.Clear();
        // Numbers start at 01 for each instance, and a file of the same name is overwritten.
        using var file = File.Create(Path.Combine(folder, $"{++_sheet:00}.png"));
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
