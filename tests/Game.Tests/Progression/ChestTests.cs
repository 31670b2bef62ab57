using Korvalith.Engine;
using Korvalith.Engine.Drawing;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Progression;

public sealed class ChestTests : IDisposable
{
    private GameHarness _game = new GameHarness(balance =>
    {
        Array.ForEach(balance.Concerts!, concert => concert!.TimeToStartConcert = 100_000);
        balance.Startup!.StartChests = [];
        balance.Chests =
        [
            .. balance.Chests!,
            new() { Id = "a", Groups = ["allHard"] },
            new() { Id = "b", Groups = ["allHard"] },
            new() { Id = "coin", Groups = ["either"] },
            new() { Id = "empty", Groups = ["never"] },
            new() { Id = "strangers", Groups = ["locked"] },
            new() { Id = "hourly", Groups = ["allHard"], ChestType = ChestTypes.Timer, Timeout = 3600 },
        ];
        balance.ChestsItems =
        [
            .. balance.ChestsItems!,
            new() { Id = "head", RewardType = RewardTypes.Currency, RewardId = "Hard", AverageValue = 1, DropWeigth = 1 },
            new() { Id = "tail", RewardType = RewardTypes.Currency, RewardId = "Talent", AverageValue = 1, DropWeigth = 1 },
        ];
        balance.ChestContainers =
        [
            .. balance.ChestContainers!,
            new() { Id = "allHard", Chance = 1, DropItemsAmount = 5, ItemIds = ["hardPurse", "hardCase", "gone"] },
            new() { Id = "either", Chance = 1, DropItemsAmount = 1, ItemIds = ["head", "tail"] },
            new() { Id = "never", Chance = 0, DropItemsAmount = 1, ItemIds = ["hardPurse"] },
            new() { Id = "locked", Chance = 1, DropItemsAmount = 1, ItemIds = ["card_m5", "card_m9"] },
        ];
    }).Start();

    public void Dispose() => _game.Dispose();

    private ChestInventory Chests => _game.Get<ChestInventory>();

    private LootboxService Lootboxes => _game.Get<LootboxService>();

    [Fact]
    public void EachItemOfAGroupDropsOnce() =>
        Assert.Equal(["Hard", "Hard"], Lootboxes.GenerateRewardItems("a").Select(reward => reward.RewardId));

    [Fact]
    public void OfTwoItemsOfWeightOneTheFirstFallsElevenTimesInTwentyOne()
    {
        SharedRandom.Seed(7);
        Assert.InRange(Enumerable.Range(0, 21_000).Count(_ => Lootboxes.GenerateRewardItems("coin")[0].RewardId == "Hard"), 10_800, 11_200);
    }

    [Fact]
    public void OnlyManagersOfOwnedStudiosComeUnlessTheirGroupAllowsAll()
    {
        Assert.Empty(Lootboxes.GenerateRewardItems("strangers"));
        _game.Balance.General!.ChestGroupIdsWhereManagersNotFiltered = ["locked"];
        _game.Get<GeneralSettings>().ChestGroupIdsWhereManagersNotFiltered = ["locked"];
        Assert.Single(Lootboxes.GenerateRewardItems("strangers"));
    }

    /// <param name="first">The level of one common manager. The top is 10.</param>
    /// <param name="second">The level of another.</param>
    /// <param name="cards">How many the second one holds. The last level costs 210.</param>
    /// <param name="isPromised">Whether the chest's window speaks of cards.</param>
    /// <param name="expected">Whose cards come. The third common manager's studio isn't owned.</param>
    [Theory]
    [InlineData(1, 1, 0, true, "m1 m5")]
    [InlineData(9, 9, 210, true, "m1 m5")]
    [InlineData(10, 9, 209, true, "m5")]
    [InlineData(10, 9, 210, false, "m1 m5")]
    [InlineData(10, 10, 0, false, "m1 m5")]
    public void CardsComeForWhoCanStillUseThemAndAreNotPromisedOnceNobodyCan(int first, int second, int cards, bool isPromised, string expected)
    {
        _game.Get<StudioService>().SetPurchasedStudios(["st1", "st2"]);
        _game.Get<ManagerInventory>().CreateModelById("m1")!.SetInitialState(first, 0, 0, 0, 0);
        _game.Get<ManagerInventory>().CreateModelById("m5")!.SetInitialState(second, cards, 0, 0, 0);
        var drawn = Enumerable.Range(0, 40).SelectMany(_ => Lootboxes.GenerateRewardItems("commonChest")).Where(reward => reward.RewardType == RewardTypes.Manager);
        Assert.Equal(expected, string.Join(' ', drawn.Select(reward => reward.RewardId).Distinct().Order()));

        _game.Get<IViewController>().ShowView<ChestInfoWindowPresenter, ChestInfoWindowPresenter.Data>(new("commonChest", "commonChestName"));
        _game.Play(1);
        Assert.Equal(isPromised, _game.Stage.Persistent.AllInChildren<ManagerChestCardView>().Any());
    }

