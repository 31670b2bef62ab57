using System.Reflection;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Leaderboard;
using Korvalith.Game.Profile.Statistic;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Profile;

public sealed class RespectTests
{
    [Fact]
    public void TheBoardHearsOfAChangeFiveSecondsAfterTheLastAndNotFromBeginners()
    {
        var board = new Board();
        using var game = new GameHarness(install: board.Install).Start();
        game.Play(6);
        board.Sent.Clear();

        Win(game, 2);
        game.Get<AvatarService>().CreateAvatarItem("tshirt_Black");
        game.Play(6);
        Assert.Empty(board.Sent);

        Win(game, 3);
        game.Get<AvatarService>().CreateAvatarItem("tshirt_Red");
        game.Play(4);
        Assert.Empty(board.Sent);
        game.Play(1.5);
        Assert.Equal((long)Math.Round(game.Get<LeaderBoardService>().GetTotalLeaderPoints()), Assert.Single(board.Sent));
    }

    [Fact]
    public void AWorthlessItemDoesNotSpoilTheWholeScore()
    {
        var general = new AvatarGeneralSettings { RespectPriceRatio = 4 };
        AvatarItemSettings[] items = [new() { Id = "cap", BalancePrice = 100 }, new() { Id = "slip" }];

        Assert.Equal(25, LeaderBoardScoreAlgorithm.GetAvatarItemsLeaderPoints(["cap", "slip"], items, general));
    }

    [Theory]
    [InlineData(36, true, "37")]
    [InlineData(1234, true, "1000+")]
    [InlineData(-1, true, "")]
    [InlineData(1234, false, "1235")]
    public void ARowTellsThePlace(int rank, bool isSelf, string shown)
    {
        using var game = new GameHarness().Start();
        var row = game.Get<GeneralPool>().Spawn<LeaderBoardElementView>(game.Stage.Root);
        row.Initialize(new LeaderBoardUserData<CompositeScoreUserData> { Rank = rank, UserData = new CompositeScoreUserData { Name = "Ace#4821" } }, isSelf);

        var texts = row.Node.AllInChildren<Engine.Drawing.Label>(inactive: true).Select(label => label.Text).ToArray();
        Assert.Equal(shown, texts[0]);
        Assert.Contains("Ace", texts);
    }

    [Fact]
    public void ANameMayHoldAngleBrackets()
    {
        using var game = new GameHarness().Start();
        var row = game.Get<GeneralPool>().Spawn<LeaderBoardElementView>(game.Stage.Root);
        row.Initialize(new LeaderBoardUserData<CompositeScoreUserData> { UserData = new CompositeScoreUserData { Name = "<3Rocker" } }, isSelf: false);

        Assert.False(row.Node.AllInChildren<Engine.Drawing.Label>(inactive: true).Single(label => label.Text == "<3Rocker").Rich);
    }

    [Fact]
    public void WhoeverIsOnNoBoardSeesHisOwnCount()
    {
        var board = new Board();
        using var game = new GameHarness(install: board.Install).Start();
        game.Get<IViewController>().ShowView<LeaderBoardPresenter>();
        game.Play(0.5);

        var row = game.Get<IViewController>().GetActiveView<LeaderBoardPresenter>()!.Node.AllInChildren<LeaderBoardElementView>().Single();
        Assert.Contains("Rapper", row.Node.AllInChildren<Engine.Drawing.Label>().Select(label => label.Text));
        Assert.Empty(game.Problems);
    }

    [Theory]
    [InlineData(null, null)]
    [InlineData(null, "tshirt_Black")]
    [InlineData("Ace#1", null)]
    [InlineData("Ace#1", "tshirt_Black")]
    public void ABeginnerSeesHisFaceAndHisPointsAtOnceAndTheOthersSeeThemOnceHeHasAName(string? name, string? clothes)
    {
        var board = new Board { IsOpen = true };
        using var game = new GameHarness(install: board.Install).Start();
        game.Play(6);
        if (name is not null)
        {
            game.Signals.Fire(new PlayerSignals.ApplyNicknameRequest { Param = name });
        }

        if (clothes is not null)
        {
            game.Get<AvatarService>().CreateAvatarItem(clothes);
        }

        game.Get<IViewController>().ShowView<LeaderBoardPresenter>();
        game.Play(0.5);
        var points = game.Get<LeaderBoardService>().GetTotalLeaderPoints();
        var row = game.Get<IViewController>().GetActiveView<LeaderBoardPresenter>()!.Node.AllInChildren<LeaderBoardElementView>().Single().Node;
        Assert.Contains($"{(int)points}", row.AllInChildren<Engine.Drawing.Label>().Select(label => label.Text));
        Assert.Contains(game.Get<ViewConfig>().AvatarDefaultImages.Single(face => face.AvatarType == AvatarType.MaleBlack).Sprite, row.AllInChildren<Engine.Drawing.Image>().Select(image => image.Sprite));

        game.Play(5);
        Assert.Equal(name is null ? null : (long)Math.Round(points), board.Own?.Score);
    }

