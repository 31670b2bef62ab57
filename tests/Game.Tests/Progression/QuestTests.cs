using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Ui;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Progression.Road.Map;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Progression;

public sealed class QuestTests : IDisposable
{
    private const string City = "longBeach";
    private const string Chest = "DailyMissionChest";
    private const int TopLevel = 10;
    private const int CardsForAllLevels = 556;

    private GameHarness _game = Begin();

    public void Dispose() => _game.Dispose();

    private QuestService Quests => _game.Get<QuestService>();

    private QuestTimeoutService Timeouts => _game.Get<QuestTimeoutService>();

    private DailyMissionService Mission => _game.Get<DailyMissionService>();

    [Fact]
    public void TheThirdConcertBringsTheFirstQuests()
    {
        Win(2);
        Assert.Empty(Quests.ActiveContainerIds);
        Win(1);
        Assert.Equal(2, Quests.GetActiveQuestIdsInContainer(City).Count);
    }

    [Fact]
    public void BubblesAboutQuestsFollowOneAnother()
    {
        Win(3);
        _game.Play(30);
        var (bubbles, ids) = (new List<bool>(), Quests.GetActiveQuestIdsInContainer(City));
        Complete(ids[0]);
        Watch(1);
        Complete(ids[1]);
        Watch(1.5);
        Watch(2.5);
        Watch(0.5);
        Assert.Equal([true, false, true, false], bubbles);

        void Complete(string id)
        {
            Quests.CompleteQuest(id);
            Quests.NotifyQuestCompletion(id);
        }

        // Just before the time is over.
        void Watch(double seconds)
        {
            _game.Play(seconds - 0.1);
            bubbles.Add(_game.Get<IViewController>().IsViewShowing(typeof(BubbleQuestNotificationPresenter)));
            _game.Play(0.1);
        }
    }

    [Fact]
    public void OnlyTheLatestCitiesOfferQuestsAndAClosedOneKeepsWhatWasEarned()
    {
        Win(16);
        Assert.Equal(["neonMile", "harbourTown"], Quests.ActiveContainerIds);
        var (done, open) = (Quests.GetActiveQuestIdsInContainer("harbourTown")[0], Quests.GetActiveQuestIdsInContainer("harbourTown")[1]);
        Quests.CompleteQuest(done);
        Win(6);
        Assert.Equal(["neonMile", "cactusFlats"], Quests.ActiveContainerIds);
        Assert.Equal((true, false), (Quests.ReservedQuestIds.Contains(done), Quests.GetModelById(open) is not null));
        Assert.Equal((1, 1), (_game.Get<StatisticService>().QuestsCompleted.Value, HeldRewards().Count));
    }

    [Fact]
    public void TheConcertThatClosesACityStillCountsForItsQuests()
    {
        _game.Dispose();
        _game = Begin(balance => balance.Quest = [new() { Id = "wins", GoalType = GoalTypes.ConcertFinish, GoalAmount = 6, Weight = 1 }]);
        Win(16);
        Win(5);
        Assert.DoesNotContain(Quests.GetActiveQuests(), quest => quest.IsCompleted);
        Win(1);
        Assert.Equal(["neonMile", "cactusFlats"], Quests.ActiveContainerIds);
        Assert.Equal((2, "14"), (_game.Get<StatisticService>().QuestsCompleted.Value, Assert.Single(HeldRewards()).RewardGain.ToString()));
    }

    [Theory]
    [InlineData("neonMile", false)]
    [InlineData("cactusFlats", true)]
    public void ACityThatClosesWhileItWaitsForQuestsNeitherGetsNorSellsAny(string openBoard, bool staysOpen)
    {
        _game.Dispose();
        _game = Begin(balance => balance.QuestGeneral!.NewQuestsTimeoutSeconds = 60);
        Win(22);
        VisitCity(openBoard);
        var board = _game.Stage.Root.AllInChildren<DashboardQuestsPresenter>().Single();
        Tap(10);
        CollectAll("neonMile");
        _game.Play(2);
        Assert.Equal(!staysOpen, board.Node.Find("Wait")!.ActiveInHierarchy);
        Win(7);
        _game.Play(1);
        Assert.Equal((staysOpen, staysOpen), (board.IsShown, board.Node.ActiveSelf));
        var wallet = _game.Get<CurrencyService>();
        var gold = wallet.GetCurrency(CurrencyType.Hard);
        _game.Signals.Fire(new QuestSignals.PurchaseSkipContainerTimeoutRequest { Param = "neonMile" });
        Assert.Equal(gold, wallet.GetCurrency(CurrencyType.Hard));
        _game.Play(61);
        Assert.Equal(["mirageValley", "cactusFlats"], Quests.ActiveContainerIds.OrderDescending());
    }

