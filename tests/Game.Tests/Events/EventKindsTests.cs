using Korvalith.Engine.Drawing;
using Korvalith.Engine.Settings;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events;
using Korvalith.Game.Events.Boxing;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Tests.Store;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices.Store;
using R3;

namespace Korvalith.Game.Tests.Events;

/// <summary>What the kinds of live event do in their own way, with the events that the game ships.</summary>
public sealed class EventKindsTests : IDisposable
{
    private readonly GameHarness _game = new GameHarness(balance =>
    {
        Array.ForEach(balance.Concerts!, concert => concert.TimeToStartConcert = 100_000);
        (balance.Startup!.StartChests, balance.Startup.CurrencyAmounts) = ([], []);
    }).Start();

    public void Dispose() => _game.Dispose();

    private CurrencyService Wallet => _game.Get<CurrencyService>();

    [Fact]
    public void EveryMonthHasItsEvent()
    {
        var balance = _game.Balance;
        GameEventSettings[] all =
        [
            .. balance.XMasSettings!, .. balance.EasterSettings!, .. balance.GameEventSequences!, .. balance.GameEventHalloweenSettings!,
            .. balance.GameEventBonuses!, .. balance.gameEventPatrickSettings!, .. balance.BoxingGameEventSettings!,
        ];
        var months = from row in all
                     let start = GameExtensions.TryParseDateTime(row.StartTime, out var date) ? date : default
                     from day in Enumerable.Range(0, (int)row.DurationDays)
                     where start.AddDays(day).Year == 2027
                     select start.AddDays(day).Month;
        Assert.Equal(Enumerable.Range(1, 12), months.Distinct().Order());
    }

    [Fact]
    public void JumpingOverSeveralStepsPaysEachAndTheLatestBonusCountsUntilTheEnd()
    {
        GoTo("15.06.2026");
        var gold = _game.Get<GameEventBonusInventory>().Models.Single();
        var done = new List<string?>();
        var skip = new GameEventsSignals.PurchaseBonusGameEventSkipRequest { Param = gold.Id, Param1 = new PricePair(CurrencyType.Hard, new Currency(500)) };
        _game.Signals.GetStream<GameEventsSignals.TaskRewardCollected>().Subscribe(collected => done.Add(collected.TaskId));
        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(2000));
        _game.Signals.Fire(skip);

        Assert.Equal(["goldRushTask1", "goldRushTask2", "goldRushTask3"], done);
        Assert.Equal(new Currency(500), gold.CurrentProgress);
        Assert.Equal([1.5], SongBonuses());
        Assert.Equal("goldRushTask4", gold.GetNextTaskSettings()!.Id);

