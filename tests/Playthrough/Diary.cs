using Korvalith.Engine.Platform;

namespace Korvalith.Playthrough;

/// <summary>Prints what happens, and keeps how long the player went without anything new or anything to do.</summary>
internal sealed class Diary(Calendar calendar) : IPlatformLog
{
    private readonly HashSet<string> _known = [];
    private readonly List<News> _news = [];
    private TimeSpan _played;
    private TimeSpan _idle;
    private TimeSpan _longestIdle;
    private TimeSpan _longestIdleAt;
    private readonly Dictionary<string, int> _problems = [];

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
        _news.Add(new News(_played, calendar.Passed, what));
    }

    public void Summarize()
    {
        var waits = _news.Append(new News(_played, calendar.Passed, "the end")).Prepend(new News(TimeSpan.Zero, TimeSpan.Zero, "")).ToArray();
        var split = TimeSpan.FromMinutes(20);
        Console.WriteLine($"longest wait for something new (*) in the first {split.TotalMinutes} minutes: {Longest(waits, news => news.Played, news => news.Played <= split)}");
        Console.WriteLine($"longest wait after that: {Longest(waits, news => news.Played, news => news.Played > split)}");
        if (calendar.Passed.Days > 0)
        {
            Console.WriteLine($"longest wait by the calendar: {Longest(waits, news => news.Date, _ => true)}");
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

    private static string Longest(News[] news, Func<News, TimeSpan> clock, Func<News, bool> counts) => news.Zip(news.Skip(1))
        .Where(pair => counts(pair.Second))
        .Select(pair => (Wait: clock(pair.Second) - clock(pair.First), pair.Second.What))
        .OrderByDescending(wait => wait.Wait)
        .Select(wait => $"{wait.Wait:d\\.hh\\:mm\\:ss} before {wait.What}")
        .FirstOrDefault("nothing came");

    // Many come again with every tap. Backend calls may write from other threads.
    private void Report(string line)
    {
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