    [Fact]
    public void AnOlderSaveWhoseClosedCitiesWaitForQuestsOrHaveSomeLosesNothingThatWasEarned()
    {
        _game.Dispose();
        _game = Begin(balance => balance.QuestGeneral!.NewQuestsTimeoutSeconds = 60);
        Win(22);
        Timeouts.SetContainerTimeout("harbourTown");
        Quests.CompleteQuest(Quests.CreateQuest("taps", City, "hard")!);
        Quests.CreateQuest("taps", City, "hard");
        Restart();
        Assert.Equal((true, "7"), (Timeouts.ContainerHasActiveTimeout("harbourTown"), Assert.Single(HeldRewards()).RewardGain.ToString()));
        _game.Play(61);
        Assert.False(Timeouts.ContainerHasActiveTimeout("harbourTown"));
        Assert.Equal(["neonMile", "cactusFlats"], Quests.ActiveContainerIds.OrderDescending());
    }

    [Theory]
    [InlineData(GoalTypes.EarnCash, 5, 10_000)]
    [InlineData(GoalTypes.TapOnStudio, 5, 10)]
    [InlineData(GoalTypes.EarnedCashByLastSongIncome, 3, 6000)]
    public void GoalsAndRewardsGrowAlongTheRoad(GoalTypes goal, double amount, int target)
    {
        _game.Dispose();
        _game = Begin(balance =>
        {
            balance.Quest = [new() { Id = "only", GoalType = goal, GoalAmount = amount, Weight = 1 }];
            balance.QuestRewards = [new() { Id = "cash", ItemId = "Cash", RewardType = RewardTypes.Currency, RewardAmount = 2, Weight = 1 }];
            balance.QuestGeneral!.QuestMultiplierSettings = [new() { RouteId = "westCoast", GoalMultiplier = 2, RewardMultiplier = 1.5 }];
        });
        _game.Get<SongService>().SetLastSongIncome(new Currency(1000));
        Win(3);
        var id = Quests.GetActiveQuestIdsInContainer(City)[0];
        Assert.Equal((target, 3000), (Quests.GetModelById(id)!.TargetProgress.ToInteger(), Quests.GetQuestRewardItem(id).RewardGain.ToInteger()));
        Restart();
        _game.Get<SongService>().SetLastSongIncome(new Currency(7));
        Assert.Equal(target, Quests.GetModelById(id)!.TargetProgress.ToInteger());
    }

    [Fact]
    public void AQuestGoesThroughItsLifeAndARestartAtEveryStepOfIt()
    {
        Win(3);
        var id = Quests.GetActiveQuestIdsInContainer(City)[0];
        Tap(4);
        Restart();
        Assert.Equal("4/10", Quests.GetModelById(id)!.GetProgressText());
        Tap(6);
        Assert.True(Quests.IsQuestCompleted(id));
        Restart();
        Assert.Equal((true, true), (Quests.IsQuestCompleted(id), Quests.IsQuestActive(id)));
        Collect(id);
        Collect(id);
        Restart();
        Assert.Equal([id], Quests.ReservedQuestIds);
        Assert.Equal((1, "7"), (Mission.RelativeProgressReactiveProperty.CurrentValue, Assert.Single(HeldRewards()).RewardGain.ToString()));
        Assert.False(Timeouts.ContainerHasActiveTimeout(City));
    }

    [Fact]
    public void AQuestOfAProgressThatThePlayerChoosesCanBeCompletedAndCallsHim()
    {
        Win(3);
        Tap(4);
        var chosen = new PlayerData();
        _game.Signals.Fire(new ProgressSignals.SavePlayerData(chosen));
        _game.Signals.Fire(new ProgressSignals.ReplacePlayerData(chosen, isLocal: true));
        Tap(6);
        Assert.All(Quests.GetActiveQuests(), quest => Assert.True(quest.IsCompleted));
        Assert.Equal(2, _game.Get<IngameNotificationSystem>().GetActiveTriggersCount([IngameNotificationType.CompletedQuests]));
    }

