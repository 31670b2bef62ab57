using System.Numerics;
using Korvalith.Desktop.Drawing;
using Korvalith.Engine.Drawing;
using Korvalith.Game.Ui;
using Color = Korvalith.Engine.Geometry.Color;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Korvalith.Desktop.Host;

/// <summary>
/// What is seen around a screen that doesn't fill its window: the backstage left and right of it, as often as there is room, or the
/// rig above and the front of the stage below.
/// </summary>
internal sealed class Surroundings(Painter painter)
{
    private const float GlowSize = 130;
    private const float GlowStrength = 0.6f;

    private static readonly Sprite Backstage = Picture("surroundings/backstage");
    private static readonly Sprite Rig = Picture("surroundings/rig");
    private static readonly Sprite Apron = Picture("surroundings/apron");
    private static readonly Sprite Glow = Picture("ui/soft_dot");

    // Some bulbs of the string of lights, in the picture's units, and how many seconds each takes to come and go.
    private static readonly (Vector2 Place, Color Color, float Period)[] Bulbs =
    [
        (new Vector2(381, 221), Palette.Coral, 5),
        (new Vector2(830, 239), Palette.Gold, 7),
        (new Vector2(1024, 209), Palette.Teal, 6),
        (new Vector2(1380, 239), Palette.Gold, 5.5f),
        (new Vector2(1833, 221), Palette.Sky, 6.5f),
    ];

    public void Paint(Rectangle screen, Rectangle window, double seconds)
    {
        if (screen.X > 0)
        {
            var width = (int)MathF.Round(Backstage.Size.X * window.Height / Backstage.Size.Y);
            for (var left = screen.Right; left < window.Right; left += width)
            {
                PaintBackstage(new Rectangle(left, 0, width, window.Height), seconds);
            }

            for (var right = screen.Left; right > 0; right -= width)
            {
                PaintBackstage(new Rectangle(right - width, 0, width, window.Height), seconds);
            }
        }
        else if (screen.Y > 0)
        {
            var height = (int)MathF.Round(Rig.Size.Y * window.Width / Rig.Size.X);
            painter.Outside(Rig, new Rectangle(0, screen.Top - height, window.Width, height), Color.White);
            painter.Outside(Apron, new Rectangle(0, screen.Bottom, window.Width, height), Color.White);
        }
    }

    private void PaintBackstage(Rectangle place, double seconds)
    {
        painter.Outside(Backstage, place, Color.White);
        var scale = place.Height / Backstage.Size.Y;
        var size = (int)(GlowSize * scale);
        foreach (var (bulb, color, period) in Bulbs)
        {
            var strength = GlowStrength * (1 + MathF.Sin((float)(seconds / period % 1) * MathF.Tau)) / 2;
            var corner = new Rectangle(place.X + (int)(bulb.X * scale) - (size / 2), (int)(bulb.Y * scale) - (size / 2), size, size);
            painter.Outside(Glow, corner, color with { A = strength });
        }
    }

    private static Sprite Picture(string path) => SvgSprites.Shipped.Find(path) ?? throw new FileNotFoundException($"The picture {path} is missing");
}
