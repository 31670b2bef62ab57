using Korvalith.Engine.Platform;

namespace Korvalith.Game.Tests.Core;

/// <summary>Catches the program's log lines, marked with their level, while it lives.</summary>
public sealed class RecordedLog : IPlatformLog, IDisposable
{
    private readonly IPlatformLog _previous = PlatformLog.Target;

    public RecordedLog() => PlatformLog.Target = this;

    public List<string> Lines { get; } = [];

    public void Info(string line) => Lines.Add("info " + line);

    public void Warning(string line) => Lines.Add("warning " + line);

    public void Error(string line) => Lines.Add("error " + line);

    public void Dispose() => PlatformLog.Target = _previous;
}
