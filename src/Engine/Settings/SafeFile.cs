using System.Security.Cryptography;
using System.Text;

namespace Korvalith.Engine.Settings;

/// <summary>
/// A file that is replaced as a whole. A write goes to a temporary file, is flushed to the disk and then renamed over the old one,
/// whose previous content stays beside it: whatever second the power fails, one whole copy survives.
/// </summary>
public sealed class SafeFile(string path)
{
    private const int ChecksumLength = 64;

    private const string AsideMark = ".unreadable-";

    private string PreviousPath => path + ".previous";

    private string NewestPath => File.Exists(path) ? path : PreviousPath;

    /// <summary>The whole copies, the newest first.</summary>
    public IEnumerable<byte[]> ReadCopies() => new[] { path, PreviousPath }.Select(ReadWhole).OfType<byte[]>();

    /// <summary>Whether there is a newest copy that something damaged.</summary>
    public bool IsDamaged() => File.Exists(NewestPath) && ReadWhole(NewestPath) is null;

    /// <summary>The newest copy's text, whether or not its checksum still fits: for files that people edit.</summary>
    public string? ReadEdited()
    {
        if (!File.Exists(path))
        {
            return null;
        }

        var text = File.ReadAllText(path);
        var end = text.IndexOf('\n', StringComparison.Ordinal);
        return end >= 0 && text.AsSpan(0, end).TrimEnd() is { Length: ChecksumLength } first && !first.ContainsAnyExcept("0123456789ABCDEF")
            ? text[(end + 1)..]
            : text;
    }

    public void Write(ReadOnlySpan<byte> body)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = path + ".new";
        using (var file = new FileStream(temporary, FileMode.Create, FileAccess.Write))
        {
            file.Write(Encoding.ASCII.GetBytes(Checksum(body)));
            file.WriteByte((byte)'\n');
            file.Write(body);
            file.Flush(flushToDisk: true);
        }

        KeepPreviousCopy();
        File.Move(temporary, path, overwrite: true);
    }

    /// <summary>Puts the newest copy where no write will replace it; gives its new name.</summary>
    public string SetAside()
    {
        var aside = $"{path}{AsideMark}{DateTime.UtcNow:yyyyMMddHHmmssfffffff}";
        File.Move(NewestPath, aside, overwrite: true);
        return Path.GetFileName(aside);
    }

    /// <summary>The latest of all copies, in place or aside, for whoever found none that is whole.</summary>
    public string? FindRemains()
    {
        var (folder, name) = (Path.GetDirectoryName(Path.GetFullPath(path))!, Path.GetFileName(path));
        var aside = Directory.Exists(folder) ? Directory.GetFiles(folder, name + AsideMark + "*") : [];
        return aside.Append(path).Append(PreviousPath).Where(File.Exists).MaxBy(File.GetLastWriteTimeUtc);
    }

    public void Delete()
    {
        File.Delete(path);
        File.Delete(PreviousPath);
    }

    private static string Checksum(ReadOnlySpan<byte> body) => Convert.ToHexString(SHA256.HashData(body));

    private static byte[]? ReadWhole(string copy)
    {
        if (!File.Exists(copy))
        {
            return null;
        }

        var content = File.ReadAllBytes(copy);
        var end = Array.IndexOf(content, (byte)'\n');
        return end >= 0 && Encoding.ASCII.GetString(content, 0, end) == Checksum(content.AsSpan(end + 1)) ? content[(end + 1)..] : null;
    }

    // Copied first, renamed after: neither name ever holds half a file. A damaged copy must not push out a whole one.
    private void KeepPreviousCopy()
    {
        if (ReadWhole(path) is not null)
        {
            var copy = PreviousPath + ".new";
            File.Copy(path, copy, overwrite: true);
            File.Move(copy, PreviousPath, overwrite: true);
        }
    }
}
