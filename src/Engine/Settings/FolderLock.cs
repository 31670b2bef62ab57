namespace Korvalith.Engine.Settings;

/// <summary>
/// Keeps a second program off a folder. The system lets go of it together with the process, however that ends.
/// </summary>
public sealed class FolderLock : IDisposable
{
    // What Windows, Linux and macOS answer when somebody else holds the file.
    private static readonly int[] Taken = [unchecked((int)0x80070020), 11, 35];

    private readonly FileStream? _file;

    private FolderLock(FileStream? file) => _file = file;

    /// <returns>Nothing while another program holds the folder.</returns>
    public static FolderLock? TryTake(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new FolderLock(new FileStream(Path.Combine(folder, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException problem) when (Taken.Contains(problem.HResult))
        {
            return null;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // Where nothing can be written, nobody can overwrite anything either.
            return new FolderLock(null);
        }
    }

    public void Dispose() => _file?.Dispose();
}