    [Theory]
    [InlineData("NewPlayerGift", 500_000)]
    [InlineData("commonChest", 6000)]
    public void CashFollowsTheSongsButForTheWelcomeGift(string chest, double expected)
    {
        _game.Get<SongService>().SetLastSongIncome(new Currency(1000));
        var cash = Lootboxes.GenerateRewardItems(chest).Single(reward => reward.RewardId == "Cash").RewardGain.ToDouble();
        Assert.InRange(cash, expected * 0.8, expected * 1.2);
    }

    [Theory]
    [InlineData(RewardTypes.Manager, "Common")]
    [InlineData(RewardTypes.Currency, "Cash")]
    public void WhatAChestPromisesIsTheSameAtEveryLook(RewardTypes type, string kind)
    {
        _game.Get<SongService>().SetLastSongIncome(new Currency(1000));
        Assert.Single(Enumerable.Range(0, 20).Select(_ => Lootboxes.GetAverageValue(type, kind, "commonChest")).Distinct(), amount => amount > 0);
    }

    [Fact]
    public void EveryChestForSaleHoldsTheMoneyThatItsWindowShows()
    {
        _game.Get<SongService>().SetLastSongIncome(new Currency(1_234_567));
        var sold = _game.Balance.StoreItems!.Where(row => row!.StoreType == StoreTypes.Chests).Select(row => row!.ItemId)
            .Concat(_game.Balance.GameOffers!.Select(offer => offer!.ChestId));
        foreach (var chest in sold)
        {
            var rewards = Lootboxes.GenerateRewardItems(chest);
            Assert.All([CurrencyType.Cash, CurrencyType.Hard, CurrencyType.Talent], currency => Assert.Equal(
                Lootboxes.GetAverageValue(RewardTypes.Currency, $"{currency}", chest),
                rewards.Where(reward => reward.RewardId == $"{currency}").Sum(reward => reward.RewardGain.ToDouble()),
                tolerance: 1));
        }
    }

    [Fact]
    public void EveryGrantedChestIsOpenedOneAfterTheOther()
    {
        Grant("a");
        Grant("a");
        Grant("b");
        _game.Play(2);
        _game = _game.Restart();
        _game.Play(1);
        Assert.Equal(["a", "b"], Chests.Models.Select(chest => chest.Id));
        Collect("a");
        Assert.Equal(["a", "b"], Chests.Models.Select(chest => chest.Id));
        Assert.NotEmpty(Chests.GetModelById("a")!.CurrentRewardItems);
        Collect("a");
        Collect("b");
        Assert.Empty(Chests.Models);
        Assert.Equal(3, _game.Get<StatisticService>().LootBoxes.Value);
    }

