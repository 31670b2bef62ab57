using System.Numerics;

namespace Korvalith.Engine.Drawing;

/// <summary>A text with its line breaks settled, ready to draw.</summary>
public interface ITextBlock
{
    Vector2 Size { get; }
}
