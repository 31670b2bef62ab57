using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;

namespace Korvalith.Desktop.Text;

/// <summary>Letters and pictures with their places, in canvas units from the upper left corner with y down.</summary>
internal sealed class TextBlock(Vector2 size, TextStyle style, PlacedLetter[] letters, PlacedPicture[] pictures) : ITextBlock
{
    /// <summary>The longest line's width and the height of all lines; shorter lines are aligned within it.</summary>
    public Vector2 Size => size;

    public TextStyle Style => style;

    public PlacedLetter[] Letters => letters;

    public PlacedPicture[] Pictures => pictures;
}

/// <summary>A letter stands on its place; a colour of its own wins over the text's.</summary>
internal readonly record struct PlacedLetter(int Font, ushort Glyph, Vector2 Place, Color? Color);

/// <summary>A picture hangs from its place.</summary>
internal readonly record struct PlacedPicture(Sprite Sprite, Vector2 Place, Vector2 Size);
