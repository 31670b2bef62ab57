using System.Text;

namespace Korvalith.Engine.Settings;

/// <summary>Documents as files of a folder. A worker does the writing, so that a slow disk never holds up a frame.</summary>
public sealed class FileDocuments(string folder, Action<string>? warn = null) : IDocuments, IDisposable
{
    private Task _lastWrite = Task.CompletedTask;

    public IEnumerable<string> ReadCopies(string name)
    {
        WaitForWrites();
        var file = FileOf(name);
        if (file.IsDamaged())
        {
            SetAside(name);
        }

        return file.ReadCopies().Select(Encoding.UTF8.GetString);
    }

    public Task Write(string name, Func<string> text)
    {
        var write = _lastWrite.ContinueWith(_ => FileOf(name).Write(Encoding.UTF8.GetBytes(text())), TaskScheduler.Default);
        _lastWrite = write;
        return write;
    }

    public void SetAside(string name)
    {
        WaitForWrites();
        var aside = FileOf(name).SetAside();
        warn?.Invoke($"{name} could not be read; kept aside as {aside}");
    }

    public void Delete(string name)
    {
        WaitForWrites();
        FileOf(name).Delete();
    }

    public void Dispose() => WaitForWrites();

    private SafeFile FileOf(string name) => new(Path.Combine(folder, name));

    // Whoever asked for a write hears of its failure from its task.
    private void WaitForWrites() => _lastWrite.ContinueWith(_ => { }, TaskScheduler.Default).Wait();
}
