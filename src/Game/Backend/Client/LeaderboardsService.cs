/*
 * Reads leaderboards, posts scores and moves player pictures, all for a signed-in player. A player
 * card travels as JSON text inside the JSON of its row: WriteScore writes it that way, and GetTop
 * fetches the board with text cards before ReadCards turns each into the caller's type. Read is
 * the shared guard that turns an unreadable card or board row into null.
 */
using System.Globalization;
using System.Text.Json;
using Korvalith.Game.Data.Json;

namespace Korvalith.Game.Backend.Client;

/// <summary>Boards, scores with a player card, and pictures of players.</summary>
public sealed class LeaderboardsService(HttpTransport transport) : BaseService(transport)
{
    private const string Root = "/api/v1/Leaderboard/";

    public async Task<StrovenixResponse<LeaderBoardData<T>>> GetTop<T>(string leaderboardName, int topNum)
        where T : class
    {
        // Asking for string cards keeps their content out of the first parse; with T here, one
        // malformed card would fail the whole answer.
        var answer = await Transport.GetRequestAsync<LeaderBoardData<string>>(
            Route($"{Root}GetTop?leaderboardName={Uri.EscapeDataString(leaderboardName)}&topNum={topNum}"), requestIsNeedAuth: true, isPlayWaiting: true);
        // After a failure the value is null and the error stays in the answer. A success with an
        // empty body throws in ReadCards instead.
        return answer.With(answer.IsSuccessed ? ReadCards<T>(answer.Value) : null);
    }

    /// <summary>
    /// The inner Write makes the card a text, the outer one puts that text into the model's
    /// UserData. A null card is sent as an empty text.
    /// </summary>
    public Task<StrovenixResponse> WriteScore(string leaderboard, long score, object? card) =>
        Transport.PostRequestAsync(
            Route(Root + "WriteScore"), WireJson.Write(new WriteScoreModel(leaderboard, score, WireJson.Write(card ?? ""))), requestIsNeedAuth: true);

    /// <summary>A row that can't be read is null, and costs nobody the others.</summary>
    public async Task<StrovenixResponse<LeaderboardModel[]>> GetLeaderboards(bool onlyActive)
    {
        // Rows stay raw elements at first, so that each can fail alone in the next step.
        var answer = await Transport.GetRequestAsync<JsonElement[]>(Route($"{Root}GetLeaderboards?onlyActive={onlyActive}"), requestIsNeedAuth: true);
        // The array keeps its length, and the null-forgiving mark hides that entries may be null:
        // three rows with a broken second give a row, null and a row. Callers have to check each
        // one.
        return answer.With(answer.Value is { } rows ? Array.ConvertAll(rows, row => Read<LeaderboardModel>(row.GetRawText())!) : null);
    }

    /// <summary>Those that end after a moment.</summary>
    public Task<StrovenixResponse<LeaderboardModel[]>> GetLeaderboardsByDate(DateTime afterDate) =>
        Transport.GetRequestAsync<LeaderboardModel[]>(
            Route($"{Root}GetLeaderboardsByDate?afterDate={Uri.EscapeDataString(afterDate.ToString(CultureInfo.InvariantCulture))}"), requestIsNeedAuth: true);

    /// <summary>
    /// Unlike the other requests here, an upload throws on a network failure instead of returning
    /// an unsuccessful answer.
    /// </summary>
    public Task<StrovenixResponse> UploadImage(string leaderboardName, byte[] file) =>
        Transport.PostUploadImageRequestAsync(Route(Root + "UploadImage"), leaderboardName, file, requestIsNeedAuth: true);

    public Task<StrovenixResponse<byte[]>> DownloadImage(string leaderboardName, string accountId)
    {
        // Throws at the call, before there is a task. A failed download, in contrast, returns an
        // empty array as its value, so only IsSuccessed tells it from an empty picture.
        ArgumentException.ThrowIfNullOrEmpty(leaderboardName);
        return Transport.GetByteArrayRequestAsync(
            Route($"{Root}DownloadImage?leaderboardName={Uri.EscapeDataString(leaderboardName)}&accountId={Uri.EscapeDataString(accountId)}"), requestIsNeedAuth: true);
    }

    private static LeaderBoardData<T> ReadCards<T>(LeaderBoardData<string>? board)
        where T : class => board is null
            ? throw new InvalidDataException("The board's answer is empty")
            : new LeaderBoardData<T>
            {
                LeaderBoardUserSelf = ReadCard<T>(board.LeaderBoardUserSelf),
                LeaderBoardUserDataArray = Array.ConvertAll(board.LeaderBoardUserDataArray, ReadCard<T>),
            };

    private static LeaderBoardUserData<T> ReadCard<T>(LeaderBoardUserData<string> entry)
        where T : class => new()
        {
            Id = entry.Id,
            Rank = entry.Rank,
            Score = entry.Score,
            ImageUrl = entry.ImageUrl,
            UserData = Read<T>(entry.UserData),
        };

    // Cards are written by players' clients: a broken one must not cost everybody the board.
    private static T? Read<T>(string? card)
        where T : class
    {
        try
        {
            // Missing text and unreadable text both end as null, so a caller can't tell a player
            // without a card from one with a broken card.
            return string.IsNullOrEmpty(card) ? null : GameJson.Read<T>(card);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private sealed record WriteScoreModel(string Leaderboard, long Score, string UserData);
}
