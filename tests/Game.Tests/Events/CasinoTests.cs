using Korvalith.Engine.Drawing;
using Korvalith.Engine.Ui;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Events.Dice;
using Korvalith.Game.Events.Slots;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Tests.Store;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tests.Events;

/// <summary>A player with gold, three free games a day, and a song that brings in 1000.</summary>
public sealed class CasinoTests : IDisposable
{
    private const int Day = 86399;

    private GameHarness _game = Open();

    public void Dispose() => _game.Dispose();

    private DailyFreeCasinoAttemptsService Attempts => _game.Get<DailyFreeCasinoAttemptsService>();

    private SlotMachineService Slots => _game.Get<SlotMachineService>();

    private DiceShooterService Dice => _game.Get<DiceShooterService>();

    [Fact]
    public void FreeGamesComeBackOnceADayAndNeverPileUp()
    {
        Assert.Equal(3, Attempts.FreeAttemptsLeft.Value);
        _game.Signals.Fire<RewardSignals.SpendFreeCasinoAttemptRequest>();
        _game.Get<TimeService>().AddRealSeconds(Day - 10);
        Assert.Equal(2, Attempts.FreeAttemptsLeft.Value);
        _game.Get<TimeService>().AddRealSeconds(20);
        Assert.Equal(3, Attempts.FreeAttemptsLeft.Value);
        Assert.Equal(Day, Attempts.TimeLeft.Value);
    }

    [Fact]
    public void NobodyWaitsLongerThanADay()
    {
        var now = _game.Get<TimeService>().GameNowTotalSeconds;
        Attempts.LoadFromPlayerState(new PlayerData { CasinoFreeAttemptsTimeLeft = now + (2 * Day), CasinoFreeAttemptsLeft = 1 });
        Assert.Equal((Day, 1), (Attempts.TimeLeft.Value, Attempts.FreeAttemptsLeft.Value));
        Attempts.ResetProgress();
        Assert.Equal((Day, 3), (Attempts.TimeLeft.Value, Attempts.FreeAttemptsLeft.Value));
    }

    [Theory]
    [InlineData("a a respin", "x_x_respin")]
    [InlineData("respin a a", "x_x_respin")]
    [InlineData("a b a", "x_x_any")]
    [InlineData("a a a", "a_a_a")]
    [InlineData("b b b", "x_x_any")]
    [InlineData("a b respin", "nothing")]
    public void SymbolsFindTheirReward(string symbols, string reward)
    {
        _game.Dispose();
        _game = Open(balance => balance.SlotMachineRewards = [Row("a_a_a"), Row("x_x_respin"), Row("x_x_any"), Row("nothing")]);
        Assert.Equal(reward, Slots.GetRewardSettingsFromSlotItems(symbols.Split(' '))!.Id);
    }

    [Fact]
    public void ABatchIsBoughtOnceAndTellsOneResult()
    {
        SpendFreeGames();
        var results = new List<SlotMachineSignals.ReadySpinResults>();
        _game.Signals.Subscribe<SlotMachineSignals.ReadySpinResults>(results.Add);
        var (gold, spins) = (_game.Has(CurrencyType.Hard), _game.Get<StatisticService>().Slots.Value);
        _game.Signals.Fire(new SlotMachineSignals.SpinRequest { Param = 10 });
        Assert.Equal((gold - 100, spins + 10), (_game.Has(CurrencyType.Hard), _game.Get<StatisticService>().Slots.Value));
        Assert.Equal(10, Assert.Single(results).Spins);
        Assert.Equal(3, results[0].LastResultIds.Length);
    }

    [Fact]
    public void SpinsThatTheMachineGaveComeFirstAndAreSetNotAdded()
    {
        Slots.AddRewardRespin(2);
        Spin();
        Assert.Equal(3, Attempts.FreeAttemptsLeft.Value);

        Slots.SpinSessionRewardItems.Clear();
        Slots.AddRewardRespin(3);
        Slots.AddRewardRespin(5);
        Assert.Equal(3, Slots.FreeSpinsEnabled.Value);
        _game.Play(2);
        _game = _game.Restart();
        Assert.Equal(3, Slots.FreeSpinsEnabled.Value);
    }

