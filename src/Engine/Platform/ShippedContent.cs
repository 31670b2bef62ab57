namespace Korvalith.Engine.Platform;

/// <summary>What came with the program: beside it, or in the repository above it.</summary>
public static class ShippedContent
{
    private const string Name = "content";

    public static string Folder { get; } = Find();

    private static string Find()
    {
        for (var place = new DirectoryInfo(AppContext.BaseDirectory); place is not null; place = place.Parent)
        {
            if (Directory.Exists(Path.Combine(place.FullName, Name, "sprites")))
            {
                return Path.Combine(place.FullName, Name);
            }
        }

        return Name;
    }
}