    [Fact]
    public void WhoeverIsOnNoBoardHidesNobodyWhoIs()
    {
        var board = new Board { IsOpen = true, Others = [.. Enumerable.Range(0, 20).Select(rank => new LeaderBoardUserData<CompositeScoreUserData> { Rank = rank, UserData = new() })] };
        using var game = new GameHarness(install: board.Install).Start();
        game.Get<IViewController>().ShowView<LeaderBoardPresenter>();
        game.Play(1);
        var view = game.Get<IViewController>().GetActiveView<LeaderBoardPresenter>()!.Node;
        view.AllInChildren<ScrollView>().Single().VerticalPosition = 0;
        game.Play(0.5);

        var rows = view.AllInChildren<LeaderBoardElementView>().Select(row => game.Stage.Screen.GetScreenRect(row.Node)).OrderBy(row => row.Y).ToArray();
        Assert.Equal(board.Others.Length + 1, rows.Length);
        Assert.All(rows.Zip(rows.Skip(1)), pair => Assert.True(pair.First.Top <= pair.Second.Y));
    }

    [Fact]
    public void WhoeverSharesThePlayersPlaceStandsBesideHim()
    {
        var board = new Board
        {
            IsOpen = true,
            Others = [.. ((string[])["before", "me", "after"]).Select(id => new LeaderBoardUserData<CompositeScoreUserData> { Id = id, Rank = 4, UserData = new() { Name = id } })],
            Own = new() { Id = "me", Rank = 4, UserData = new() },
        };
        using var game = new GameHarness(install: board.Install).Start();
        game.Get<IViewController>().ShowView<LeaderBoardPresenter>();
        game.Play(0.5);

        var rows = game.Get<IViewController>().GetActiveView<LeaderBoardPresenter>()!.Node.AllInChildren<LeaderBoardElementView>();
        Assert.Equal(["before", "Rapper", "after"], rows.Select(row => row.Node.AllInChildren<Engine.Drawing.Label>().ElementAt(1).Text));
    }

    [Theory]
    [InlineData("25", "5", "10", 2f)]
    [InlineData("5", "25", "10", 0f)]
    [InlineData("25", "5", "0", 0f)]
    public void AQuestsProgressCountsFromWhereItBegan(string income, string offset, string goal, float progress)
    {
        var tables = new GameData { Quest = [new QuestSettings { Id = "cash", GoalType = GoalTypes.EarnCash }], QuestContainers = [new QuestContainer { Id = "city", TargetId = ["cash"] }] };
        var player = new PlayerData
        {
            TotalIncome = income,
            QuestData = [new QuestData { Id = "city_cash_7" }],
            ConditionDatas = [new ConditionData { Id = "city_cash_7", OffsetValue = offset, GoalValue = goal }],
        };

        Assert.Equal(progress, ProfileStatisticAlgorythm.GetProfileStatistic(player, tables)!.QuestProgress["cash"]);

        player.CollectedRewardsQuestIds = ["city_cash_7"];
        Assert.Equal(1, ProfileStatisticAlgorythm.GetQuestProgress("cash", player, tables));
    }

    private static void Win(GameHarness game, int concerts) =>
        game.Get<ConcertService>().SetCompletedConcerts(concerts, Enumerable.Range(0, concerts).Select(number => $"concert{number}"));

    /// <summary>A backend that only listens to scores.</summary>
    private sealed class Board
    {
        public List<long> Sent { get; } = [];

        public bool IsOpen { get; init; }

        public LeaderBoardUserData<CompositeScoreUserData>[] Others { get; init; } = [];

        public LeaderBoardUserData<CompositeScoreUserData>? Own { get; set; }

        public void Write(long score, CompositeScoreUserData card)
        {
            Sent.Add(score);
            Own = new() { Rank = 30, Score = score, UserData = card };
        }

        public LeaderBoardData<CompositeScoreUserData>? Read() => IsOpen ? new() { LeaderBoardUserDataArray = Others, LeaderBoardUserSelf = Own ?? new() } : null;

        public void Install(Composer composer)
        {
            var backend = DispatchProxy.Create<INetworkDataService, Listener>();
            ((Listener)(object)backend).Board = this;
            composer.InstanceAs(backend);
        }
    }

    public class Listener : GameHarness.Silence
    {
        private object? _board;

        internal object? Board
        {
            set => _board = value;
        }

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            switch (method!.Name)
            {
                case nameof(INetworkDataService.SendLeaderboardScore):
                    ((Board)_board!).Write((long)arguments![0]!, (CompositeScoreUserData)arguments[1]!);
                    return null;
                case nameof(INetworkDataService.GetLeaderScoreData):
                    ((Action<LeaderBoardData<CompositeScoreUserData>?>)arguments![0]!)(((Board)_board!).Read());
                    return null;
                default:
                    return base.Invoke(method, arguments);
            }
        }
    }
}