    [Fact]
    public void WinningsKeepPaceWithTheSongsAndSurviveEveryEndOfTheGame()
    {
        Slots.AddRewardToStorage<CurrencyType>("Cash", 5);
        Spin();
        var shown = Slots.GetCurrentRewardValueFromStorage<CurrencyType>("Cash", useSpinSessionList: false);
        Assert.True(shown >= 5000);
        _game.Play(2);
        _game = _game.Restart();
        _game.Get<SongService>().SetLastSongIncome(new Currency(1000));
        Assert.Equal(shown, Slots.GetCurrentRewardValueFromStorage<CurrencyType>("Cash", useSpinSessionList: false));

        // The chest stands open on the screen when the program is killed.
        _game.Signals.Fire<SlotMachineSignals.OpenRewardsChestRequest>();
        Assert.Empty(Slots.RewardItems);
        _game.Play(2);
        _game = _game.Restart();
        Assert.Equal(shown, _game.Get<ChestInventory>().Models.SelectMany(chest => chest.CurrentRewardItems).Single(reward => reward.RewardId == "Cash").RewardGain.ToDouble());
    }

    [Fact]
    public void WonCashIsThereBeforeALabelsFirstInstrument()
    {
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        _game.Play(1);
        Slots.AddRewardToStorage<CurrencyType>("Cash", 20);
        _game.Signals.Fire<SlotMachineSignals.OpenRewardsChestRequest>();

        var won = Assert.Single(_game.Get<ChestInventory>().Models.Single(chest => chest.SourceType == SourceType.SlotMachine).CurrentRewardItems);
        Assert.Equal(("Cash", 200_000), (won.RewardId, won.RewardGain.ToInteger()));
    }

    [Fact]
    public void TheManagersInsideChooseTheChest()
    {
        var ids = _game.Balance.General!.SlotMachineChestIds;
        Slots.RewardItems.Add(new RewardItem(_game.Get<ManagerSlotService>().GetRandomUnlockedManager(RarityTypes.Rare), RewardTypes.Manager, Currency.One));
        Assert.Equal(ids[0], Slots.GetCurrentChestSetting()!.Id);
        Slots.AddRewardToStorage<RarityTypes>("Common", 1);
        Assert.Equal(ids[1], Slots.GetCurrentChestSetting()!.Id);
        Slots.AddRewardToStorage<RarityTypes>("Epic", 1);
        Assert.Equal(ids[2], Slots.GetCurrentChestSetting()!.Id);
    }

    [Fact]
    public void ARarityWithoutManagersGivesALowerOne()
    {
        _game.Dispose();
        _game = Open(balance => balance.Managers = Array.FindAll(balance.Managers!, manager => manager.RarityType != RarityTypes.Epic));
        Slots.AddRewardToStorage<RarityTypes>("Epic", 1);
        Assert.Equal(RarityTypes.Rare, _game.Get<ManagerSlotService>().GetRarityType(Assert.Single(Slots.RewardItems).RewardId));
    }

    /// <param name="level">Of all managers. The top is 10.</param>
    /// <param name="isCard">Whether the machine still names and gives cards.</param>
    /// <param name="gain">How many of them, or how much Talent.</param>
    [Theory]
    [InlineData(9, true, 5)]
    [InlineData(10, false, 3)]
    public void TheMachineNamesAndGivesTalentOnceNobodyCanUseItsCards(int level, bool isCard, int gain)
    {
        Array.ForEach(_game.Balance.Managers!, manager => _game.Get<ManagerInventory>().CreateModelById(manager.Id)!.SetInitialState(level, 0, 0, 0, 0));
        Slots.RewardItems.Add(new RewardItem("m2", RewardTypes.Manager, Currency.One));
        Slots.ApplyRewardSettings(Slots.GetSettingsByItemsMatch(["cards", "cards", "cards"])!);
        var won = Slots.SpinSessionRewardItems.Single();
        var reported = Slots.ConcatRewards(["cards_cards_cards"]).Single();
        Assert.Equal((isCard, isCard), (won.RewardType == RewardTypes.Manager, reported.RewardType == RewardTypes.Manager));
        Assert.Equal((gain, gain), (Slots.RewardItems.Sum(reward => reward.RewardGain.ToInteger()) - 1, reported.RewardGain.ToInteger()));
        Assert.Contains(Slots.RewardItems, reward => reward.RewardId == "m2");

        _game.Get<IViewController>().ShowView<SlotMachineWindowPresenter>();
        _game.Play(1);
        _game.Stage.Press(_game.Stage.Persistent.Descendants().Single(node => node.Name == "Chances"));
        _game.Play(1);
        Assert.Equal(isCard, _game.Stage.Persistent.AllInChildren<Label>().Any(label => label.Text.Contains("Manager cards", StringComparison.Ordinal)));
    }

