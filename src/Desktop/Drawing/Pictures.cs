using System.Numerics;
using System.Xml;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Platform;
using Microsoft.Xna.Framework.Graphics;
using Svg.Skia;

namespace Korvalith.Desktop.Drawing;

/// <summary>Sprites as pixels: each is drawn once per size in which it is shown.</summary>
internal sealed class Pictures(string folder, Atlas atlas)
{
    private const int Largest = 4096;

    private readonly Dictionary<string, SKSvg?> _drawings = [];
    private readonly Dictionary<Sprite, List<Region>> _regions = new(ReferenceEqualityComparer.Instance);

    private Sprite? _shownSprite;
    private Region _shown;

    /// <summary>Lets a part of a texture be drawn like any picture, in place of the one shown before.</summary>
    public Sprite Show(Texture2D texture, Rect part, Vector2 size)
    {
        _shown = new Region(texture, texture.Width, texture.Height, Vector2.Zero, Vector2.One).Part(part);
        return _shownSprite = new Sprite("snapshot", size);
    }

    public Region? Find(Sprite sprite, Vector2 pixels)
    {
        if (ReferenceEquals(sprite, _shownSprite))
        {
            return _shown;
        }

        var width = Math.Clamp((int)MathF.Round(pixels.X), 1, Largest);
        var height = Math.Clamp((int)MathF.Round(pixels.Y), 1, Largest);
        if (!_regions.TryGetValue(sprite, out var sizes))
        {
            _regions[sprite] = sizes = [];
        }

        foreach (var size in sizes)
        {
            if (size.Width == width && size.Height == height)
            {
                return size;
            }
        }

        if (Draw(sprite, width, height) is not { } region)
        {
            return null;
        }

        sizes.Add(region);
        return region;
    }

    /// <summary>What there is of a picture already, in the size that comes closest.</summary>
    public Region? FindNear(Sprite sprite, Vector2 pixels)
    {
        Region? nearest = null;
        if (_regions.TryGetValue(sprite, out var sizes))
        {
            foreach (var size in sizes)
            {
                if (nearest is not { } other || MathF.Abs(size.Width - pixels.X) < MathF.Abs(other.Width - pixels.X))
                {
                    nearest = size;
                }
            }
        }

        return nearest;
    }

    public void Clear() => _regions.Clear();

    private SKSvg? Open(Sprite sprite)
    {
        var svg = new SKSvg();
        try
        {
            if (svg.Load(Path.Combine(folder, $"{sprite.Path}.svg")) is { CullRect.IsEmpty: false })
            {
                return svg;
            }

            PlatformLog.Warning($"The picture {sprite.Path} is empty");
        }
        catch (Exception problem) when (problem is IOException or XmlException or FormatException)
        {
            PlatformLog.Warning($"Can't read the picture {sprite.Path}: {problem.Message}");
        }

        svg.Dispose();
        return null;
    }

    private Region? Draw(Sprite sprite, int width, int height)
    {
        if (!_drawings.TryGetValue(sprite.Path, out var svg))
        {
            _drawings[sprite.Path] = svg = Open(sprite);
        }

        return svg?.Picture is not { } picture ? null : atlas.Add(width, height, extend: true, canvas =>
        {
            canvas.Scale(width / picture.CullRect.Width, height / picture.CullRect.Height);
            canvas.Translate(-picture.CullRect.Left, -picture.CullRect.Top);
            canvas.DrawPicture(picture);
        });
    }
}
