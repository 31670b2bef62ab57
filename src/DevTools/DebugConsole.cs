using System.Globalization;
using System.Net;
using Korvalith.Engine.Platform;
using Korvalith.Game.DevTools;

namespace Korvalith.DevTools;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>Keeps the end of the log and the facts that a report should name. Without the developers' switches it hears nothing.</summary>
public sealed class DebugConsole : IPlatformLog, IDisposable
{
    private const int Kept = 500;

    private readonly Lock _gate = new();
    private readonly Queue<LogLine> _lines = new();
    private readonly List<Fact> _facts = [];
    private readonly IPlatformLog _rest = PlatformLog.Target;

    public DebugConsole(DebugSettings? settings = null)
    {
        if (settings is { IsDebugSettingsEnabled: true })
        {
            PlatformLog.Target = this;
        }
    }

    public IReadOnlyList<Fact> Facts => _facts;

    /// <summary>Counts every line ever written, so that a view knows when there are more.</summary>
    public int Written { get; private set; }

    /// <summary>The latest lines first.</summary>
    public LogLine[] Lines
    {
        get
        {
            lock (_gate)
            {
                return [.. _lines.Reverse()];
            }
        }
    }

    /// <param name="category">Under which it is listed.</param>
    /// <param name="title">A fact of the same title is replaced.</param>
    /// <param name="value">Asked whenever somebody looks.</param>
    public void AddInfo(string category, string title, Func<string?> value)
    {
        var fact = new Fact(category, title, value);
        if (_facts.FindIndex(known => known.Category == category && known.Title == title) is >= 0 and var place)
        {
            _facts[place] = fact;
        }
        else
        {
            _facts.Add(fact);
        }
    }

    public void Info(string line) => Keep(LogLevel.Info, line, _rest.Info);

    public void Warning(string line) => Keep(LogLevel.Warning, line, _rest.Warning);

    public void Error(string line) => Keep(LogLevel.Error, line, _rest.Error);

    /// <summary>All that helps to find a fault, as a page for a browser.</summary>
    /// <param name="description">By whoever met it.</param>
    /// <param name="picture">What he saw, as a JPEG file.</param>
    public string Report(string description, byte[]? picture)
    {
        string[] text =
        [
            description,
            "",
            .. _facts.Select(fact => $"{fact.Category} · {fact.Title}: {fact.Value()}"),
            "",
            .. Lines.Select(line => string.Create(CultureInfo.InvariantCulture, $"{line.Time:HH:mm:ss.fff} {line.Level} {line.Text}")),
        ];
        var seen = picture is null ? "" : $"<img height=800 src=\"data:image/jpeg;base64,{Convert.ToBase64String(picture)}\">";
        return $"<!DOCTYPE html><meta charset=utf-8>{seen}<pre>{WebUtility.HtmlEncode(string.Join('\n', text))}</pre>";
    }

    public void Dispose()
    {
        if (PlatformLog.Target == this)
        {
            PlatformLog.Target = _rest;
        }
    }

    private void Keep(LogLevel level, string text, Action<string> passOn)
    {
        lock (_gate)
        {
            _lines.Enqueue(new LogLine(DateTime.Now, level, text));
            Written++;
            if (_lines.Count > Kept)
            {
                _lines.Dequeue();
            }
        }

        passOn(text);
    }

    public sealed record LogLine(DateTime Time, LogLevel Level, string Text);

    public sealed record Fact(string Category, string Title, Func<string?> Value);
}
