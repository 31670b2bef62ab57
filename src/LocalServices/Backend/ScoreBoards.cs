/*
 * Answers leaderboard requests by mixing the stored scores of players with computed rivals.
 * RivalsOf also decides which boards exist: the main one and the previous, current and next event
 * of the calendar. WriteAsync puts a score into a nested dictionary, drops the boards of past
 * events and writes the whole dictionary to one file; Top sorts players and rivals together. The
 * dictionary is read from the file at first use and touched only under _lock, while rivals are
 * computed outside it and never stored.
 */
using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text.Json;

namespace Korvalith.LocalServices.Backend;

/// <summary>The main board and the boards of the short events, with everybody's last written score.</summary>
internal sealed class ScoreBoards
{
    private const string MainBoard = "common_0";
    private const int LongestCard = 8192;

    /// <summary>
    /// Start of the curve in CareersSoFar: on this day it gives 1 - 0.5 = 0.5, a year later 1 - 0.5
    /// × 0.368 = 0.816, and from there it nears 1.
    /// </summary>
    private static readonly DateTimeOffset _rivalsBegan = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly Lock _lock = new();
    private readonly string _path;
    private readonly SealedFile _files;
    private readonly TimeProvider _clock;
    private readonly EventCalendar _calendar;
    /// <summary>
    /// Board name, then account id, then entry. Null until a read succeeds, so a failed one is
    /// tried again at the next use.
    /// </summary>
    private Dictionary<string, Dictionary<string, ScoreEntry>>? _boards;

    public ScoreBoards(string folder, SealedFile files, TimeProvider clock, string[] challenges)
    {
        _path = Path.Combine(folder, "boards");
        _files = files;
        _clock = clock;
        _calendar = new EventCalendar(clock, challenges);
    }

    // While the file can't be opened requests fail, and nothing is written over it.
    private Dictionary<string, Dictionary<string, ScoreEntry>> Boards => _boards ??= Read();

    public Dictionary<string, Route> Routes() => new()
    {
        ["/api/v1/Leaderboard/GetTop"] = Route.Get(Top),
        ["/api/v1/Leaderboard/WriteScore"] = Route.Post(WriteAsync),
        ["/api/v1/Leaderboard/GetLeaderboards"] = Route.Get(request => List(bool.Parse(request.Query("onlyActive")) ? [_calendar.Current] : _calendar.Around)),
        ["/api/v1/Leaderboard/GetLeaderboardsByDate"] = Route.Get(request => List(_calendar.Around.Where(board => board.Finished > DateTime.Parse(request.Query("afterDate"), CultureInfo.InvariantCulture)))),
    };

    private static HttpResponseMessage List(IEnumerable<EventCalendar.Event> events) => Reply.Json(
        events.Select(board => new { board.Name, Started = Write(board.Started), Finished = Write(board.Finished) }).ToArray());

    private static string Write(DateTime date) => date.ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);

    /// <summary>
    /// Ranks count from 0, as they are positions in the sorted list; -1 marks a player without a
    /// score.
    /// </summary>
    private static object Shown(ScoreEntry entry, int rank) => new { entry.Id, Rank = rank, entry.Score, entry.UserData, ImageUrl = "" };

    private HttpResponseMessage Top(BackendRequest request)
    {
        var board = request.Query("leaderboardName");
        if (RivalsOf(board) is not { } rivals)
        {
            return Reply.Refuse(HttpStatusCode.NotFound, "There is no such board");
        }

        ScoreEntry[] players;
        lock (_lock)
        {
            // Copied, as another request may change the board once the lock is released.
            players = Boards.TryGetValue(board, out var written) ? [.. written.Values] : [];
        }

        // The sort is stable and players come first, so a player stands above a rival with the
        // same score.
        var entries = players.Concat(rivals).OrderByDescending(entry => entry.Score).ToArray();
        // Searched in the full list, so a player at rank 27 still learns it when only the top 10
        // are asked for.
        var self = Array.FindIndex(entries, entry => entry.Id == request.Account);
        return Reply.Json(new
        {
            LeaderBoardUserDataArray = entries.Take(int.Parse(request.Query("topNum"))).Select(Shown).ToArray(),
            LeaderBoardUserSelf = self < 0 ? Shown(new ScoreEntry(request.Account, 0, ""), -1) : Shown(entries[self], self),
        });
    }

    private async Task<HttpResponseMessage> WriteAsync(BackendRequest request)
    {
        var score = await request.JsonAsync<WrittenScore>();
        if (RivalsOf(score.Leaderboard) is null || score.UserData.Length > LongestCard)
        {
            return Reply.Refuse(HttpStatusCode.BadRequest, "There is no such board, or the card is too long");
        }

        lock (_lock)
        {
            if (!Boards.TryGetValue(score.Leaderboard, out var board))
            {
                Boards[score.Leaderboard] = board = [];
            }

            // Replaces the earlier entry even if its score was higher. A card of just two quote
            // characters is kept as empty.
            board[request.Account] = new ScoreEntry(request.Account, score.Score, score.UserData == "\"\"" ? "" : score.UserData);
            ForgetPastEvents();
            _files.Write(_path, JsonSerializer.SerializeToUtf8Bytes(Boards));
        }

        return Reply.Done();
    }

    private Dictionary<string, Dictionary<string, ScoreEntry>> Read()
    {
        try
        {
            return _files.Read(_path) is { } stored ? JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, ScoreEntry>>>(stored)! : [];
        }
        catch (CryptographicException)
        {
            // A file that fails with a cryptographic error is moved aside rather than overwritten,
            // and the boards start empty; other errors reach the request.
            File.Move(_path, _path + ".unreadable", overwrite: true);
            return [];
        }
    }

    private void ForgetPastEvents()
    {
        // While event 100 runs, 99, 100 and 101 are kept.
        var kept = _calendar.Around.Select(board => board.Name).Append(MainBoard).ToHashSet();
        foreach (var name in Boards.Keys.Where(name => !kept.Contains(name)).ToArray())
        {
            Boards.Remove(name);
        }
    }

    /// <summary>
    /// Null tells the callers that there is no such board. An event's rivals reach their final
    /// scores after two of its three days; one day in, Elapsed gives 0.5.
    /// </summary>
    private IEnumerable<ScoreEntry>? RivalsOf(string board) => board == MainBoard
        ? Rivals.Of(board, lowest: 50, highest: 2_000_000, CareersSoFar())
        : _calendar.Around.FirstOrDefault(candidate => candidate.Name == board) is { } running
            ? Rivals.Of(board, lowest: 20, highest: 5_000, running.Elapsed(_clock.GetUtcNow()))
            : null;

    /// <summary>The rivals' careers go on as well, and slow down like everybody's.</summary>
    private double CareersSoFar() => 1 - (0.5 * Math.Exp((_rivalsBegan - _clock.GetUtcNow()).TotalDays / 365));

    private sealed record WrittenScore(string Leaderboard, long Score, string UserData);
}
