using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Drawing;

/// <summary>Keeps the screen as a picture.</summary>
public interface ICamera
{
    /// <summary>Draws a part of the screen, given in its pixels, as it stands. The picture lasts until the next one is taken.</summary>
    Sprite Take(Rect area);

    /// <summary>The last picture as a JPEG file.</summary>
    byte[] Encode();
}