    [Fact]
    public void TheReelsStopOnWhatWasDrawnAndThePlayerMayHurryThem()
    {
        _game.Get<IViewController>().ShowView<SlotMachineWindowPresenter>();
        _game.Play(1);
        var machine = _game.Stage.Root.AllInChildren<SlotMachineEffectsController>().Single();
        Spin();
        _game.Play(5.5);
        Assert.True(machine.IsSpinning.CurrentValue);
        _game.Play(0.3);
        Assert.False(machine.IsSpinning.CurrentValue);

        string[] symbols = [];
        _game.Signals.Subscribe<SlotMachineSignals.ReadySpinResults>(result => symbols = result.LastResultIds);
        Spin();
        _game.Stage.Tap(machine.Node.Find("Reels")!);
        _game.Play(2);
        Assert.False(machine.IsSpinning.CurrentValue);
        var pictures = _game.Get<ViewConfig>().SlotMachineItemViews.ToDictionary(view => view.Id, view => view.Icon);
        Assert.Equal(symbols.Select(symbol => pictures[symbol]), machine.Node.AllInChildren<SlotMachineReelView>().Select(reel => reel.ShownSymbol));
    }

    [Fact]
    public void TheLeverDoesWhatTheButtonDoes()
    {
        _game.Get<IViewController>().ShowView<SlotMachineWindowPresenter>();
        _game.Play(2);
        var lever = _game.Stage.Root.Find("Lever")!;
        var (spins, heard) = (0, new List<string>());
        _game.Signals.Subscribe<SlotMachineSignals.ReadySpinResults>(_ => spins++);
        _game.Signals.Subscribe<AudioSignals.PlayAudioRequest>(sound => heard.AddRange(sound.Keys));
        _game.Stage.Tap(lever);
        _game.Stage.Tap(lever);
        Assert.Equal((1, 2, 1000), (spins, Attempts.FreeAttemptsLeft.Value, _game.Has(CurrencyType.Hard)));
        Assert.Equal(["casino_roulette_launch"], heard);

        // What costs gold has to be seen first.
        Slots.FreeSpinsEnabled.Value = 0;
        _game.Play(8);
        SpendFreeGames();
        Slots.FreeSpinsEnabled.Value = 0;
        _game.Stage.Tap(lever);
        Assert.Equal(1, spins);
        _game.Play(2);
        _game.Stage.Tap(lever);
        Assert.Equal((2, 990), (spins, _game.Has(CurrencyType.Hard)));

        _game.Play(8);
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(9));
        Slots.FreeSpinsEnabled.Value = 0;
        _game.Play(2);
        _game.Stage.Tap(lever);
        Assert.Equal(2, spins);
        Assert.True(_game.Get<IViewController>().IsViewShowing(typeof(GetMorePopupPresenter)));
    }

    [Theory]
    [InlineData(typeof(SlotMachineWindowPresenter))]
    [InlineData(typeof(DiceShooterWindowPresenter))]
    public void TheMultiplierRestsWhileGamesAreFree(Type window)
    {
        _game.Get<IViewController>().ShowView(window);
        _game.Play(1);
        var multiplier = _game.Stage.Root.Find("Multiplier")!.Need<Button>();
        Assert.False(multiplier.IsInteractable);
        SpendFreeGames();
        Assert.True(multiplier.IsInteractable);

        // The dice know nothing of the spins that the machine gives.
        Slots.AddRewardRespin(1);
        Assert.Equal(window == typeof(DiceShooterWindowPresenter), multiplier.IsInteractable);
        Slots.FreeSpinsEnabled.Value = 0;
        Assert.True(multiplier.IsInteractable);
        Attempts.RestoreFreeAttempts();
        Assert.False(multiplier.IsInteractable);
    }

    [Fact]
    public void TheDicesPrizesShowTheFaceThatIsBetOn()
    {
        _game.Get<IViewController>().ShowView<DiceShooterWindowPresenter>();
        _game.Play(1);
        _game.Stage.Press(_game.Stage.Root.Find("Bet4")!);

        // One, two and three of them beside the prizes, and the one to bet on.
        Assert.Equal(7, _game.Stage.Root.AllInChildren<Image>().Count(image => image.Sprite?.Path == "minigames/dice_4"));
    }

    [Fact]
    public void NobodyTakesWhatTheDiceHaveYetToShow()
    {
        _game.Get<IViewController>().ShowView<DiceShooterWindowPresenter>();
        _game.Play(1);
        var (collect, gold) = (_game.Stage.Root.Find("Winnings")!.Find("Collect")!, _game.Has(CurrencyType.Hard));
        Win(30);
        _game.Play(5);
        Win(50);
        _game.Play(0.5);
        _game.Stage.Press(collect);
        Assert.Equal(gold, _game.Has(CurrencyType.Hard));
        _game.Play(5);
        _game.Stage.Press(collect);
        Assert.Equal(gold + 80, _game.Has(CurrencyType.Hard));

        void Win(int amount)
        {
            Dice.AddReward(new RewardItem("Hard", RewardTypes.Currency, new Currency(amount)));
            _game.Signals.Fire(new DiceShooterSignals.DiceResult([1, 2, 1], 3));
        }
    }

    [Fact]
    public void DicePayByMatchesPriceAndMultiplier()
    {
        _game.Dispose();
        _game = Open(balance => balance.DiceShooter!.Matches =
            [new() { MatchCount = 0, MatchMultiplier = 1.5f }, new() { MatchCount = 1, MatchMultiplier = 1.5f }, new() { MatchCount = 2, MatchMultiplier = 1.5f }, new() { MatchCount = 3, MatchMultiplier = 1.5f }]);
        while (Dice.Multiplier.Value != 5)
        {
            _game.Signals.Fire<DiceShooterSignals.ChangeMultiplier>();
        }

        // A free throw is played for the single price, whatever the player has set.
        Throw(1);
        Assert.Equal((new Currency(15), 5), (Dice.GetAggregateReward()!.RewardGain, Dice.Multiplier.Value));
        SpendFreeGames();
        var gold = _game.Has(CurrencyType.Hard);
        Throw(5);
        Assert.Equal((new Currency(90), gold - 50), (Dice.GetAggregateReward()!.RewardGain, _game.Has(CurrencyType.Hard)));
    }

    [Fact]
    public void ClosingTheDicePaysAndSoDoesTheNextStart()
    {
        _game.Get<IViewController>().ShowView<DiceShooterWindowPresenter>();
        _game.Play(0.5);
        var gold = _game.Has(CurrencyType.Hard);
        Dice.AddReward(new RewardItem("Hard", RewardTypes.Currency, new Currency(75)));
        _game.Get<IViewController>().HideView<DiceShooterWindowPresenter>();
        _game.Play(0.5);
        Assert.Equal(gold + 75, _game.Has(CurrencyType.Hard));

        Dice.AddReward(new RewardItem("Hard", RewardTypes.Currency, new Currency(30)));
        _game.Signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        _game.Play(2.5);
        _game = _game.Restart();
        _game.Play(0.5);
        Assert.Equal((gold + 105, 0), (_game.Has(CurrencyType.Hard), Dice.AccumulatedRewards.Count));
    }

    [Fact]
    public void WhoStudiesTheGameHearsOfEveryBetAndWhatItBrought()
    {
        _game.Dispose();
        _game = Open(balance => balance.SlotMachineRewards =
            [new() { Id = "x_x_any", RewardType = RewardTypes.Currency, RewardId = "Talent", RewardAmount = 2 }]);
        SpendFreeGames();
        var sent = new List<GameEvent>();
        _game.Signals.Subscribe<AnalyticsSignals.SendEventRequest>(request => sent.Add(request.Event!));
        _game.Signals.Fire(new SlotMachineSignals.SpinRequest { Param = 5 });
        var spin = Assert.Single(sent.OfType<CasinoSpinEvent>());
        var reward = Assert.Single(sent.OfType<CasinoRewardEvent>());
        Assert.Equal((5, false, spin.EventId), (spin.SpinsAmount, spin.IsFreeSpin, reward.EventSourceId));
        Assert.Equal((RewardTypes.Currency, "Talent", "10"), (reward.RewardType, reward.RewardId, reward.RewardGain));

        Dice.SetMultiplier(10);
        Throw(10);
        var roll = sent.OfType<CasinoSpinEvent>().Last();
        Assert.Equal((10, Assert.Single(sent.OfType<CasinoResultEvent>()).EventSourceId), (roll.SpinsAmount, roll.EventId));
    }

    private static GameHarness Open(Action<GameData>? change = null)
    {
        var game = new GameHarness(balance =>
        {
            balance.Startup!.StartChests = [];
            balance.General!.CasinoFreeAttempts = 3;
            change?.Invoke(balance);
        }).Start();
        game.Play(1.2);
        game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(1000));
        game.Get<SongService>().SetLastSongIncome(new Currency(1000));
        return game;
    }

    private static SlotMachineRewardSettings Row(string id) => new() { Id = id, RewardType = RewardTypes.None };

    private void SpendFreeGames() => Attempts.SpendFreeAttempts(3);

    private void Spin() => _game.Signals.Fire(new SlotMachineSignals.SpinRequest { Param = 1 });

    private void Throw(int multiplier) => _game.Signals.Fire(new DiceShooterSignals.ThrowDiceRequest { Param = multiplier, Param1 = 1 });
}
