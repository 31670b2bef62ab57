/*
 * Checks the leaderboard calls of the client against the backend that BackendWorld holds. Each
 * test signs a client in, lets Ask turn a callback call into a plain result, and compares boards,
 * ranks or cards. Two tests have Faults put a canned reply in place of the backend's own, to feed
 * the client damaged JSON. The last one opens the backend again while its score file is locked.
 * xUnit builds a new instance for each case, so each has a BackendWorld of its own.
 */
using System.Globalization;
using System.Net;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;

namespace Korvalith.Game.Tests.Backend;

public sealed class BoardTests : IDisposable
{
    private readonly BackendWorld _world = new();

    public void Dispose() => _world.Dispose();

    /// <summary>Also where the years are counted otherwise.</summary>
    [Theory]
    [InlineData("en-US")]
    [InlineData("th-TH")]
    public void An_event_is_always_running_and_echoes_the_last_written_score(string culture)
    {
        // Thai dates count Buddhist years, 543 ahead. A date written or read by the current
        // culture would miss the range below, so this is set before the client exists.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(culture);
        var client = _world.SignedInClient();
        var board = Assert.Single(_world.Ask<LeaderboardModel[]?>(client.GetSTEventsData)!);
        Assert.StartsWith("hitParade_", board.Name, StringComparison.Ordinal);
        Assert.InRange(DateTimeOffset.UtcNow, Parse(board.Started), Parse(board.Finished));
        // Without a score the player's rank is -1. Ranks count from 0, so the million sent next
        // leads the board.
        Assert.Equal(-1, Top(client, board.Name).LeaderBoardUserSelf.Rank);

        Assert.True(_world.Ask<bool>(done => client.SendSTEventScore(board.Name, 1_000_000, new UserData { Name = "Nova" }, done)));

        var top = Top(client, board.Name);
        Assert.Equal((0, 1_000_000, "Nova"), (top.LeaderBoardUserSelf.Rank, top.LeaderBoardUserSelf.Score, top.LeaderBoardUserSelf.UserData!.Name));
        Assert.Equal(top.LeaderBoardUserSelf.Id, top.LeaderBoardUserDataArray[0].Id);
        Assert.True(top.LeaderBoardUserDataArray.Length > 20);
    }

    [Fact]
    public void A_broken_card_costs_only_itself()
    {
        var client = _world.SignedInClient();
        // UserData is a string with JSON of its own, so each card is parsed apart from the list.
        // The cut-off card and the empty one become null; the markup in the middle name arrives
        // unchanged.
        _world.Backend.Faults.Answer("/api/v1/Leaderboard/GetTop", HttpStatusCode.OK, """
            {"LeaderBoardUserDataArray":[{"Id":"a","UserData":"{oops"},{"Id":"b","UserData":"{\"Name\":\"<size=900>Big</size> Bo\"}"},{"Id":"c","UserData":""}],
             "LeaderBoardUserSelf":{"Id":"c","Rank":2}}
            """);

        var names = _world.Ask<LeaderBoardData<CompositeScoreUserData>?>(client.GetLeaderScoreData)!.LeaderBoardUserDataArray.Select(entry => entry.UserData?.Name);

        Assert.Equal([null, "<size=900>Big</size> Bo", null], names);
    }

    [Fact]
    public void A_broken_row_in_the_list_of_boards_costs_only_itself()
    {
        var client = _world.SignedInClient();
        // A number as Started, a bare 7 and a null each leave a null in place, so the list keeps
        // its four rows.
        _world.Backend.Faults.Answer("/api/v1/Leaderboard/GetLeaderboards", HttpStatusCode.OK, """[{"Name":"a_1","Started":5},7,null,{"Name":"b_1"}]""");

        Assert.Equal([null, null, null, "b_1"], _world.Ask<LeaderboardModel[]?>(client.GetSTEventsData)!.Select(board => board?.Name));
    }

    [Fact]
    public void A_rival_has_the_same_face_on_every_board()
    {
        var client = _world.SignedInClient();
        var contest = Top(client, _world.Ask<LeaderboardModel[]?>(client.GetSTEventsData)![0].Name).LeaderBoardUserDataArray.Select(entry => entry.UserData!);
        var hall = _world.Ask<LeaderBoardData<CompositeScoreUserData>?>(client.GetLeaderScoreData)!.LeaderBoardUserDataArray.Select(entry => entry.UserData!);

        // Sorting by name takes the scores out of it: only the names and their avatars have to
        // agree.
        Assert.Equal(hall.OrderBy(card => card.Name).Select(card => (card.Name, card.AvatarType)), contest.OrderBy(card => card.Name).Select(card => (card.Name, card.AvatarType)));
    }

    /// <summary>A virus scanner may be at it.</summary>
    [Fact]
    public void Scores_outlast_a_start_at_which_their_file_is_locked()
    {
        var board = _world.Ask<LeaderboardModel[]?>(_world.SignedInClient().GetSTEventsData)![0].Name;
        Assert.True(_world.Ask<bool>(done => _world.SignedInClient().SendSTEventScore(board, 1_000_000, new UserData { Name = "Nova" }, done)));
        var file = Directory.GetFiles(_world.Folder, "boards", SearchOption.AllDirectories).Single();
        // FileShare.None makes other attempts to open the file fail until the block ends. The
        // backend opened meanwhile has to refuse the score of 1, and must find the million once
        // the lock is gone.
        using (new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            _world.OpenBackend();
            Assert.False(_world.Ask<bool>(done => _world.SignedInClient().SendSTEventScore(board, 1, new UserData(), done)));
        }

        Assert.Equal(1_000_000, Top(_world.SignedInClient(), board).LeaderBoardUserSelf.Score);
    }

    private static DateTimeOffset Parse(string date) => DateTimeOffset.Parse(date, CultureInfo.InvariantCulture);

    private LeaderBoardData<UserData> Top(Korvalith.Game.Backend.INetworkDataService client, string board) =>
        _world.Ask<LeaderBoardData<UserData>?>(done => client.GetSTELeaderScoreData(board, done))!;
}
