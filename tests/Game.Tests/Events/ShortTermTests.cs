using System.Reflection;
using System.Text;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Events.ShortTerm;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tests.Events;

/// <summary>A contest on a board that the player can't always reach.</summary>
public sealed class ShortTermTests : IDisposable
{
    private readonly Board _board = new();
    private GameHarness _game;

    public ShortTermTests()
    {
        _game = new GameHarness(
            balance =>
            {
                balance.XMasSettings = [];
                balance.STEventRecordSongsDiscSource = [new() { Id = "any", DiscsPerSong = 10 }];
            },
            _board.Install);
        _game.AddLevel();
        _game.Start();
        _game.Get<ConcertService>().AddCompletedConcerts(12);
    }

    private STEventService Service => _game.Get<STEventService>();

    private Currency Progress => Service.CurrentDiscsProgress;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void RowsThatCannotBeReadCostNobodyTheContest()
    {
        _board.Unreadable = [null!, new(null!, null!, null!), new("notice_1", "soon", "later"), new(_board.Name, "soon", "later"), new(_board.Name, null!, "")];

        _game.Play(40);

        Assert.Equal(_board.Name, Service.CurrentEvent?.EventId);
        Assert.Empty(_game.Problems);
        Assert.Single(_game.LoggedErrors, line => line.Contains("soon", StringComparison.Ordinal));
    }

    [Fact]
    public void SongsEarnDiscsAndQuickBurstsNeverLowerTheScore()
    {
        _game.Play(13);
        _board.IsSlow = true;
        Record(2);
        _game.Play(2.5);
        Record(1);
        _game.Play(2.5);
        _board.Answer();
        _game.Play(0.2);
        _board.Answer();
        _game.Play(0.2);
        _board.IsSlow = false;
        _board.Answer();
        _game.Play(25);
        Assert.Equal([20L, 30L], _board.Written);
        Assert.Equal(new Currency(30), Progress);
        Assert.True(Service.DiscsOfflineBuffer.IsZero());
    }

    [Fact]
    public void DiscsOfABackendThatIsDownOutliveTheProgramAndComeInLater()
    {
        _game.Play(13);
        _board.IsDown = true;
        Record(3);
        _game.Play(30);
        Record(1);
        _game.Play(5);
        Assert.Equal(new Currency(40), Progress);
        _game = _game.Restart();
        _board.IsDown = false;
        _game.Play(40);
        Assert.Equal([40L], _board.Written);
        Assert.Equal(new Currency(40), Progress);
    }

    [Fact]
    public void TheNextContestBeginsAtNothing()
    {
        _game.Play(13);
        Record(3);
        _game.Play(5);
        Assert.True(Service.IsMilestoneAchieved("discs2"));
        _board.Name = "recordSongsChallenge_2";
        _game.Play(15);
        Assert.True(Progress.IsZero());
        Assert.False(Service.IsMilestoneAchieved("discs1"));
    }

    [Fact]
    public void WhatThePlayerDoesFirstAfterANightCountsInTheNextContest()
    {
        _game.Play(13);
        Record(3);
        _game.Play(5);
        _board.Name = "recordSongsChallenge_2";
        _game.Leave(TimeSpan.FromHours(8));
        Record(1);
        _game.Play(5);
        Assert.Equal((new Currency(10), 10), (Progress, _board.Scores["recordSongsChallenge_2"]));
    }

    [Fact]
    public void ASignInThatRanOutInTheNightIsRenewedAtOnceForTheNextContest()
    {
        _board.NextSignInEnd = _game.Now.AddHours(1);
        _game.Play(13);
        Assert.True(_game.Get<AuthenticationService>().Authenticated);
        (_board.Name, _board.IsSignedOut, _board.NextSignInEnd) = ("recordSongsChallenge_2", true, _game.Now.AddDays(1));
        _game.Leave(TimeSpan.FromHours(8));
        _game.Play(3.5);
        Record(1);
        _game.Play(5);
        Assert.Equal((new Currency(10), 10), (Progress, _board.Scores.GetValueOrDefault("recordSongsChallenge_2")));
    }

    [Fact]
    public void DiscsThatTheBoardNeverHeardOfDontCountInTheNextContest()
    {
        _game.Play(13);
        _board.IsDown = true;
        Record(3);
        _game.Play(5);
        _game = _game.Restart();
        (_board.IsDown, _board.Name) = (false, "recordSongsChallenge_2");
        _game.Play(15);
        Assert.True(Progress.IsZero());
    }

    [Theory]
    [InlineData("recordSongsChallenge_2")]
    [InlineData("upgradeManagersChallenge_1")]
    public void DiscsCountOnlyInTheContestTheyWereEarnedIn(string other)
    {
        _game.Play(13);
        Record(1);
        _game.Play(5);
        _board.Name = other;
        _game.Play(15);
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.STDisk, new Currency(500));
        SaveAndRestart();

