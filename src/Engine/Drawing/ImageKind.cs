namespace Korvalith.Engine.Drawing;

public enum ImageKind
{
    /// <summary>The whole picture stretched over the rectangle.</summary>
    Simple,

    /// <summary>The picture's borders keep their width, only what lies between them is stretched.</summary>
    Sliced,

    /// <summary>As sliced, but only a share of it shows.</summary>
    Filled,

    /// <summary>As sliced, but only as long as its share: a bar whose end stays round.</summary>
    Grown,
}
