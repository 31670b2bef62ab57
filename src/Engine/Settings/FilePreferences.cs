using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Korvalith.Engine.Settings;

/// <summary>
/// Stored settings in one file. A write goes to a temporary file, is flushed to the disk and then renamed over the old one,
/// whose previous content stays beside it: whatever second the power fails, one whole copy survives.
/// </summary>
public sealed class FilePreferences : MemoryPreferences, IDisposable
{
    private readonly string _path;
    private readonly Action<string> _warn;

    public FilePreferences(string path, Action<string>? warn = null)
    {
        _path = path;
        _warn = warn ?? (_ => { });
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Load();
    }

    private string BackupPath => _path + ".previous";

    public override void Flush()
    {
        if (!IsChanged)
        {
            return;
        }

        var body = JsonSerializer.SerializeToUtf8Bytes(Values);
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
        base.Flush();
    }

    public void Dispose() => Flush();

    private static string Checksum(ReadOnlySpan<byte> body) => Convert.ToHexString(SHA256.HashData(body));

    private static Dictionary<string, string>? Read(string path)
    {
        if (!File.Exists(path))
        {
            return null;
        }

        var content = File.ReadAllBytes(path);
        var end = Array.IndexOf(content, (byte)'\n');
        if (end < 0 || Encoding.ASCII.GetString(content, 0, end) != Checksum(content.AsSpan(end + 1)))
        {
            return null;
        }

        return JsonSerializer.Deserialize<Dictionary<string, string>>(content.AsSpan(end + 1));
    }

    private void Load()
    {
        var stored = Read(_path);
        if (stored is null && File.Exists(_path))
        {
            var aside = $"{_path}.unreadable-{DateTime.UtcNow:yyyyMMddHHmmss}";
            File.Move(_path, aside, overwrite: true);
            _warn($"Stored settings could not be read; kept aside as {Path.GetFileName(aside)}");
        }

        Replace(stored ?? Read(BackupPath) ?? []);
    }

    // Copied first, renamed after: neither name ever holds half a file.
    private void KeepPreviousCopy()
    {
        if (File.Exists(_path))
        {
            var copy = BackupPath + ".new";
            File.Copy(_path, copy, overwrite: true);
            File.Move(copy, BackupPath, overwrite: true);
        }
    }
}
