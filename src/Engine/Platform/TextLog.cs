namespace Korvalith.Engine.Platform;

/// <summary>Writes each line to all given writers at once, marked with its level.</summary>
public sealed class TextLog(params TextWriter[] writers) : IPlatformLog
{
    private readonly Lock _gate = new();

    public void Info(string line) => Write("I ", line);

    public void Warning(string line) => Write("W ", line);

    public void Error(string line) => Write("E ", line);

    private void Write(string level, string line)
    {
        lock (_gate)
        {
            foreach (var writer in writers)
            {
                writer.WriteLine(level + line);
                writer.Flush();
            }
        }
    }
}
