using Korvalith.Engine.Platform;

namespace Korvalith.Playthrough;

/// <summary>Prints what happens, and keeps how long the player went without anything new or anything to do.</summary>
internal sealed class Diary(Calendar calendar) : IPlatformLog
{
    private readonly HashSet<string> _known = [];
    private readonly List<News> _news = [];
    private readonly List<News> _progress = [];
    private readonly Dictionary<string, int> _problems = [];
    private TimeSpan _played;
    private TimeSpan _idle;
    private TimeSpan _longestIdle;
    private TimeSpan _longestIdleAt;

    /// <summary>The time at the game, without the time away.</summary>
    public TimeSpan Played => _played;

    public void Pass(TimeSpan time, bool hasChoice)
    {
        _played += time;
        _idle = hasChoice ? TimeSpan.Zero : _idle + time;
        if (_idle > _longestIdle)
        {
            (_longestIdle, _longestIdleAt) = (_idle, _played);
        }
    }

    public void Write(string what) => Print(' ', what);

    /// <summary>Something that counts as new when it happens for the first time.</summary>
    public void WriteNews(string what)
    {
        if (!_known.Add(what))
        {
            Write(what);
            return;
        }

        Print('*', what);
        _news.Add(Now(what));
        _progress.Add(Now(what));
    }

    /// <summary>Nothing new, but it outlives the label.</summary>
    public void WriteProgress(string what)
    {
        Write(what);
        _progress.Add(Now(what));
    }

    public void Summarize()
    {
        var split = TimeSpan.FromMinutes(20);
        Console.WriteLine($"longest wait for something new (*) in the first {split.TotalMinutes} minutes: {Longest(_news, news => news.Played, news => news.Played <= split)}");
        Console.WriteLine($"longest wait after that: {Longest(_news, news => news.Played, news => news.Played > split)}");
        if (calendar.Passed.Days > 0)
        {
            Console.WriteLine($"longest time without lasting progress: {Longest(_progress, news => news.Date, _ => true)}");
        }

        Console.WriteLine($"longest time without anything to buy or play: {_longestIdle:mm\\:ss}, until {_longestIdleAt:hh\\:mm\\:ss}");
        lock (_problems)
        {
            Console.WriteLine($"warnings and errors: {_problems.Values.Sum()}, different ones: {_problems.Count}");
        }
    }

    public void Info(string line)
    {
    }

    public void Warning(string line) => Report("W " + line);

    public void Error(string line) => Report("E " + line);

    private News Now(string what) => new(_played, calendar.Passed, what);

    private string Longest(List<News> news, Func<News, TimeSpan> clock, Func<News, bool> counts) => news
        .Prepend(new News(TimeSpan.Zero, TimeSpan.Zero, "the start"))
        .Zip(news.Append(Now("the end")))
        .Where(pair => counts(pair.Second))
        .Select(pair => (Wait: clock(pair.Second) - clock(pair.First), pair.Second.What))
        .OrderByDescending(wait => wait.Wait)
        .Select(wait => $"{wait.Wait:d\\.hh\\:mm\\:ss} before {wait.What}")
        .FirstOrDefault("nothing came");

    // Many come again with every tap. Backend calls may write from other threads.
    private void Report(string line)
    {
        // Without speakers there are no sounds.
        if (line.Contains("[Audio]", StringComparison.Ordinal))
        {
            return;
        }

        var problem = line[(line.IndexOf(']') + 1)..];
        lock (_problems)
        {
            if (_problems.TryAdd(problem, 1))
            {
                Print('!', line);
            }
            else
            {
                _problems[problem]++;
            }
        }
    }

    private void Print(char mark, string what) => Console.WriteLine($"{(calendar.Passed.Days > 0 ? $"day {calendar.Passed.Days + 1,2} " : "")}{_played:hh\\:mm\\:ss} {mark} {what}");

    private sealed record News(TimeSpan Played, TimeSpan Date, string What);
}
