using System.Text.Json;

namespace Korvalith.Engine.Settings;

/// <summary>
/// Stored settings in one file that survives any crash. People may edit it: whole JSON counts, whatever became of the checksum.
/// A disk that refuses to read or write never holds up the game.
/// </summary>
public sealed class FilePreferences : MemoryPreferences, IDisposable
{
    private readonly SafeFile _file;
    private readonly Action<string>? _warn;
    private readonly bool _isReadable;

    public FilePreferences(string path, Action<string>? warn = null)
    {
        _file = new SafeFile(path);
        _warn = warn;
        try
        {
            Replace(Read());
            _isReadable = true;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            warn?.Invoke($"Stored settings can't be opened and stay as they are: {problem.Message}");
        }
    }

    /// <summary>What can't be written stays due.</summary>
    public override void Flush()
    {
        // Settings that this run never saw must not give way to its defaults.
        if (!IsChanged || !_isReadable)
        {
            return;
        }

        try
        {
            _file.Write(JsonSerializer.SerializeToUtf8Bytes(Values));
            base.Flush();
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            _warn?.Invoke($"Settings can't be stored: {problem.Message}");
        }
    }

    public void Dispose() => Flush();

    private static Dictionary<string, string>? Parse(string json)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private Dictionary<string, string> Read()
    {
        if (_file.ReadEdited() is { } newest)
        {
            if (Parse(newest) is { } settings)
            {
                return settings;
            }

            _warn?.Invoke($"Stored settings could not be read; kept aside as {_file.SetAside()}");
        }

        return _file.ReadCopies().Select(copy => JsonSerializer.Deserialize<Dictionary<string, string>>(copy)).FirstOrDefault() ?? [];
    }
}
