namespace Korvalith.Desktop.Host;

/// <summary>Finds the game's content: beside the program, or above it while it is being developed.</summary>
internal static class Content
{
    public static string Folder { get; } = Find();

    private static string Find()
    {
        for (var place = new DirectoryInfo(AppContext.BaseDirectory); place is not null; place = place.Parent)
        {
            var folder = Path.Combine(place.FullName, "content");
            if (Directory.Exists(Path.Combine(folder, "sprites")))
            {
                return folder;
            }
        }

        throw new DirectoryNotFoundException($"No folder \"content\" beside {AppContext.BaseDirectory}");
    }
}
