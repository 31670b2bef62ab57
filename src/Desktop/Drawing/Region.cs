using System.Numerics;
using Korvalith.Engine.Geometry;
using Microsoft.Xna.Framework.Graphics;

namespace Korvalith.Desktop.Drawing;

/// <summary>A picture's place on a page: its size in pixels, and its corners as fractions of the page (y down).</summary>
internal readonly record struct Region(Texture2D Page, int Width, int Height, Vector2 From, Vector2 To)
{
    /// <param name="part">Fractions of the picture, from its lower left corner.</param>
    public Region Part(Rect part) => this with
    {
        From = From + (new Vector2(part.X, 1 - part.Top) * (To - From)),
        To = From + (new Vector2(part.Right, 1 - part.Y) * (To - From)),
    };
}
