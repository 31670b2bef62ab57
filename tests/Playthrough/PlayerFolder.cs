namespace Korvalith.Playthrough;

/// <summary>Holds a player's files for as long as he plays.</summary>
internal static class PlayerFolder
{
    private const string Memory = "/dev/shm";

    /// <summary>In memory where there is such a place: every save waits for the disk, and a year has many thousands.</summary>
    public static string Create()
    {
        var parent = Directory.Exists(Memory) ? Memory : Path.GetTempPath();
        return Directory.CreateDirectory(Path.Combine(parent, $"korvalith-{Guid.NewGuid():N}")).FullName;
    }
}