    [Theory]
    [InlineData(CurrencyType.Hard)]
    [InlineData(CurrencyType.Talent)]
    [InlineData(CurrencyType.Prestige)]
    public void TheLastCardOfACurrencyTellsWhatThePlayerWillHave(CurrencyType currency)
    {
        _game.Get<CurrencyService>().SetWalletCurrency(currency, new Currency(41));
        RewardItem[] rewards = [Gain(currency, 20), Gain(CurrencyType.Cash, 7), Gain(currency, 80)];
        var views = _game.Get<IViewController>();
        views.ShowView<LootboxWindowPresenter, LootboxWindowPresenter.Data>(new("a", rewards, SourceType.Shop));
        var told = new List<string>();
        foreach (var _ in rewards)
        {
            _game.Play(5);
            told.Add(_game.Stage.Persistent.AllInChildren<RewardInfoView>().Last().Node.Find("Total")!.AllInChildren<Label>().Last().Text);
            _game.Stage.Tap(_game.Stage.CanvasSize / 2);
        }

        views.HideView<LootboxWindowPresenter>();
        _game.Play(1);
        Assert.Contains(">61<", told[0]);
        Assert.Contains(">141<", told[2]);
        Assert.Equal(141, (_game.Get<CurrencyService>().GetCurrency(currency) + _game.Get<PrestigeService>().KeptPrestigePoints.CurrentValue).ToInteger());

        static RewardItem Gain(CurrencyType currency, int amount) => new($"{currency}", RewardTypes.Currency, new Currency(amount));
    }