    [Fact]
    public void TheMapOffersNoQuestsOfAProgressThatThePlayerHasLeft()
    {
        _game.AddLevel();
        var beginner = new PlayerData();
        _game.Signals.Fire(new ProgressSignals.SavePlayerData(beginner));
        Win(3);
        var button = _game.Stage.Root.AllInChildren<QuestButtonPresenter>().Single().Node;
        Assert.True(button.ActiveSelf);
        _game.Signals.Fire(new ProgressSignals.ReplacePlayerData(beginner, isLocal: true));
        _game.Play(1);
        Assert.False(button.ActiveSelf);
        Win(3);
        Assert.True(button.ActiveSelf);
    }

    [Fact]
    public void AnEmptiedCityFillsAgainAfterAWhileEvenWhileTheGameIsClosed()
    {
        Win(3);
        Tap(10);
        CollectAll();
        Assert.Equal((true, true), (Timeouts.ContainerHasActiveTimeout(City), Quests.IsContainerActive(City)));
        Win(1);
        Assert.Empty(Quests.GetActiveQuestIdsInContainer(City));
        Restart(TimeSpan.FromMinutes(59));
        Assert.Empty(Quests.GetActiveQuestIdsInContainer(City));
        Restart(TimeSpan.FromMinutes(2));
        Assert.Equal(2, Quests.GetActiveQuestIdsInContainer(City).Count);
    }

    [Fact]
    public void ImpatienceHasItsPrice()
    {
        Win(3);
        var wallet = _game.Get<CurrencyService>();
        wallet.AddWalletCurrency(CurrencyType.Hard, new Currency(100));
        var before = wallet.GetCurrency(CurrencyType.Hard);
        foreach (var id in Quests.GetActiveQuestIdsInContainer(City))
        {
            _game.Signals.Fire(new QuestSignals.PurchaseQuestCompletionRequest { Param = id });
            _game.Signals.Fire(new QuestSignals.PurchaseQuestCompletionRequest { Param = id });
        }

        CollectAll();
        _game.Signals.Fire(new QuestSignals.PurchaseSkipContainerTimeoutRequest { Param = City });
        _game.Signals.Fire(new QuestSignals.PurchaseSkipContainerTimeoutRequest { Param = City });
        Assert.Equal(2, Quests.GetActiveQuestIdsInContainer(City).Count);
        Assert.Equal(15, (before - wallet.GetCurrency(CurrencyType.Hard)).ToInteger());
    }

    [Theory]
    [InlineData(2, 0)]
    [InlineData(2, 0.9)]
    [InlineData(4, 0.3)]
    public void WhoTapsOnAfterCollectingDoesNotBuyTheNextQuest(int taps, double pause)
    {
        Win(3);
        _game.Get<CurrencyService>().AddWalletCurrency(CurrencyType.Hard, new Currency(100));
        var (done, next) = (Quests.GetActiveQuestIdsInContainer(City)[0], Quests.GetActiveQuestIdsInContainer(City)[1]);
        Quests.CompleteQuest(done);
        VisitCity();
        var button = PlaceToCollect(done);
        for (var tap = 0; tap < taps; tap++)
        {
            _game.Stage.Tap(button);
            _game.Play(pause);
        }

        _game.Play(2);
        Assert.Equal((true, false), (Quests.GetModelById(done)!.IsRewardCollected, Quests.IsQuestCompleted(next)));
        Assert.Equal(next, Assert.Single(Rows()).QuestId);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(1, 1.8)]
    [InlineData(2, 0.5)]
    public void WhoReachesForTheNextRewardDoesNotBuyTheQuestThatMovesIntoItsPlace(int taps, double pause)
    {
        _game.Dispose();
        _game = Begin(balance => balance.QuestGeneral!.QuestsPerCity = 3);
        Win(3);
        _game.Get<CurrencyService>().AddWalletCurrency(CurrencyType.Hard, new Currency(100));
        var ids = Quests.GetActiveQuestIdsInContainer(City);
        Quests.CompleteQuest(ids[0]);
        Quests.CompleteQuest(ids[1]);
        VisitCity();
        var (first, second) = (PlaceToCollect(ids[0]), PlaceToCollect(ids[1]));
        for (var tap = 0; tap < taps; tap++)
        {
            _game.Stage.Tap(first);
            _game.Play(pause);
        }

        _game.Stage.Tap(second);
        Assert.Equal((2, false), (Rows().Count(), Quests.IsQuestCompleted(ids[2])));
        _game.Play(2);
        _game.Stage.Tap(second);
        Assert.True(Quests.IsQuestCompleted(ids[2]));
    }

