/*
 * Writes down a playthrough as it happens and gathers the figures that Summarize prints at the
 * end. The caller moves time with Pass and opens each visit with BeginVisit, which has to come
 * before any news or progress, because both count a step on the latest visit. First-time news
 * gives the waiting times, while idle time, late concerts and problems are kept apart from it. As
 * a platform log it also takes warnings and errors, possibly from other threads, and Report folds
 * repeated ones into one entry.
 */
using System.Globalization;
using Korvalith.Engine.Platform;

namespace Korvalith.Playthrough;

/// <summary>Prints what happens, and keeps how long the player went without anything new or anything to do.</summary>
internal sealed class Diary(Calendar calendar, TextWriter output) : IPlatformLog
{
    private const string LastConcert = "wins the last concert of the table";
    private const string NewLabel = "starts a new label";
    private const int ExamplesAtMost = 8;
    /// <summary>
    /// CountConcert ignores concerts with a lower number.
    /// </summary>
    private const int FirstLateConcert = 51;

    private static readonly TimeSpan Beginning = TimeSpan.FromMinutes(20);
    private static readonly TimeSpan FirstHour = TimeSpan.FromHours(1);

    private readonly HashSet<string> _known = [];
    private readonly List<News> _news = [];
    private readonly List<int> _stepsOfVisits = [];
    /// <summary>
    /// Runs parallel to _stepsOfVisits: the same index means the same visit. The days here count
    /// from 1, ready to print.
    /// </summary>
    private readonly List<int> _daysOfVisits = [];
    /// <summary>
    /// How often each problem came, by its text. The dictionary is also the lock that guards it.
    /// </summary>
    private readonly Dictionary<string, int> _problems = [];
    private readonly SortedDictionary<int, LateConcert> _lateConcerts = [];
    private int _errors;
    private TimeSpan _visitBegan;
    private TimeSpan _idle;
    private TimeSpan _longestIdle;
    private TimeSpan _longestIdleAt;

    /// <summary>The time at the game, without the time away.</summary>
    public TimeSpan Played { get; private set; }

    /// <summary>Counts from 0.</summary>
    public int Day => calendar.Day;

    /// <summary>When the player last bought what he had saved for.</summary>
    public TimeSpan LastGoal { get; set; }

    /// <summary>The time since the game was opened.</summary>
    public TimeSpan PlayedInVisit => Played - _visitBegan;

    public int Errors => _errors;

    public void BeginVisit()
    {
        _visitBegan = Played;
        _stepsOfVisits.Add(0);
        _daysOfVisits.Add(calendar.Day + 1);
    }

    public void Pass(TimeSpan time, bool hasChoice)
    {
        Played += time;
        // Three seconds and then two without a choice make an idle stretch of five. A pass with a
        // choice sets it back to zero, and its own time isn't counted.
        _idle = hasChoice ? TimeSpan.Zero : _idle + time;
        // A stretch of equal length doesn't replace the earlier one. The time kept with it is the
        // end of the stretch so far, not its beginning.
        if (_idle > _longestIdle)
        {
            (_longestIdle, _longestIdleAt) = (_idle, Played);
        }
    }

    public void Write(string what) => Print(' ', what);

    /// <summary>Something that counts as new when it happens for the first time.</summary>
    public void WriteNews(string what)
    {
        // Add returns false for a text that is known already. It is still printed, but as a plain
        // line that counts neither as news nor as a step.
        if (!_known.Add(what))
        {
            Write(what);
            return;
        }

        Print('*', what);
        _news.Add(new(Played, calendar.Day, what));
        _stepsOfVisits[^1]++;
    }

    /// <summary>Nothing new, but it outlives the label.</summary>
    public void WriteProgress(string what)
    {
        Print('+', what);
        _stepsOfVisits[^1]++;
    }

    public void WriteLastConcert() => WriteNews(LastConcert);

    public void WriteNewLabel() => WriteNews(NewLabel);

    /// <param name="number">Counts from 1.</param>
    /// <param name="isWon">Whether it ended well.</param>
    /// <param name="crewShare">How much of the hype the managers make without a single tap.</param>
    public void CountConcert(int number, bool isWon, double crewShare)
    {
        // An unknown concert gives the default value, with no losses and not won, so the first
        // attempt needs no special case.
        var before = _lateConcerts.GetValueOrDefault(number);
        // The first win closes the entry, and later results of the same concert change nothing.
        if (number >= FirstLateConcert && !before.IsWon)
        {
            // Two losses and then a win leave 1, 2 and again 2 losses, now marked as won. The
            // share is that of the latest attempt counted.
            _lateConcerts[number] = new(before.Losses + (isWon ? 0 : 1), isWon, crewShare);
        }
    }

