using System.Security.Cryptography;
using System.Text;

namespace Korvalith.Engine.Settings;

/// <summary>
/// A file that is replaced as a whole. A write goes to a temporary file, is flushed to the disk and then renamed over the old one,
/// whose previous content stays beside it: whatever second the power fails, one whole copy survives.
/// </summary>
public sealed class SafeFile
{
    private readonly string _path;

    public SafeFile(string path)
    {
        _path = path;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
    }

    private string PreviousPath => _path + ".previous";

    /// <summary>The whole copies, the newest first.</summary>
    public IEnumerable<byte[]> ReadCopies() => new[] { _path, PreviousPath }.Select(ReadWhole).OfType<byte[]>();

    /// <summary>Whether there is a newest copy that something damaged.</summary>
    public bool IsDamaged() => File.Exists(_path) && ReadWhole(_path) is null;

    public void Write(ReadOnlySpan<byte> body)
    {
        var temporary = _path + ".new";
        using (var file = new FileStream(temporary, FileMode.Create, FileAccess.Write))
        {
            file.Write(Encoding.ASCII.GetBytes(Checksum(body)));
            file.WriteByte((byte)'\n');
            file.Write(body);
            file.Flush(flushToDisk: true);
        }

        KeepPreviousCopy();
        File.Move(temporary, _path, overwrite: true);
    }

    /// <summary>Puts the newest copy where no write will replace it; gives its new name.</summary>
    public string SetAside()
    {
        var aside = $"{_path}.unreadable-{DateTime.UtcNow:yyyyMMddHHmmssfffffff}";
        File.Move(File.Exists(_path) ? _path : PreviousPath, aside, overwrite: true);
        return Path.GetFileName(aside);
    }

    public void Delete()
    {
        File.Delete(_path);
        File.Delete(PreviousPath);
    }

    private static string Checksum(ReadOnlySpan<byte> body) => Convert.ToHexString(SHA256.HashData(body));

    private static byte[]? ReadWhole(string path)
    {
        if (!File.Exists(path))
        {
            return null;
        }

        var content = File.ReadAllBytes(path);
        var end = Array.IndexOf(content, (byte)'\n');
        return end >= 0 && Encoding.ASCII.GetString(content, 0, end) == Checksum(content.AsSpan(end + 1)) ? content[(end + 1)..] : null;
    }

    // Copied first, renamed after: neither name ever holds half a file. A damaged copy must not push out a whole one.
    private void KeepPreviousCopy()
    {
        if (ReadWhole(_path) is not null)
        {
            var copy = PreviousPath + ".new";
            File.Copy(_path, copy, overwrite: true);
            File.Move(copy, PreviousPath, overwrite: true);
        }
    }
}