    [Theory]
    [InlineData(true, "harbourTown")]
    [InlineData(false, "cactusFlats")]
    public void TheStudiosCallLeadsToTheCityThatIsMeantWhicheverWasOpenLast(bool isDone, string city)
    {
        Win(16);
        _game.AddLevel();
        GoTo(ScreenType.Road);
        _game.Signals.Fire(new RoadToGlorySignals.CitySelected { Param = "neonMile" });
        GoTo(ScreenType.Studio);
        Win(isDone ? 0 : 6);
        var id = Quests.GetActiveQuestIdsInContainer(city)[^1];
        if (isDone)
        {
            Quests.CompleteQuest(id);
            Quests.NotifyQuestCompletion(id);
        }

        _game.Get<IViewController>().HideAll();
        _game.Play(1);
        _game.Stage.Press(_game.Stage.Root.AllInChildren<QuestButtonPresenter>().Single().Node);
        _game.Play(1);
        _game.Stage.Press(_game.Stage.Persistent.Find("GoToMapButton")!);
        _game.Play(2);
        Assert.Equal(Quests.GetActiveQuestIdsInContainer(city), Rows().Select(row => row.QuestId));
        var screen = _game.Stage.Screen;
        var picture = screen.GetScreenRect(_game.Stage.Root.AllInChildren<BigCityView>().Single(view => view.CityId == city).Node.Find("CityImage")!);
        var board = screen.GetScreenRect(_game.Stage.Root.AllInChildren<DashboardQuestsPresenter>().Single().Node);
        Assert.InRange(picture.Center.X, 0, _game.Stage.CanvasSize.X);
        Assert.InRange(picture.Center.Y, board.Max.Y, _game.Stage.CanvasSize.Y);
        _game.Stage.Tap(PlaceToCollect(id));
        Assert.Equal(isDone, Quests.GetModelById(id)!.IsRewardCollected);

        void GoTo(ScreenType place)
        {
            _game.Signals.Fire(new SignalsToView.SelectScreenRequest(place));
            _game.Play(2);
        }
    }

    [Theory]
    [InlineData("harbourTown", "neonMile")]
    [InlineData("neonMile", "harbourTown")]
    public void OfSeveralCitiesWithFinishedGigsTheStudioCallsToTheOneLastToldOf(string first, string last)
    {
        Win(16);
        _game.AddLevel();
        _game.Play(3);
        _game.Get<IViewController>().HideAll();
        _game.Play(2);
        foreach (var city in (string[])[first, last])
        {
            Quests.CompleteQuest(Quests.GetActiveQuestIdsInContainer(city)[0]);
            _game.Play(6);
        }

        foreach (var city in (string[])[last, first])
        {
            _game.Stage.Press(_game.Stage.Root.AllInChildren<QuestButtonPresenter>().Single().Node);
            _game.Play(1);
            _game.Stage.Press(_game.Stage.Persistent.Find("GoToMapButton")!);
            _game.Play(2);
            var done = Quests.GetActiveQuestIdsInContainer(city)[0];
            _game.Stage.Tap(PlaceToCollect(done));
            Assert.True(Quests.GetModelById(done)!.IsRewardCollected);
            _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
            _game.Play(2);
        }
    }

    [Fact]
    public void ANewManagerWaitsUntilTheQuestsAreClosed()
    {
        Win(3);
        VisitCity();
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m2", 1, SourceType.Shop));
        _game.Play(3);
        Assert.False(IsIntroduced());
        _game.Signals.Fire<RoadToGlorySignals.CityDeselected>();
        _game.Play(3);
        Assert.True(IsIntroduced());

        bool IsIntroduced() => _game.Get<IViewController>().IsViewShowing(typeof(ManagerUnlockedWindowPresenter));
    }