    [Fact]
    public void AnEventThatEndsOverTheSlotMachinesOpenChestBringsItsOwn()
    {
        var wallet = _game.Get<CurrencyService>();
        var before = Owned();
        Chests.CreateModelById("coin")!.SetRewards(SourceType.SlotMachine, [new("Hard", RewardTypes.Currency, new Currency(500))]);
        _game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = "coin", SourceType = SourceType.SlotMachine });
        _game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = "coin", SourceType = SourceType.GameEventTask, OpensLater = true });
        for (var looks = 0; looks < 3; looks++)
        {
            _game.Play(1);
            _game.Get<IViewController>().HideView<LootboxWindowPresenter>();
        }

        Assert.Equal(before + 501, Owned());

        int Owned() => (wallet.GetCurrency(CurrencyType.Hard) + wallet.GetCurrency(CurrencyType.Talent)).ToInteger();
    }

    [Fact]
    public void ANewLabelLeavesAWaitingChestEverythingButItsCash()
    {
        var wallet = _game.Get<CurrencyService>();
        var chest = Chests.CreateModelById("coin")!;
        chest.SetRewards(SourceType.Shop, [new("Cash", RewardTypes.Currency, new Currency(1e12)), new("Hard", RewardTypes.Currency, new Currency(500))]);
        chest.AddWaiting(SourceType.Shop);
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        var (cash, others) = (wallet.GetCurrency(CurrencyType.Cash), Others());
        for (var opened = 0; opened < 2; opened++)
        {
            _game.Play(1);
            _game.Get<IViewController>().HideView<LootboxWindowPresenter>();
        }

        Assert.Equal((cash, others + 501), (wallet.GetCurrency(CurrencyType.Cash), Others()));

        int Others() => (wallet.GetCurrency(CurrencyType.Hard) + wallet.GetCurrency(CurrencyType.Talent)).ToInteger();
    }

    [Fact]
    public void AnEmptyChestStillTellsThatItIsDone()
    {
        var collected = 0;
        _game.Signals.Subscribe<ChestSignals.CollectChestRequest>(() => collected++);
        Grant("empty");
        Assert.Equal((1, 0), (collected, Chests.Models.Length));
    }

    [Fact]
    public void AWaitingChestIsShownAgainWhateverTheDailyMissionGathers()
    {
        _game.Get<GeneralQuestSettings>().DailyMissionChestId = "DailyMissionChest";
        Chests.CreateModelById("DailyMissionChest")!.SetRewards(SourceType.DailyMission, [new RewardItem("Hard", RewardTypes.Currency, Currency.One)]);
        Chests.CreateModelById("a")!.GenerateRewards(SourceType.Quests);
        var shown = new List<string?>();
        _game.Signals.Subscribe<ChestSignals.GenerateChestRequest>(request => shown.Add(request.ChestId));
        Grant("b");
        _game.Get<IViewController>().HideView<LootboxWindowPresenter>();
        _game.Play(0.2);
        Assert.Equal(["b", "a"], shown);
    }

    [Fact]
    public void WhoComesBackFromAChestHasItsMoneyThoughALessonStopsTheClock()
    {
        var wallet = _game.Get<CurrencyService>();
        var before = wallet.GetCurrency(CurrencyType.Hard);
        Grant("a");
        _game.Signals.Fire<TimeSignals.PauseTimeRequest>();
        _game.Get<IViewController>().HideView<LootboxWindowPresenter>();
        Assert.True(wallet.GetCurrency(CurrencyType.Hard) > before);
    }

    [Fact]
    public void ATimersChestStaysAndFillsAgain()
    {
        Grant("hourly");
        Collect("hourly");
        var chest = Chests.GetModelById("hourly")!;
        Assert.Equal((false, 3600), (chest.CanOpen, chest.RemainTimeToCollect.CurrentValue));
        Assert.NotEmpty(chest.CurrentRewardItems);
        _game.Get<Game.Core.Timers.TimeService>().AddOfflineSeconds(3600);
        Assert.True(chest.CanOpen);
        Assert.Equal(1, _game.Get<StatisticService>().FreeLootBoxes.Value);
    }

    [Fact]
    public void ATimersChestGrowsWithTheSongsUntilItIsOpened()
    {
        Grant("FreeChest");
        Collect("FreeChest");
        _game.Get<SongService>().SetLastSongIncome(new Currency(1_000_000));
        Grant("FreeChest");
        Assert.InRange(Cash(), 4_000_000, 6_000_000);

        // A new label begins with small songs, and takes nothing back.
        _game.Get<SongService>().SetLastSongIncome(new Currency(1000));
        Grant("FreeChest");
        Assert.InRange(Cash(), 4_000_000, 6_000_000);

        double Cash() => Chests.GetModelById("FreeChest")!.CurrentRewardItems.Single(reward => reward.RewardId == "Cash").RewardGain.ToDouble();
    }

    /// <param name="isForAd">Which of the shop's two free chests he opens, each for the first time.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFreeChestThatWasKilledWhileOpenIsStillThePlayers(bool isForAd)
    {
        _game.Dispose();
        _game = new GameHarness().Start();
        var id = isForAd ? "AdChest" : "FreeChest";
        if (isForAd)
        {
            Grant("FreeChest");
            _game.Get<IViewController>().HideView<LootboxWindowPresenter>();
        }

        VisitShop();
        Press(isForAd);
        _game.Play(2);
        Assert.True(IsOpen());
        var content = Content();
        _game = _game.Restart();
        _game.Play(1);
        if (!isForAd)
        {
            VisitShop();
            Press(isForAd);
        }

        Assert.Equal((true, content), (IsOpen(), Content()));
        _game.Get<IViewController>().HideView<LootboxWindowPresenter>();
        _game.Play(1);
        Assert.Equal((false, false), (IsOpen(), Chests.GetModelById(id)!.CanOpen));
        _game = _game.Restart();
        _game.Play(1);
        Assert.False(IsOpen());

        bool IsOpen() => _game.Get<IViewController>().IsViewShowing(typeof(LootboxWindowPresenter));

        // Cash may have grown.
        string Content() => string.Join(';', Chests.GetModelById(id)!.CurrentRewardItems.Where(reward => reward.RewardId != "Cash"));
    }

    [Fact]
    public void EveryMilestoneGivesSomethingAndTheFirstOneTheFirstManager()
    {
        foreach (var chest in _game.Balance.Concerts!.Select(concert => concert!.ChestId).Where(id => id.Length > 0))
        {
            Assert.NotEmpty(Lootboxes.GenerateConcertRewards(firstUse: true, chest));
        }

        Assert.Contains(Lootboxes.GenerateConcertRewards(firstUse: true, "concertChest1"), reward => reward.RewardId == "m1");
    }

    private void VisitShop()
    {
        _game.AddLevel();
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Shop));
        _game.Play(1);
    }

    private void Press(bool isForAd)
    {
        var panel = _game.Stage.Root.AllInChildren<FreeChestView>().Single();
        _game.Stage.Tap(isForAd ? panel.OpenChestAdAction.Node : panel.OpenChestButton.Node);
        if (isForAd)
        {
            _game.WatchAd();
        }
    }

    private void Grant(string chest) => _game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = chest, SourceType = SourceType.Shop });

    private void Collect(string chest) => _game.Signals.Fire(new ChestSignals.CollectChestRequest { Param = chest });
}
