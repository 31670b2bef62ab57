namespace Korvalith.Engine.Drawing;

/// <summary>Sets texts: knows the fonts, breaks the lines and reads the markup.</summary>
public interface ITextSetter
{
    /// <param name="text">May hold markup (colour, bold, inline pictures, line breaks) when <paramref name="rich"/>.</param>
    /// <param name="style">Size, weight, alignment and stroke.</param>
    /// <param name="width">Where lines wrap; infinite for no wrapping.</param>
    /// <param name="rich">False shows every character as it stands, as names of other players must be.</param>
    ITextBlock Set(string text, in TextStyle style, float width, bool rich);
}