        GoTo("20.06.2026");
        Assert.Empty(SongBonuses());
        _game.Signals.Fire(skip);
        Assert.Equal(new Currency(1500), Wallet.GetCurrency(CurrencyType.Hard));
    }

    /// <summary>Savings pay the whole way at once. The rest comes by itself on its day, even if nobody is there.</summary>
    [Fact]
    public void SavingsDontEndAFestivalOnItsFirstDay()
    {
        _game.AddLevel();
        GoTo("01.09.2026");
        var festival = _game.Get<GameEventBonusInventory>().Models.Single();
        Wallet.SetWalletCurrency(CurrencyType.Talent, new Currency(4500));
        _game.Get<IViewController>().ShowView<BonusEventWindowPresenter, GameEventWindowData>(new(festival.Id));
        _game.Play(1);
        var offer = _game.Stage.Persistent.AllInChildren<BonusEventWindowPresenter>().Single().Node.AllInChildren<GamePriceButton>().Single().Node;
        Assert.True(offer.ActiveInHierarchy);

        _game.Signals.Fire(new GameEventsSignals.PurchaseBonusGameEventSkipRequest { Param = festival.Id, Param1 = new PricePair(CurrencyType.Talent, festival.TargetProgress) });
        _game.Play(2);
        Assert.Equal(["festivalTask1"], festival.RewardedTaskIds);
        Assert.False(festival.CanCollectMainReward);
        Assert.False(offer.ActiveInHierarchy);

        GoTo("08.09.2026");
        Assert.Equal(["festivalTask1", "festivalTask2", "festivalTask3"], festival.RewardedTaskIds);
        Assert.False(festival.CanCollectMainReward);
        GoTo("20.09.2026");
        Assert.Equal(4, festival.RewardedTaskIds.Count);
        Assert.True(_game.Get<GameEventBonusService>().IsGameEventRewarded(festival.Id));
        Assert.NotEmpty(_game.Get<ChestInventory>().GetModelById("epicChest")!.CurrentRewardItems);
    }

    [Fact]
    public void APassCanAlsoBeAReward()
    {
        GoTo("20.10.2026");
        var halloween = _game.Get<GameEventHalloweenInventory>().Models.Single();
        _game.Signals.Fire(new RewardSignals.ApplyRewardRequest([new RewardItem(halloween.Id, RewardTypes.EventPass)], SourceType.Shop));
        Assert.False(halloween.IsTaskUnpaid("spookyTask4"));
    }

    [Fact]
    public void ATapOnTheChestThatAnEventPromisesTellsWhatIsInIt()
    {
        _game.AddLevel();
        GoTo("20.12.2026");
        var views = _game.Get<IViewController>();
        views.ShowView<XMasWindowPresenter, GameEventWindowData>(new GameEventWindowData(_game.Get<XMasInventory>().Models.Single().Id));
        _game.Play(1);

        var window = _game.Stage.Root.AllInChildren<XMasWindowPresenter>().Concat(_game.Stage.Persistent.AllInChildren<XMasWindowPresenter>()).First();
        window.Node.Find("Reward")!.GetInChildren<Button>()!.Press();
        Assert.True(views.IsViewShowing(typeof(ChestInfoWindowPresenter)));
        Assert.False(views.IsViewShowing(typeof(TopTextHintView)));
    }

    [Fact]
    public void AWeekNeedsThePassWhichOpensItsTasksAtOnce()
    {
        GoTo("20.10.2026");
        var halloween = _game.Get<GameEventHalloweenInventory>().Models.Single();
        Assert.Equal(["spookyTask1", "spookyTask2", "spookyTask4", "spookyTask3"],
            GameEventHalloweenService.Interleave(_game.Get<GameEventHalloweenService>().GetWeekSettings("spookyWeek1")!));
        Assert.False(halloween.IsTaskLocked("spookyTask3"));
        Assert.True(halloween.IsTaskLocked("spookyTask5"));
        Assert.True(halloween.IsTaskUnpaid("spookyTask4"));

        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(80));
        _game.Signals.Fire(new GameSignals.PurchaseItemRequest { Param = StoreTypes.EventPass, Param1 = "halloweenPass2026" });
        Assert.False(halloween.IsTaskUnpaid("spookyTask4"));
        Assert.Equal(Currency.Zero, Wallet.GetCurrency(CurrencyType.Hard));

        Array.ForEach(["spookyTask1", "spookyTask2", "spookyTask3"], halloween.SetTaskComplete);
        Assert.False(halloween.CanCollectWeekReward("spookyWeek1"));
        halloween.SetTaskComplete("spookyTask4");
        Assert.True(halloween.CanCollectWeekReward("spookyWeek1"));
        for (var i = 0; i < 2; i++)
        {
            _game.Signals.Fire(new GameEventsSignals.CollectWeekRewardRequest { Param = "spookyWeek1", Param1 = halloween.Id });
            _game.Play(0.1);
            Assert.Equal(new Currency(60), Wallet.GetCurrency(CurrencyType.Hard));
        }
    }

    [Fact]
    public void ATaskOfThePassIsCollectedOnlyWithIt()
    {
        _game.AddLevel();
        GoTo("20.10.2026");
        var season = _game.Get<GameEventHalloweenInventory>().Models.Single();
        _game.Get<IViewController>().ShowView<GameEventHalloweenWindowPresenter, GameEventWindowData>(new(season.Id));
        _game.Play(1);
        _game.Get<StatisticService>().LootBoxes.Value += 3;
        _game.Play(0.2);
        var row = _game.Stage.Root.AllInChildren<HalloweenGameEventTaskView>().Single(row => row.Node.Find("Unpaid") is { ActiveInHierarchy: true });
        var collect = row.Node.Find("Collect")!;
        Assert.False(collect.ActiveInHierarchy);

        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(80));
        _game.Signals.Fire(new GameSignals.PurchaseItemRequest { Param = StoreTypes.EventPass, Param1 = "halloweenPass2026" });
        _game.Play(0.2);
        _game.Stage.Press(collect);
        Assert.True(season.IsTaskComplete("spookyTask4"));
        Assert.NotEmpty(_game.Get<ChestInventory>().GetModelById("epicChest")!.CurrentRewardItems);
    }

    [Fact]
    public void NewTasksCallUntilThePlayerLooksAndRewardsUntilTheyAreTaken()
    {
        _game.AddLevel();
        GoTo("01.07.2026");
        Assert.Equal(1, Calls(IngameNotificationType.GameEventSequenceTaskUnlocked));
        _game.Get<IViewController>().ShowView<GameEventSequenceWindowPresenter, GameEventWindowData>(new GameEventWindowData("summer2026"));
        Assert.Equal(0, Calls(IngameNotificationType.GameEventSequenceTaskUnlocked));
        _game.Get<IViewController>().HideAll();

        GoTo("02.07.2026");
        Assert.Equal(1, Calls(IngameNotificationType.GameEventSequenceTaskUnlocked));
        Assert.Equal(0, Calls(IngameNotificationType.GameEventCompleted));
        Wallet.SetWalletCurrency(CurrencyType.Ticket, new Currency(40));
        _game.Play(1.2);
        Assert.Equal(1, Calls(IngameNotificationType.GameEventCompleted));
        _game.Signals.Fire(new GameEventsSignals.CollectGameEventRewardRequest { Param = "summer2026" });
        _game.Play(1.2);
        Assert.Equal(0, Calls(IngameNotificationType.GameEventCompleted));
    }

    [Fact]
    public void NobodyPaysForATreasureThatHoldsNothing()
    {
        GoTo("12.03.2026");
        var price = new PricePair(CurrencyType.Ticket, new Currency(15));
        var dig = new GameEventsSignals.PurchasePatrickRewardRequest { Param = "patrick2026", Param1 = price };
        Wallet.SetWalletCurrency(CurrencyType.Ticket, new Currency(20));
        var group = _game.Get<ChestContainerSettings[]>().Single(row => row.Id == "patrickTreasure");
        (var items, group.ItemIds) = (group.ItemIds, ["card_m11"]);
        _game.Signals.Fire(dig);
        Assert.Equal(new Currency(20), Wallet.GetCurrency(CurrencyType.Ticket));

        group.ItemIds = items;
        _game.Signals.Fire(dig);
        Assert.Equal(new Currency(5), Wallet.GetCurrency(CurrencyType.Ticket));
    }

    [Fact]
    public void ATreasureHoldsNoCardsThatNobodyCanUse()
    {
        GoTo("12.03.2026");
        var managers = _game.Get<ManagerInventory>();
        Assert.Equal(["m2", "m3"], Dig());
        managers.CreateModelById("m2")!.SetInitialState(10, 0, 0, 0, 0);
        Assert.Equal(["m3"], Dig());
        managers.CreateModelById("m3")!.SetInitialState(10, 0, 0, 0, 0);
        Assert.Empty(Dig());

        IEnumerable<string?> Dig() => Enumerable.Range(0, 200).Select(_ => _game.Get<GameEventPatrickService>().GeneratePatrickRewardItem()!)
            .Where(reward => reward.RewardType == RewardTypes.Manager).Select(reward => reward.RewardId).Distinct().Order();
    }

    [Fact]
    public void TheTreasureSaysHowManyTicketsThePlayerHas()
    {
        _game.AddLevel();
        GoTo("12.03.2026");
        Wallet.SetWalletCurrency(CurrencyType.Ticket, new Currency(24));
        _game.Get<IViewController>().ShowView<GameEventPatrickWindowPresenter, GameEventWindowData>(new GameEventWindowData("patrick2026"));
        _game.Play(1);
        var window = _game.Stage.Persistent.AllInChildren<GameEventPatrickWindowPresenter>().Single().Node;
        Assert.Contains(Tickets(), text => text.EndsWith(">24</color>", StringComparison.Ordinal));

        window.AllInChildren<CloverPriceButton>().Single().Node.Need<Button>().Press();
        _game.Play(1);
        Assert.Contains(Tickets(), text => text.EndsWith(">4</color>", StringComparison.Ordinal));

        IEnumerable<string> Tickets() => window.AllInChildren<Label>().Select(label => label.Text);
    }

    /// <param name="filled">When the free chest before it was emptied.</param>
    /// <param name="opened">The day.</param>
    /// <param name="tickets">What it pays.</param>
    [Theory]
    [InlineData("09.03.2026", "12.03.2026", 4)]
    [InlineData("12.03.2026", "14.03.2026", 4)]
    [InlineData("17.03.2026", "20.03.2026", 0)]
    public void AFreeChestHoldsTicketsAsLongAsTheyBuyTreasures(string filled, string opened, int tickets)
    {
        GoTo(filled);
        Open();
        GoTo(opened);
        var before = Wallet.GetCurrency(CurrencyType.Ticket).ToDouble();
        Open();
        Assert.Equal(tickets, Wallet.GetCurrency(CurrencyType.Ticket).ToDouble() - before);

        void Open()
        {
            _game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = "FreeChest", SourceType = SourceType.FreeLootbox });
            _game.Play(1);
            _game.Get<IViewController>().HideView<LootboxWindowPresenter>();
            _game.Play(1);
        }
    }

    [Fact]
    public void WhoIsShortOfTicketsIsOfferedABagAtTheTreasure()
    {
        _game.AddLevel();
        GoTo("12.03.2026");
        var views = _game.Get<IViewController>();
        views.ShowView<GameEventPatrickWindowPresenter, GameEventWindowData>(new GameEventWindowData("patrick2026"));
        _game.Play(0.5);
        _game.Stage.Persistent.AllInChildren<CloverPriceButton>().Single().Node.Need<Button>().Press();
        Assert.True(views.IsViewShowing(typeof(GetMoreCloverPopupPresenter)));
    }

    [Fact]
    public void WhatAnEventSellsIsSoldNoLongerThanTheEventLasts()
    {
        _game.AddLevel();
        var views = _game.Get<IViewController>();
        GoTo("12.03.2026");
        views.ShowView<GetMoreCloverPopupPresenter, GetMoreCloverPopupPresenter.Data>(new("Treasure"));
        GoTo("20.03.2026");
        Assert.False(views.IsViewShowing(typeof(GetMoreCloverPopupPresenter)));
        _game.Signals.Fire(new CurrencyOfferSignals.PurchaseRequest { Param = "cloversOffer" });
        Assert.False(views.IsViewShowing(typeof(LoadingImageWindowPresenter)));

        GoTo("20.10.2026");
        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(80));
        var pass = _game.Balance.StoreItems!.Single(item => item.Id == "halloweenPass2026");
        views.ShowView<HalloweenEventPassWindowPresenter, HalloweenEventPassWindowPresenter.Data>(
            new(pass, Purchased: false, _game.Get<GameEventHalloweenInventory>().Models.Single()));
        GoTo("06.11.2026");
        Assert.False(views.IsViewShowing(typeof(HalloweenEventPassWindowPresenter)));
        _game.Signals.Fire(new GameSignals.PurchaseItemRequest { Param = StoreTypes.EventPass, Param1 = pass.Id });
        Assert.Equal(new Currency(80), Wallet.GetCurrency(CurrencyType.Hard));
    }

    /// <param name="isPaidInTime">Or else the checkout stands open until the day on which the tickets come.</param>
    /// <param name="comes">That day.</param>
    /// <param name="tickets">What the player gets of them.</param>
    /// <param name="gold">What he gets in their place.</param>
    [Theory]
    [InlineData(true, "13.03.2026", 100, 0)]
    [InlineData(true, "20.03.2026", 0, 80)]
    [InlineData(false, "20.03.2026", 0, 80)]
    public void TicketsThatComeAfterTheirEventAreWorthTheirPriceInGold(bool isPaidInTime, string comes, int tickets, int gold)
    {
        GoTo("12.03.2026");
        _game.Get<IPreferences>().SetString(LocalStore.FaultKey, isPaidInTime ? nameof(StoreFault.Late) : "");
        _game.Signals.Fire(new CurrencyOfferSignals.PurchaseRequest { Param = "cloversOffer" });
        _game.Play(0.5);
        if (isPaidInTime)
        {
            _game.Checkout();
        }

        GoTo(comes);
        if (!isPaidInTime)
        {
            _game.Checkout();
        }

        for (var seconds = 0; seconds < 40; seconds++)
        {
            _game.Play(1);
            _game.Get<IViewController>().HideView<MessageWindowPresenter>();
        }

        Assert.Equal((tickets, gold), (_game.Has(CurrencyType.Ticket), _game.Has(CurrencyType.Hard)));
    }

    [Theory]
    [InlineData(EventStatus.Finished, BetOutcome.Win, 90)]
    [InlineData(EventStatus.Finished, BetOutcome.Lose, 0)]
    [InlineData(EventStatus.Cancelled, BetOutcome.Unknown, 60)]
    public void ABetIsPaidOnceByItsResultAndItsFightWaitsForThat(EventStatus status, BetOutcome result, int payout)
    {
        Fight(out var boxing);
        Bet(BetOutcome.Draw);
        _game.Signals.Fire<GameEventsSignals.Boxing.IncreaseBetAmountRequest>();
        _game.Signals.Fire<GameEventsSignals.Boxing.IncreaseBetAmountRequest>();
        Bet(BetOutcome.Win);
        Assert.Equal(new Currency(40), Wallet.GetCurrency(CurrencyType.Hard));
        Assert.True(_game.Get<AvatarItemInventory>().ContainsModel("baseballCap_Box"));

        // A second stake on the same result comes back.
        _game.Signals.Fire<GameEventsSignals.Boxing.IncreaseBetAmountRequest>();
        _game.Signals.Fire<GameEventsSignals.Boxing.IncreaseBetAmountRequest>();
        Bet(BetOutcome.Win);
        Settle();
        Assert.Equal(new Currency(40), Wallet.GetCurrency(CurrencyType.Hard));

        Assert.Equal(0, Calls(IngameNotificationType.BoxingPayout));
        boxing.CurrentEventSetting!.OfflineEventStatus = status;
        boxing.CurrentEventSetting.OfflineResultOutcome = result;
        boxing.UpdateEventStatus(status);
        boxing.UpdateEventResult(result);
        GoTo("20.05.2026");
        Assert.Equal(payout > 0, boxing.IsEventActive);
        Assert.Equal(payout > 0 ? 1 : 0, Calls(IngameNotificationType.BoxingPayout));
        for (var i = 0; i < 2; i++)
        {
            _game.Signals.Fire<GameEventsSignals.Boxing.CollectBetPayoutRequest>();
            Settle();
            Assert.Equal(new Currency(40 + payout), Wallet.GetCurrency(CurrencyType.Hard));
            Assert.Equal(0, Calls(IngameNotificationType.BoxingPayout));
        }

        GoTo("21.05.2026");
        Assert.False(boxing.IsEventActive);
        GoTo("08.08.2026");
        Assert.Equal(0, boxing.MadeBetsCount());
    }

    private void Fight(out BoxingGameEventService boxing)
    {
        boxing = _game.Get<BoxingGameEventService>();
        Array.ForEach(boxing.GetGameEventSettings(), fight => fight.IsOfflineEvent = true);
        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(100));
        GoTo("09.05.2026");
        Assert.True(boxing.CanDoBets.CurrentValue);
    }

    /// <summary>Taps the presented reward away, which stops the clock.</summary>
    private void Settle()
    {
        _game.Signals.Fire<TimeSignals.UnpauseTimeRequest>();
        _game.Play(0.2);
    }

    private int Calls(IngameNotificationType type) => _game.Get<IngameNotificationSystem>().GetActiveTriggersCount([type]);

    private void Bet(BetOutcome outcome) => _game.Signals.Fire(new GameEventsSignals.Boxing.MakeBetRequest { Param = outcome });

    private double[] SongBonuses() => [.. _game.Get<CommonBonusesService>().GetBonuses(UpgradeCategories.Song).Select(bonus => bonus.BonusValue)];

    private void GoTo(string day)
    {
        _game.Play(0.5);
        GameExtensions.TryParseDateTime($"{day} 12:00", out var date);
        var time = _game.Get<TimeService>();
        time.AddRealSeconds((int)(date.ToUnixTimeSeconds() - time.RealNowTotalSeconds));
        _game.Play(1.2);
    }
}
