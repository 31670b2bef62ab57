/*
 * Turns the SVG files below a folder into sprites. Find answers from a cache and falls back on
 * Read, which joins the size given by the SVG's root element with the borders listed in
 * slices.json. Folder lists a directory and sends each name through Find, so both fill the same
 * cache.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Xml;
using Korvalith.Engine.Platform;

namespace Korvalith.Engine.Drawing;

/// <summary>Knows the pictures of a folder by what their files say of themselves, without drawing them.</summary>
public sealed class SvgSprites(string folder) : ISpriteSource
{
    /// <summary>
    /// A null entry records a path without a usable picture, so that its file is looked for, and
    /// warned about, only once.
    /// </summary>
    private readonly Dictionary<string, Sprite?> _known = [];
    private readonly Lazy<Dictionary<string, float[]>> _borders = new(() => ReadBorders(folder));

    /// <summary>The pictures that came with the program.</summary>
    public static SvgSprites Shipped { get; } = new(Path.Combine(ShippedContent.Folder, "sprites"));

    public string Root => folder;

    public Sprite? Find(string path)
    {
        if (!_known.TryGetValue(path, out var sprite))
        {
            _known[path] = sprite = Read(path);
        }

        return sprite;
    }

    public IReadOnlyList<Sprite> Folder(string path)
    {
        var directory = Path.Combine(folder, path);
        // Numeric ordering puts wave2 before wave10; names that yield no sprite are dropped.
        return !Directory.Exists(directory)
            ? []
            : [.. Directory.EnumerateFiles(directory, "*.svg")
                .Select(file => Path.GetFileNameWithoutExtension(file))
                .Order(StringComparer.Create(CultureInfo.InvariantCulture, CompareOptions.NumericOrdering))
                .Select(name => Find($"{path.TrimEnd('/')}/{name}"))
                .OfType<Sprite>()];
    }

    private static Dictionary<string, float[]> ReadBorders(string folder)
    {
        var file = Path.Combine(folder, "slices.json");
        return File.Exists(file) ? JsonSerializer.Deserialize<Dictionary<string, float[]>>(File.ReadAllText(file))! : [];
    }

    private static Vector2 ReadSize(string file)
    {
        // The reader's default is to throw on a DOCTYPE, which would make Read refuse an otherwise
        // good picture.
        using var reader = XmlReader.Create(file, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        var view = reader.GetAttribute("viewBox")?.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries);
        // Where width or height is missing the viewBox decides: "0 0 64 32" gives 64 by 32.
        return new Vector2(Length(reader.GetAttribute("width") ?? view?[2]), Length(reader.GetAttribute("height") ?? view?[3]));
    }

    /// <summary>
    /// A missing text becomes an empty span, whose FormatException makes Read return null; "48px"
    /// parses as 48.
    /// </summary>
    private static float Length(string? text) => float.Parse(text.AsSpan().TrimEnd("px"), CultureInfo.InvariantCulture);

    private Sprite? Read(string path)
    {
        var file = Path.Combine(folder, $"{path}.svg");
        if (!File.Exists(file))
        {
            return null;
        }

        try
        {
            return new Sprite(path, ReadSize(file), BordersOf(path));
        }
        catch (Exception problem) when (problem is XmlException or FormatException)
        {
            PlatformLog.Warning($"{file} is no picture: {problem.Message}");
            return null;
        }
    }

    private Borders BordersOf(string path) =>
        _borders.Value.TryGetValue(path, out var sides) ? new Borders(sides[0], sides[1], sides[2], sides[3]) : default;
}
