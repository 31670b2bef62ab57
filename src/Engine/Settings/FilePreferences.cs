using System.Text.Json;

namespace Korvalith.Engine.Settings;

/// <summary>Stored settings in one file that survives any crash.</summary>
public sealed class FilePreferences : MemoryPreferences, IDisposable
{
    private readonly SafeFile _file;

    public FilePreferences(string path, Action<string>? warn = null)
    {
        _file = new SafeFile(path);
        if (_file.IsDamaged())
        {
            var aside = _file.SetAside();
            warn?.Invoke($"Stored settings could not be read; kept aside as {aside}");
        }

        if (_file.ReadCopies().FirstOrDefault() is { } stored)
        {
            Replace(JsonSerializer.Deserialize<Dictionary<string, string>>(stored) ?? []);
        }
    }

    public override void Flush()
    {
        if (IsChanged)
        {
            _file.Write(JsonSerializer.SerializeToUtf8Bytes(Values));
            base.Flush();
        }
    }

    public void Dispose() => Flush();
}
