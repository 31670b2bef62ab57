namespace Korvalith.Engine.Drawing;

/// <summary>Finds pictures by path, such as "ui/panel"; the same path always gives the same object.</summary>
public interface ISpriteSource
{
    /// <summary>The picture, or none when there is no such file.</summary>
    Sprite? Find(string path);

    /// <summary>All pictures of a folder, names with numbers in the order of the numbers.</summary>
    IReadOnlyList<Sprite> Folder(string path);
}
