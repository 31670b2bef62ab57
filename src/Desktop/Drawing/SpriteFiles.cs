/*
 * Finds SVG pictures by their path below the sprites folder, without the extension. Find reads
 * only a picture's size from the file's text and joins it with borders loaded once at
 * construction; Folder does the same for a whole directory. Drawing needs Open, which parses the
 * file anew at each call. Problems with files go to the warning callback and yield null or an
 * empty list.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Korvalith.Engine.Drawing;
using Svg.Skia;

namespace Korvalith.Desktop.Drawing;

/// <summary>The vector pictures under content/sprites.</summary>
internal sealed partial class SpriteFiles : ISpriteSource
{
    private readonly string _folder;
    private readonly Action<string> _warn;
    private readonly Dictionary<string, Borders> _borders;
    /// <summary>
    /// Holds null for missing pictures too, so each is looked up and warned of only once.
    /// </summary>
    private readonly Dictionary<string, Sprite?> _sprites = [];

    public SpriteFiles(string contentFolder, Action<string> warn)
    {
        _folder = Path.Combine(contentFolder, "sprites");
        _warn = warn;
        _borders = ReadBorders(Path.Combine(_folder, "slices.json"));
    }

    public bool Has(string path) => File.Exists(FileOf(path));

    public Sprite? Find(string path)
    {
        if (!_sprites.TryGetValue(path, out var sprite))
        {
            _sprites[path] = sprite = Read(path);
        }

        return sprite;
    }

    public IReadOnlyList<Sprite> Folder(string path)
    {
        var folder = Path.Combine(_folder, path);
        if (!Directory.Exists(folder))
        {
            _warn($"No folder of pictures {path}");
            return [];
        }

        // Numeric ordering puts walk2 before walk10. The slash is trimmed so that names match the
        // keys used by Find and the borders.
        return [.. Directory.GetFiles(folder, "*.svg")
            .Select(file => Path.GetFileNameWithoutExtension(file))
            .Order(StringComparer.Create(CultureInfo.InvariantCulture, CompareOptions.NumericOrdering))
            .Select(name => Find($"{path.TrimEnd('/')}/{name}"))
            .OfType<Sprite>()];
    }

    /// <summary>
    /// The caller owns the result and must dispose it. A file that loads but has nothing to draw
    /// gives null without a warning.
    /// </summary>
    public SKSvg? Open(Sprite sprite)
    {
        var svg = new SKSvg();
        try
        {
            if (svg.Load(FileOf(sprite.Path)) is { CullRect.IsEmpty: false })
            {
                return svg;
            }
        }
        catch (Exception problem) when (problem is IOException or System.Xml.XmlException or FormatException)
        {
            _warn($"Can't read the picture {sprite.Path}: {problem.Message}");
        }

        svg.Dispose();
        return null;
    }

    /// <summary>
    /// Expects width before height within the svg tag. The space before each keeps stroke-width
    /// from matching, and a unit is ignored: 120px counts as 120.
    /// </summary>
    [GeneratedRegex("""<svg[^>]*\swidth="(?<w>[\d.]+)[^>]*\sheight="(?<h>[\d.]+)""")]
    private static partial Regex SizeInHead();

    /// <summary>
    /// Each entry needs at least four numbers, passed to Borders in their order in the file.
    /// </summary>
    private static Dictionary<string, Borders> ReadBorders(string file) => File.Exists(file)
        ? JsonSerializer.Deserialize<Dictionary<string, float[]>>(File.ReadAllText(file))!.ToDictionary(entry => entry.Key, entry => new Borders(entry.Value[0], entry.Value[1], entry.Value[2], entry.Value[3]))
        : [];

    private Sprite? Read(string path)
    {
        var file = FileOf(path);
        if (!File.Exists(file))
        {
            _warn($"No picture {path}");
            return null;
        }

        var size = SizeInHead().Match(File.ReadAllText(file));
        return new Sprite(path, new Vector2(Number(size, "w"), Number(size, "h")), _borders.GetValueOrDefault(path));
    }

    /// <summary>
    /// Both sides become 100 when either is missing from the head, since the pattern matches only
    /// as a whole.
    /// </summary>
    private static float Number(Match match, string name) =>
        match.Success ? float.Parse(match.Groups[name].ValueSpan, CultureInfo.InvariantCulture) : 100;

    private string FileOf(string path) => Path.Combine(_folder, $"{path}.svg");
}