    public void Summarize()
    {
        output.WriteLine();
        // The limits in these texts are for the reader, and nothing here compares the waits with
        // them.
        output.WriteLine($"longest wait for something new in the first 20 minutes (3 at most): {Longest(TimeSpan.Zero, Beginning)}");
        // A wait that crosses a border counts in both ranges at its full length: from minute 18 to
        // minute 25 it is seven minutes in this line and in the one above.
        output.WriteLine($"longest wait in the first hour (6 at most): {Longest(Beginning, FirstHour)}");
        output.WriteLine($"longest wait after that: {Longest(FirstHour, TimeSpan.MaxValue)}");
        output.WriteLine($"longest wait in days: {LongestInDays()}");
        output.WriteLine($"longest time without anything to buy or play: {_longestIdle:mm\\:ss}, until {_longestIdleAt:hh\\:mm\\:ss}");
        // Index pairs each count with its position, which then finds the day of that visit.
        var dull = _stepsOfVisits.Index().Where(visit => visit.Item == 0).Select(visit => _daysOfVisits[visit.Index]).ToArray();
        output.WriteLine($"visits without a step that lasts: {dull.Length} of {_stepsOfVisits.Count}{(dull.Length > 0 ? $", on days {string.Join(", ", dull.Take(ExamplesAtMost))}" : "")}");
        // Find gives null when the label was never started, which leads to "none". A text enters
        // the news only once, so a match is the first time.
        output.WriteLine($"first new label (between 20 and 45 minutes): {(_news.Find(news => news.What == NewLabel) is { } first ? $"{first.Played:hh\\:mm\\:ss}" : "none")}");
        output.WriteLine($"last concert of the table: {(_news.Find(news => news.What == LastConcert) is { } end ? $"day {end.Day + 1}" : "not reached")}");
        if (_lateConcerts.Count > 0)
        {
            // The dictionary is sorted, so the rows come in the order of the concert numbers.
            var rows = _lateConcerts.Select(row => $"{row.Key}{(row.Value.IsWon ? "" : " (not won)")}: {row.Value.Losses}, {row.Value.CrewShare:p0}");
            output.WriteLine($"late concerts, their losses before the first win, and the crew's share: {string.Join("; ", rows)}");
        }

        // Other threads may still report while the totals are read.
        lock (_problems)
        {
            output.WriteLine($"errors: {_errors}, warnings: {_problems.Values.Sum() - _errors}, different ones: {_problems.Count}");
        }
    }

    /// <summary>
    /// Plain information is dropped, so the diary shows only play and problems.
    /// </summary>
    public void Info(string line)
    {
    }

    public void Warning(string line) => Report("W " + line);

    public void Error(string line)
    {
        // Atomic, because errors may arrive from several threads at once.
        Interlocked.Increment(ref _errors);
        Report("E " + line);
    }

    /// <summary>Between two things, counted when the wait ends in that time or the time ends first.</summary>
    private string Longest(TimeSpan from, TimeSpan to) => _news
        .Prepend(new News(TimeSpan.Zero, 0, "the start"))
        .Zip(_news.Append(new(Played, calendar.Day, "the end")))
        .Where(pair => pair.Second.Played > from && pair.First.Played < to)
        .Select(pair => (Wait: pair.Second.Played - pair.First.Played, pair.Second))
        .OrderByDescending(wait => wait.Wait)
        .Select(wait => string.Create(CultureInfo.InvariantCulture, $"{wait.Wait:hh\\:mm\\:ss} before {wait.Second.What} (day {wait.Second.Day + 1})"))
        .FirstOrDefault("nothing came");

    /// <summary>
    /// Compares neighbouring news only, without the start and the end that Longest adds, so fewer
    /// than two entries give "nothing came". News on days 0, 0 and 3 gives a wait of 3, printed
    /// with day 4. Among equal waits the earliest stays first, as the sort is stable.
    /// </summary>
    private string LongestInDays() => _news.Zip(_news.Skip(1))
        .Select(pair => (Wait: pair.Second.Day - pair.First.Day, pair.Second))
        .OrderByDescending(wait => wait.Wait)
        .Select(wait => $"{wait.Wait} before {wait.Second.What} (day {wait.Second.Day + 1})")
        .FirstOrDefault("nothing came");

    // Many come again with every tap. Backend calls may write from other threads.
    private void Report(string line)
    {
        // Without speakers there are no sounds.
        if (line.Contains("[Audio]", StringComparison.Ordinal))
        {
            return;
        }

        // Cuts off everything up to the first closing bracket: "W [Ui] slow" becomes " slow", so
        // the same text from another source counts as the same problem. Without a bracket IndexOf
        // gives -1 and the whole line is kept.
        var problem = line[(line.IndexOf(']') + 1)..];
        lock (_problems)
        {
            // The first occurrence prints the full line, and repeats only raise the count.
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

    /// <summary>
    /// The day is left out on the first day and counts from 1 after that, so Day 1 prints as 2. The
    /// time is the time played, not the hour of the calendar.
    /// </summary>
    private void Print(char mark, string what) => output.WriteLine($"{(calendar.Day > 0 ? $"day {calendar.Day + 1,3} " : "")}{Played:d\\.hh\\:mm\\:ss} {mark} {what}");

    private readonly record struct LateConcert(int Losses, bool IsWon, double CrewShare);

    private sealed record News(TimeSpan Played, int Day, string What);
}