        // The clock was set back, or the next contest began while the game was closed.
        _board.Name = "recordSongsChallenge_1";
        _game.Play(15);
        Assert.Equal(new Currency(10), Progress);
        Assert.Equal(10, _board.Scores["recordSongsChallenge_1"]);

        // And set right again, when the board may have forgotten the player.
        Service.CollectMilestoneReward("discs1");
        _board.Name = other;
        _game.Play(40);
        Assert.Equal(new Currency(500), Progress);
        Assert.False(Service.CurrentEvent!.IsMilestoneRewardCollected("discs1"));
        SaveAndRestart();
        _board.Name = "recordSongsChallenge_1";
        _game.Play(15);
        Assert.Equal(new Currency(10), Progress);
        Assert.True(Service.CurrentEvent!.IsMilestoneRewardCollected("discs1"));
    }

    [Fact]
    public void DiscsAreSavedInTheMomentInWhichTheyAreEarned()
    {
        _game.Play(13);
        Record(3);
        SaveAndRestart(0.1);
        _game.Play(30);
        Assert.Equal(new Currency(30), Progress);
        Assert.Equal(30, _board.Scores[_board.Name]);
    }

    [Fact]
    public void ANewNameAloneWinsNoPrize()
    {
        _game.Play(13);
        Service.TrySendDiscs(Currency.Zero);
        _board.Started -= TimeSpan.FromDays(2);
        _game.Play(30);
        Assert.True(Service.UserRanking >= 0);
        Assert.Null(Service.GetCurrentRankingId());
        Assert.False(Service.AwaitForCollectionRankingReward.CurrentValue);
    }

    [Fact]
    public void EachStepPaysOnceAndThePlaceOnlyWhenTheContestIsOver()
    {
        _game.Play(13);
        Record(1);
        _game.Play(5);
        var wallet = _game.Get<CurrencyService>();
        Collect();
        Collect();
        Assert.Equal(new Currency(10), wallet.GetAndClearBuffer()[CurrencyType.Talent]);
        _game.Signals.Fire<TimeSignals.UnpauseTimeRequest>();

        _game.Signals.Fire(new STEventSignals.CollectRankingReward { Param = "places1to1" });
        Assert.False(Service.CurrentEvent!.IsRankRewardCollected);
        _board.Started -= TimeSpan.FromDays(2);
        _game.Play(15);
        Assert.True(Service.AwaitForCollectionRankingReward.CurrentValue);
        _game.Signals.Fire(new STEventSignals.CollectRankingReward { Param = "places2to3" });
        Assert.False(Service.CurrentEvent.IsRankRewardCollected);
        _game.Signals.Fire(new STEventSignals.CollectRankingReward { Param = "places1to1" });
        Assert.Equal("places1to1", Service.CurrentEvent.RewardedRankId);
        Assert.False(Service.AwaitForCollectionRankingReward.CurrentValue);

        void Collect() => _game.Signals.Fire(new STEventSignals.CollectMilestoneReward { Param = "discs1" });
    }

    [Fact]
    public void AStepsCardsAreCountedOnceIntoWhatThePlayerHad()
    {
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m1", 7, SourceType.Shop));
        _game.Play(13);
        Record(6);
        _game.Play(5);
        _game.Signals.Fire(new STEventSignals.CollectMilestoneReward { Param = "discs3" });
        var card = _game.Stage.Root.Find(nameof(FXSingleRewardView))!;
        Assert.Contains(Texts(), text => text.StartsWith("6/", StringComparison.Ordinal));
        _game.Play(4);
        Assert.Contains(Texts(), text => text.StartsWith("11/", StringComparison.Ordinal));
        Assert.Equal(11, _game.Get<ManagerInventory>().GetModelById("m1")!.ExperienceNumber);

        IEnumerable<string> Texts() => card.AllInChildren<Label>(inactive: true).Select(label => label.Text);
    }

    [Fact]
    public void AStepWithCardsForAManagerWhoHasLearnedAllShowsTheTalentThatItPays()
    {
        _game.Play(13);
        Record(6);
        _game.Play(5);
        Assert.Contains("x5", Step());
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m1", 1, SourceType.Shop));
        _game.Get<ManagerInventory>().GetModelById("m1")!.SetInitialState(10, 0, 0, 0, 0);
        var promise = Step();
        Assert.DoesNotContain("x5", promise);
        Assert.Contains(promise, text => text.EndsWith(">1</color>", StringComparison.Ordinal));

        var wallet = _game.Get<CurrencyService>();
        wallet.GetAndClearBuffer();
        _game.Signals.Fire(new STEventSignals.CollectMilestoneReward { Param = "discs3" });
        Assert.Equal(new Currency(1), wallet.GetAndClearBuffer()[CurrencyType.Talent]);

        string[] Step()
        {
            _game.Get<IViewController>().HideAll();
            _game.Play(1);
            _game.Get<IViewController>().ShowView<STEventWindowPresenter>();
            _game.Play(1);
            return [.. _game.Stage.Persistent.AllInChildren<STEventMilestoneView>().ElementAt(2).Node.AllInChildren<Label>().Select(label => label.Text)];
        }
    }

    [Fact]
    public void TheWindowGreetsOnceAndShowsStepsPrizesAndTheBoard()
    {
        var views = _game.Get<IViewController>();
        Assert.True(Greets<STEventWindowPresenter>());
        var window = _game.Stage.Persistent.AllInChildren<STEventWindowPresenter>().Single().Node;
        Assert.Equal(8, window.AllInChildren<STEventMilestoneView>().Count());
        var tabs = window.AllInChildren<Toggle>().ToArray();
        tabs[1].IsOn = true;
        Assert.Equal(4, window.AllInChildren<STEventRankingRewardView>().Count());
        tabs[2].IsOn = true;
        Assert.Equal(2, window.AllInChildren<STELeaderboardElementView>().Count());
        views.HideAll();
        _game.Play(15);
        Assert.False(views.IsViewShowing(typeof(STEventWindowPresenter)));
    }

    [Fact]
    public void WhoeverHasNoDiscsYetStandsBelowTheOthersAndHidesNone()
    {
        _board.IsNewcomer = true;
        Service.UpdateLeaderboardScoreData();
        Assert.True(Greets<STEventWindowPresenter>());
        var window = _game.Stage.Persistent.AllInChildren<STEventWindowPresenter>().Single().Node;
        window.AllInChildren<Toggle>().ElementAt(2).IsOn = true;
        _game.Play(0.5);

        var list = window.AllInChildren<STEventLeaderboardPanel>().Single().Node.AllInChildren<ScrollView>().Single().Content;
        Assert.Equal(["1", "Rival", "5", "", "Rapper", "0"], list.AllInChildren<Label>().Select(label => label.Text));
    }

    [Fact]
    public void TheStepsStandInTheirOrderAndBeginWithWhatIsLeft()
    {
        _game.Play(13);
        Record(500);
        _game.Play(5);
        Array.ForEach(["discs1", "discs2", "discs3"], Service.CollectMilestoneReward);
        _game.Get<IViewController>().HideAll();
        _game.Play(1);
        _game.Get<IViewController>().ShowView<STEventWindowPresenter>();
        _game.Play(1);
        var scroll = _game.Stage.Persistent.AllInChildren<STEventProgressPanel>().Single().Node.AllInChildren<ScrollView>().Single();
        var view = scroll.Viewport;
        var rows = scroll.Content.AllInChildren<STEventMilestoneView>().Select(row => view.ToLocal(row.Node.WorldPosition).Y).ToArray();
        Assert.Equal(rows.OrderDescending(), rows);
        Assert.True(rows[2] > view.Rect.Top, "What is collected lies above the view");
        Assert.InRange(rows[3], view.Rect.Top - 400, view.Rect.Top);
    }

    [Fact]
    public void WhoeverHasFoundTheContestIsNotSentThereAgain()
    {
        _game.Get<IViewController>().ShowView<STEventWindowPresenter>();
        _game.Get<IViewController>().HideAll();
        Assert.False(Greets<STEventWindowPresenter>());
    }

    [Fact]
    public void TheSpookyWeeksWaitUntilTheContestIsDecided()
    {
        var weeks = _game.Get<GameEventHalloweenService>().GetGameEventSettings()[0];
        (weeks.StartTime, weeks.DurationDays) = ("01.01.2026 00:00", 5);
        Assert.False(Greets<GameEventHalloweenWindowPresenter>());
        Assert.True(_game.Get<GameEventHalloweenInventory>().Any);
        _board.Started -= TimeSpan.FromDays(2);
        Assert.True(Greets<GameEventHalloweenWindowPresenter>());
    }

    [Fact]
    public void ManagersEarnDiscsForTheLevelsTheyLeave()
    {
        _board.Name = "upgradeManagersChallenge_1";
        _game.Play(13);
        Record(1);
        _game.Signals.Fire(new ManagerSignals.LevelUpgraded { Param = "m1", OldLevel = 3, NewLevel = 5 });
        _game.Signals.Fire(new ManagerSignals.LevelUpgraded { Param = "m1", OldLevel = 9, NewLevel = 12 });
        _game.Play(5);
        Assert.Equal(new Currency(20 + 60 + 1000), Progress);
    }

    /// <summary>Closes whatever else opens by itself.</summary>
    private bool Greets<TWindow>()
    {
        var views = _game.Get<IViewController>();
        for (var others = 0; others < 100 && !views.IsViewShowing(typeof(TWindow)); others++)
        {
            views.HideAll();
            _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
            _game.Play(2);
        }

        return views.IsViewShowing(typeof(TWindow));
    }

    private void SaveAndRestart(double seconds = 2)
    {
        _game.Device.Pause(true);
        _game.Play(seconds);
        _game = _game.Restart();
    }

    private void Record(int songs)
    {
        for (var song = 0; song < songs; song++)
        {
            _game.Signals.Fire<StudioSignals.SongCreated>();
        }
    }

    /// <summary>A backend with one board, which two players share.</summary>
    private sealed class Board
    {
        private readonly Queue<Action> _waiting = [];

        public string Name { get; set; } = "recordSongsChallenge_1";

        public DateTimeOffset Started { get; set; } = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

        public Dictionary<string, long> Scores { get; } = [];

        public List<long> Written { get; } = [];

        public LeaderboardModel[] Unreadable { get; set; } = [];

        public bool IsNewcomer { get; set; }

        public bool IsDown { get; set; }

        public bool IsSlow { get; set; }

        public bool IsSignedOut { get; set; }

        /// <summary>Without one nobody signs in.</summary>
        public DateTimeOffset? NextSignInEnd { get; set; }

        public void Install(Composer composer)
        {
            var backend = DispatchProxy.Create<INetworkDataService, Proxy>();
            ((Proxy)(object)backend).Board = this;
            composer.InstanceAs(backend);
            composer.InstanceAs(new BackendConnection("", () => throw new InvalidOperationException(), () => true));
        }

        public void Answer()
        {
            while (_waiting.TryDequeue(out var answer))
            {
                answer();
            }
        }

        private void Write(string board, long score, Action<bool> done)
        {
            void Finish()
            {
                if (!IsDown)
                {
                    Scores[board] = score;
                    Written.Add(score);
                }

                done(!IsDown);
            }

            if (IsSlow)
            {
                _waiting.Enqueue(Finish);
            }
            else
            {
                Finish();
            }
        }

        private LeaderboardModel[]? List() => IsDown || IsSignedOut ? null :
            [.. Unreadable, new("unknown_7", "2026-01-01", "2027-01-01"), new(Name, $"{Started:O}", $"{Started.AddDays(3):O}")];

        private LeaderBoardData<UserData>? Top(string board) => IsDown ? null : IsNewcomer ? new()
        {
            LeaderBoardUserDataArray = [new() { Id = "rival", Score = 5, UserData = new() { Name = "Rival" } }],
            LeaderBoardUserSelf = new() { Id = "me" },
        } : new()
        {
            LeaderBoardUserDataArray = [new() { Id = "rival", Score = 5, UserData = new() { Name = "Rival" } }, new() { Id = "me", Score = Scores.GetValueOrDefault(board) + 6, UserData = new() { Name = "Me" } }],
            LeaderBoardUserSelf = new() { Id = "me", Score = Scores.GetValueOrDefault(board), UserData = new() { Name = "Me" } },
        };

        public class Proxy : GameHarness.Silence
        {
            private static readonly ReactiveProperty<bool> _yes = new(true);

            internal Board Board { get; set; } = null!;

            protected override object? Invoke(MethodInfo? method, object?[]? arguments)
            {
                switch (method!.Name)
                {
                    case "get_IsServerRespondingReactiveProperty":
                        return _yes;
                    case nameof(INetworkDataService.SendDeviceLogin) when Board.NextSignInEnd is { } end:
                        Board.IsSignedOut = false;
                        var claims = Convert.ToBase64String(Encoding.UTF8.GetBytes($$"""{"nameid":"me","exp":{{end.ToUnixTimeSeconds()}}}"""));
                        ((Action<bool, LoginToken, string>)arguments![1]!)(true, new LoginToken("", $"a.{claims}.b"), "");
                        return null;
                    case nameof(INetworkDataService.GetSTEventsData):
                        ((Action<LeaderboardModel[]?>)arguments![0]!)(Board.List());
                        return null;
                    case nameof(INetworkDataService.GetSTELeaderScoreData):
                        ((Action<LeaderBoardData<UserData>?>)arguments![1]!)(Board.Top((string)arguments![0]!));
                        return null;
                    case nameof(INetworkDataService.SendSTEventScore):
                        Board.Write((string)arguments![0]!, (long)arguments![1]!, (Action<bool>)arguments[3]!);
                        return null;
                    default:
                        return base.Invoke(method, arguments);
                }
            }
        }
    }
}