    [Fact]
    public void ARowShowsWhatItsQuestPaysNow()
    {
        _game.Dispose();
        _game = Begin(balance => balance.QuestRewards = [new() { Id = "cash", ItemId = "Cash", RewardType = RewardTypes.Currency, RewardAmount = 5, Weight = 1 }]);
        _game.AddLevel();
        _game.Get<SongService>().SetLastSongIncome(new Currency(1_000_000));
        Win(3);
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road));
        _game.Play(1);
        Open();
        Assert.Contains("5K", Promise());
        _game.Signals.Fire<RoadToGlorySignals.CityDeselected>();
        _game.Play(1);
        _game.Get<SongService>().SetLastSongIncome(new Currency(1_000_000_000));
        Open();
        Assert.Contains("5M", Promise());

        void Open()
        {
            _game.Signals.Fire(new RoadToGlorySignals.CitySelected { Param = City });
            _game.Play(2);
        }

        string[] Promise() => [.. _game.Stage.Root.AllInChildren<QuestItemView>().First().Node.AllInChildren<Label>().Select(label => label.Text)];
    }

    [Theory]
    [InlineData(RewardTypes.Currency, "Talent", "currency/Talent")]
    [InlineData(RewardTypes.Manager, "Rare", "Rarity/card_Rare")]
    public void AQuestPicturesWhatItPays(RewardTypes type, string item, string picture)
    {
        _game.Dispose();
        _game = Begin(balance => balance.QuestRewards = [new() { Id = "pay", ItemId = item, RewardType = type, RewardAmount = 1, Weight = 1 }]);
        Win(3);
        VisitCity();
        Assert.All(Rows(), row => Assert.Equal(picture, row.RewardIcon.Sprite?.Path));
    }

    [Fact]
    public void CardsGoToWhoCanStillUseThemAndNoQuestPromisesAnyOnceNobodyCan()
    {
        BeginWithCards(quests: 20);
        _game.Get<StudioService>().SetPurchasedStudios(["st1", "st2", "st3"]);
        Learn("m1");
        Find("m5", CardsForAllLevels);
        Find("m9", 1);
        Win(3);
        Assert.Contains(Promises(), reward => reward.RewardType == RewardTypes.Manager);
        Earn();
        Assert.Equal(["m9"], HeldRewards().Where(reward => reward.RewardType == RewardTypes.Manager).Select(reward => reward.RewardId));

        Find("m9", CardsForAllLevels);
        _game.Signals.Fire<QuestSignals.Reset>();
        _game.Play(1);
        Assert.All(Promises(), reward => Assert.Equal("Hard", reward.RewardId));
    }

    [Fact]
    public void AQuestWhoseCardsNobodyCanUseAnyMoreShowsAndPaysTheTalentThatComesInstead()
    {
        BeginWithCards(quests: 2, isAlsoGold: false);
        Learn("m1", TopLevel - 1);
        Win(3);
        Restart();
        VisitCity();
        Assert.All(Rows(), row => Assert.Equal(("Rarity/card_Common", true), (row.RewardIcon.Sprite?.Path, Says(row, "x5"))));

        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Managers));
        Find("m1", CardsForAllLevels);
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Talent, new Currency(3000));
        _game.Signals.Fire(new ManagerSignals.UpgradeManagerRequest { Param = "m1" });
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road));
        _game.Play(1);
        Assert.All(Rows(), row => Assert.Equal(("currency/Talent", true), (row.RewardIcon.Sprite?.Path, Says(row, "1"))));

        var before = _game.Get<CurrencyService>().GetCurrency(CurrencyType.Talent);
        Earn();
        _game.Signals.Fire<RewardSignals.CollectDailyMissionReward>();
        _game.Get<IViewController>().HideView<LootboxWindowPresenter>();
        _game.Play(2);
        Assert.Equal(2, (_game.Get<CurrencyService>().GetCurrency(CurrencyType.Talent) - before).ToInteger());

        bool Says(QuestItemView row, string text) => row.Node.AllInChildren<Label>().Any(label => label.Text == text);
    }

    [Fact]
    public void TheBeginningAndTheEndOfAQuestAreReportedAsOne()
    {
        var events = new List<GameEvent>();
        _game.Signals.Subscribe<AnalyticsSignals.SendEventRequest>(sent => events.Add(sent.Event!));
        Win(3);
        Tap(10);
        CollectAll();
        var ids = Quests.ReservedQuestIds;
        Assert.Equal(ids, events.OfType<QuestStartEvent>().Select(start => start.QuestId));
        Assert.Equal(ids, events.OfType<QuestEndEvent>().Select(end => end.Id));
    }

    [Fact]
    public void TheDailyMissionPaysItsChestOnceAndWantsMoreNextTime()
    {
        Win(3);
        Tap(10);
        CollectAll();
        Assert.True(Mission.IsCompleted());
        _game.Signals.Fire<RewardSignals.CollectDailyMissionReward>();
        _game.Signals.Fire<RewardSignals.CollectDailyMissionReward>();

        // Killed in the chest's window, it is still there.
        Restart();
        Assert.True(Mission.IsCompleted());
        var before = _game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard);
        _game.Signals.Fire<RewardSignals.CollectDailyMissionReward>();
        _game.Get<IViewController>().HideView<LootboxWindowPresenter>();
        _game.Signals.Fire<RewardSignals.CollectDailyMissionReward>();
        _game.Play(2);
        Assert.Equal(14, (_game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard) - before).ToInteger());
        Assert.Equal((0, 4), (Mission.RelativeProgressReactiveProperty.CurrentValue, Mission.TargetProgress));
        Assert.Empty(Quests.ReservedQuestIds);
        Assert.Equal("dailyMissionProgress_1", Mission.CurrentDailyMissionId);
    }

    [Fact]
    public void TheBagTellsWhatItHoldsWhileItHoldsSomething()
    {
        Win(3);
        Tap(10);
        VisitCity();
        var info = _game.Stage.Root.Find("Bag")!.AllInChildren<Button>(inactive: true).Single().Node;
        Assert.False(info.ActiveSelf);
        CollectAll();
        _game.Play(2);
        _game.Stage.Press(info);
        Assert.True(_game.Get<IViewController>().IsViewShowing(typeof(RewardsInfoWindowPresenter)));
        _game.Get<IViewController>().HideView<RewardsInfoWindowPresenter>();
        _game.Signals.Fire<RewardSignals.CollectDailyMissionReward>();
        _game.Play(1);
        _game.Get<IViewController>().HideView<LootboxWindowPresenter>();
        _game.Play(1);
        Assert.False(info.ActiveSelf);
    }

    [Fact]
    public void AFullBagOfCashStillOpensUnderANewLabel()
    {
        _game.Dispose();
        _game = Begin(balance => balance.QuestRewards = [new() { Id = "cash", ItemId = "Cash", RewardType = RewardTypes.Currency, RewardAmount = 5, Weight = 1 }]);
        Win(3);
        Tap(10);
        CollectAll();
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        Restart();
        var before = _game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard);
        VisitCity();
        _game.Stage.Tap(_game.Stage.Root.Find("CollectMission")!);
        _game.Play(1);
        Assert.True(_game.Get<IViewController>().IsViewShowing(typeof(LootboxWindowPresenter)));
        _game.Get<IViewController>().HideView<LootboxWindowPresenter>();
        _game.Play(1);
        Assert.True(_game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard) > before);
    }

    [Fact]
    public void ANewDayBringsNewQuestsAndKeepsWhatWasGathered()
    {
        Win(3);
        var old = Quests.GetActiveQuestIdsInContainer(City);
        Quests.CompleteQuest(old[0]);
        Restart(TimeSpan.FromHours(13));
        Assert.Equal(2, Quests.GetActiveQuestIdsInContainer(City).Except(old).Count());
        Assert.Equal("7", Assert.Single(HeldRewards()).RewardGain.ToString());
        Assert.Equal(0, Mission.RelativeProgressReactiveProperty.CurrentValue);
        Assert.InRange(Mission.ResetTimer!.TimeLeft, 43_000, 43_200);
    }

    [Fact]
    public void ACityOrRewardThatNewTablesLackLosesNothingThatWasEarned()
    {
        Win(3);
        var id = Quests.GetActiveQuestIdsInContainer(City)[0];
        Quests.CompleteQuest(id);
        _game.Signals.Fire(new ProgressSignals.GameDataLoaded(new GameData
        {
            QuestRewards = [new() { Id = "new", ItemId = "Epic", RewardType = RewardTypes.Manager, RewardAmount = 1, Weight = 1 }],
            Quest = [new() { Id = "fresh", GoalType = GoalTypes.SongFinish, GoalAmount = 1, Weight = 1 }],
            RoadToGloryCities = [new() { Id = "newTown", ConcertId = "concert1" }],
        }));
        Assert.Single(HeldRewards());
        var fresh = Quests.GetActiveQuestIdsInContainer("newTown")[0];
        Assert.Equal("fresh", Quests.GetModelById(fresh)!.SettingId);
        Quests.CompleteQuest(fresh);
        Collect(fresh);
        Assert.Equal(2, HeldRewards().Count);
        Assert.Equal(RewardTypes.Manager, HeldRewards()[1].RewardType);
    }

    [Fact]
    public void QuestsThatNewTablesLackMakeWayForOthersAndPayWhatWasEarned()
    {
        Win(3);
        Quests.CompleteQuest(Quests.GetActiveQuestIdsInContainer(City)[0]);
        _game.Signals.Fire(new ProgressSignals.GameDataLoaded(new GameData
        {
            Quest = [new() { Id = "fresh", GoalType = GoalTypes.SongFinish, GoalAmount = 1, Weight = 1 }],
        }));
        Assert.Equal("7", Assert.Single(HeldRewards()).RewardGain.ToString());
        Assert.Equal(["fresh", "fresh"], Quests.GetActiveQuests().Select(quest => quest.SettingId));
    }

    private static GameHarness Begin(Action<GameData>? change = null)
    {
        var game = new GameHarness(balance => Simplify(balance, change)).Start();

        // The first day begins with the first second.
        game.Play(2);
        return game;
    }

    private static void Simplify(GameData balance, Action<GameData>? change)
    {
        Array.ForEach(balance.Concerts!, concert => concert!.TimeToStartConcert = 100_000);
        balance.Startup!.StartChests = [];
        balance.Quest = [new() { Id = "taps", GoalType = GoalTypes.TapOnStudio, GoalAmount = 10, Weight = 1 }];
        balance.QuestRewards = [new() { Id = "hard", ItemId = "Hard", RewardType = RewardTypes.Currency, RewardAmount = 7, Weight = 1 }];
        (balance.QuestGeneral!.QuestsPerCity, balance.QuestGeneral.MaxAvailableQuestCities) = (2, 2);
        balance.QuestGeneral.DailyMissionTimeoutSeconds = 43_200;
        (balance.QuestGeneral.DailyMissionGoalAmount, balance.QuestGeneral.NewQuestsTimeoutSeconds) = (2, 3600);
        change?.Invoke(balance);
    }

    private IReadOnlyList<RewardItem> HeldRewards() => _game.Get<ChestInventory>().GetModelById(Chest)!.CurrentRewardItems;

    private IEnumerable<QuestItemView> Rows() => _game.Stage.Root.AllInChildren<QuestItemView>();

    private Vector2 PlaceToCollect(string id) =>
        _game.Stage.Screen.GetScreenRect(Rows().Single(row => row.QuestId == id).Node.Find("CollectButton")!).Center;

    private void BeginWithCards(int quests, bool isAlsoGold = true)
    {
        _game.Dispose();
        _game = Begin(balance =>
        {
            balance.QuestGeneral!.QuestsPerCity = quests;
            balance.QuestRewards =
            [
                new() { Id = "cards", ItemId = "Common", RewardType = RewardTypes.Manager, RewardAmount = 5, Weight = 1 },
                .. isAlsoGold ? balance.QuestRewards! : [],
            ];
        });
    }

    private void Find(string manager, int cards) => _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest(manager, cards, SourceType.Shop));

    private void Learn(string manager, int level = TopLevel)
    {
        Find(manager, 1);
        _game.Get<ManagerInventory>().GetModelById(manager)!.SetInitialState(level, 0, 0, 0, 0);
    }

    private IEnumerable<RewardItem> Promises() => Quests.GetActiveQuestIdsInContainer(City).Select(Quests.GetQuestRewardItem);

    private void Earn()
    {
        foreach (var id in Quests.GetActiveQuestIdsInContainer(City))
        {
            Quests.CompleteQuest(id);
        }

        CollectAll();
    }

    private void VisitCity(string city = City)
    {
        _game.AddLevel();
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road));
        _game.Play(1);
        _game.Signals.Fire(new RoadToGlorySignals.CitySelected { Param = city });
        _game.Play(2);
    }

    private void Win(int concerts)
    {
        _game.Get<ConcertService>().AddCompletedConcerts(concerts);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
    }

    private void Tap(int times)
    {
        for (var i = 0; i < times; i++)
        {
            _game.Get<StatisticService>().IncreaseStudioTap();
        }
    }

    private void Collect(string id) => _game.Signals.Fire(new QuestSignals.CollectQuestRewardRequest { Param = id });

    private void CollectAll(string city = City)
    {
        foreach (var id in Quests.GetActiveQuestIdsInContainer(city))
        {
            Collect(id);
        }
    }

    private void Restart(TimeSpan away = default)
    {
        _game.Play(12);
        _game = _game.Restart(away);
        _game.Play(2);
    }
}
