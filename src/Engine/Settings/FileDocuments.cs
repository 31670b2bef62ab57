using System.Text;

namespace Korvalith.Engine.Settings;

/// <summary>Documents as files of a folder. A worker does the writing, so that a slow disk never holds up a frame.</summary>
public sealed class FileDocuments(string folder, Action<string>? warn = null) : IDocuments, IDisposable
{
    /// <summary>Those whose unreadable copy couldn't be moved away, as in a folder that is read-only for the time being.</summary>
    private readonly HashSet<string> _inTheWay = [];
    private Task _lastWrite = Task.CompletedTask;

    public IEnumerable<string> ReadCopies(string name)
    {
        WaitForWrites();
        var file = FileOf(name);

        // What can't be moved away is merely passed over.
        while (file.IsDamaged() && TrySetAside(name))
        {
        }

        return file.ReadCopies().Select(Encoding.UTF8.GetString);
    }

    public Task Write(string name, Func<string> text) => WriteLater(() =>
    {
        ClearTheWay(name);
        FileOf(name).Write(Encoding.UTF8.GetBytes(text()));
    });

    public Task WriteReadable(string name, string text) => WriteLater(() => File.WriteAllText(Path.Combine(folder, name), text));

    public string? ReadEdited(string name)
    {
        WaitForWrites();
        return FileOf(name).ReadEdited();
    }

    public void SetAside(string name)
    {
        WaitForWrites();
        TrySetAside(name);
    }

    public string? FindUnreadable(string name)
    {
        WaitForWrites();
        return FileOf(name).FindRemains();
    }

    public void Delete(string name)
    {
        WaitForWrites();
        try
        {
            FileOf(name).Delete();
            _inTheWay.Remove(name);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            warn?.Invoke($"{name} can't be deleted: {problem.Message}");
        }
    }

    public void Dispose() => WaitForWrites();

    private SafeFile FileOf(string name) => new(Path.Combine(folder, name));

    private Task WriteLater(Action write) => _lastWrite = _lastWrite.ContinueWith(_ => write(), TaskScheduler.Default);

    private bool TrySetAside(string name)
    {
        try
        {
            var aside = FileOf(name).SetAside();
            _inTheWay.Remove(name);
            warn?.Invoke($"{name} could not be read; kept aside as {aside}");
            return true;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            _inTheWay.Add(name);
            warn?.Invoke($"{name} could not be read, nor kept aside: {problem.Message}");
            return false;
        }
    }

    // No write replaces what nobody could read or keep; it rather fails.
    private void ClearTheWay(string name)
    {
        if (_inTheWay.Contains(name))
        {
            try
            {
                FileOf(name).SetAside();
            }
            catch (FileNotFoundException)
            {
                // Somebody else has moved it.
            }

            _inTheWay.Remove(name);
        }
    }

    // Whoever asked for a write hears of its failure from its task.
    private void WaitForWrites() => _lastWrite.ContinueWith(_ => { }, TaskScheduler.Default).Wait();
}
