using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Concerts.Levels;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Prestige.City;
using Korvalith.Game.Production.Prestige.NewLabel;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Production;

/// <summary>Opens chests, meets managers and builds the city as a player does, by touch.</summary>
public sealed class CollectionScreenTests : IDisposable
{
    private GameHarness _game = new();

    public CollectionScreenTests() => Open();

    private IViewController Views => _game.Get<IViewController>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AChestPaysOnceAfterItsLastCardAndMakesWayForTheNext()
    {
        _game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = "epicChest", SourceType = SourceType.Shop });
        _game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = "rareChest", SourceType = SourceType.Shop });
        var collected = new List<ChestSignals.Collected>();
        _game.Signals.Subscribe<ChestSignals.Collected>(collected.Add);
        TapUntil(() => collected.Count == 1);
        Assert.False(_game.Get<ChestInventory>().ContainsModel(collected[0].ChestId));
        _game.Play(0.5);
        Assert.True(Views.IsViewShowing(typeof(LootboxWindowPresenter)));
        TapUntil(() => collected.Count == 2);

        var won = collected.SelectMany(chest => chest.RewardItems).ToArray();
        Assert.NotEmpty(won);
        _game.Play(0.5);
        Assert.All(
            won.Where(reward => reward.RewardType == RewardTypes.Manager).GroupBy(reward => reward.RewardId),
            cards => Assert.Equal(
                cards.Aggregate(Currency.Zero, (sum, card) => sum + card.RewardGain).ToInteger() - 1,
                _game.Get<ManagerInventory>().GetModelById(cards.Key)!.ExperienceNumber));
        Assert.Empty(_game.Problems);
    }

    [Fact]
    public void AChestWhoseWindowWasNeverClosedComesBackWithTheSameRewards()
    {
        _game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = "epicChest", SourceType = SourceType.Shop });
        var promised = Contents();
        _game.Play(3);
        _game = _game.Restart();
        _game.Play(0.5);
        Assert.True(Views.IsViewShowing(typeof(LootboxWindowPresenter)));
        Assert.Equal(promised, Contents());

        string[] Contents() => [.. _game.Get<ChestInventory>().GetModelById("epicChest")!.CurrentRewardItems.Select(reward => reward.ToString())];
    }

    [Fact]
    public void NewManagersAreIntroducedOneAfterAnother()
    {
        foreach (var id in (string[])["m1", "m2", "m3"])
        {
            _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest(id, 1, SourceType.Shop));
        }

        _game.Play(2);
        Assert.True(Views.IsViewShowing(typeof(ManagerUnlockedWindowPresenter)));
        Press<ManagerUnlockedWindowPresenter>();
        Assert.True(Views.IsViewShowing(typeof(ManagerUnlockedWindowPresenter)));
        Press<ManagerUnlockedWindowPresenter>(wait: 0.1);
        Assert.False(Views.IsViewShowing(typeof(ManagerUnlockedWindowPresenter)));

        // The second half of a double click reaches nothing behind it.
        Assert.NotNull(_game.Stage.Pointers.HitAt(_game.Stage.Screen.GetScreenRect(_game.Stage.Root).Center)?.GetInParents<ManagerUnlockedWindowPresenter>());
    }

    [Fact]
    public void ADoubleClickPassesOverNoNewManager()
    {
        foreach (var id in (string[])["m2", "m3"])
        {
            _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest(id, 1, SourceType.Shop));
        }

        while (!Views.IsViewShowing(typeof(ManagerUnlockedWindowPresenter)))
        {
            _game.Play(0.05);
        }

        // He was still clicking as it opened.
        Press<ManagerUnlockedWindowPresenter>(wait: 0.6);
        Press<ManagerUnlockedWindowPresenter>(wait: 0.2);
        Press<ManagerUnlockedWindowPresenter>(wait: 0.6);
        Assert.True(Views.IsViewShowing(typeof(ManagerUnlockedWindowPresenter)));
        Press<ManagerUnlockedWindowPresenter>();
        Assert.False(Views.IsViewShowing(typeof(ManagerUnlockedWindowPresenter)));
    }

    [Fact]
    public void WhoLacksAManagerOrHisCardsIsToldWhereToLook()
    {
        _game.Get<ManagerInventory>().CreateModelById("m1");
        _game.Signals.Fire<StudioSignals.StudioUpdated>();
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Managers));
        _game.Play(1);
        _game.Stage.Tap(_game.Stage.Root.AllInChildren<ManagerView>().Single(card => card.Id == "m2").Node.Children.Single(node => node.Name == "GetMore"));
        Assert.True(Views.IsViewShowing(typeof(GetMorePopupPresenter)));
        Views.HideView<GetMorePopupPresenter>();
        _game.Play(1);
        _game.Stage.Tap(_game.Stage.Root.AllInChildren<ManagerView>().Single(card => card.Id == "m1").Node);
        _game.Play(1);
        Press<ManagerUpgradeWindowPresenter>();
        Assert.True(Views.IsViewShowing(typeof(GetMorePopupPresenter)));
    }

    [Fact]
    public void AnOpenCardNamesWhatATapPaysAfterTheLatestSong()
    {
        var songs = _game.Get<SongService>();
        songs.SetLastSongIncome(new Currency(1_000_000));
        _game.Get<ManagerInventory>().CreateModelById("m9");
        Views.ShowView<ManagerUpgradeWindowPresenter, ManagerUpgradeWindowPresenter.Data>(new("m9"));
        _game.Play(1);
        Assert.Equal(["Every concert tap also earns 10 cash", "Every concert tap also earns 30 cash"], Promises());
        songs.SetLastSongIncome(new Currency(2_000_000));
        Assert.Equal(["Every concert tap also earns 20 cash", "Every concert tap also earns 60 cash"], Promises());

        string[] Promises() => [.. Views.GetActiveView<ManagerUpgradeWindowPresenter>()!.Node.AllInChildren<ManagerBonusView>()
            .SelectMany(row => row.Node.AllInChildren<Label>()).Select(label => label.Text).Where(text => text.Contains("tap", StringComparison.Ordinal))];
    }

    [Fact]
    public void TheChosenManagerTakesThePlace()
    {
        foreach (var id in (string[])["m1", "m2", "m3"])
        {
            _game.Get<ManagerInventory>().CreateModelById(id);
        }

        var slots = _game.Get<ManagerSlotService>();
        var place = slots.GetSlotAndStudioByManager("m1", out var studio);
        var level = _game.Stage.Root.Descendants().Single(node => node.Name == "Overlays");
        level.Children.Add(ManagerSelectionPanel.Build(out var panel).Fill(60, 300, 60, 200));
        panel.InitializeReplace("m1", "managersTitle", "ok", closeOnSelect: false);
        _game.Play(1);
        var cards = panel.Node.AllInChildren<ManagerView>().ToArray();
        Assert.Equal(["m2", "m3"], cards.Select(card => card.Id));
        _game.Stage.Tap(cards[1].Node);
        Assert.False(Views.IsViewShowing(typeof(ManagerUpgradeWindowPresenter)));
        _game.Stage.Tap(panel.Node.Children[^1]);
        Assert.Equal("m3", slots.GetManagerBySlot(studio, place));
    }

    [Fact]
    public void TheLastSecondsBeforeAConcertAreCalledOut()
    {
        var calls = new List<string>();
        _game.Signals.Subscribe<AudioSignals.PlayAudioRequest>(sound => calls.Add(sound.Keys[0]));
        var text = _game.Stage.Root.AllInChildren<FXConcertCountdownView>().Single().Node.Children[0];
        _game.Get<ConcertService>().SetRemainTimeToConcert(5);
        for (var frames = 0; frames < 110; frames++)
        {
            _game.Play(0.05);
            if (text.ActiveInHierarchy && calls.LastOrDefault() != text.Need<Label>().Text)
            {
                calls.Add(text.Need<Label>().Text);
            }
        }

        Assert.Equal(["3", "2", "LetsGetStarted2", "Showtime!"], calls.Take(4));
        Assert.False(text.ActiveSelf);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyAWonTourBringsItsChest(bool isWon)
    {
        _game.Get<ConcertService>().SetConcertLevel(4);
        _game.Get<ConcertService>().UpdateCurrentConcertSettings();
        Views.ShowView<CompleteConcertWindowPresenter, CompleteConcertWindowPresenter.Data>(new(isWon));
        _game.Play(2.5);
        Assert.Equal(isWon, Views.IsViewShowing(typeof(CompleteConcertWindowPresenter)));
        if (isWon)
        {
            Press<CompleteConcertWindowPresenter>();
        }

        Assert.Equal(isWon, Views.IsViewShowing(typeof(LootboxWindowPresenter)));
    }

    [Fact]
    public void AChestIsDescribedAndSoldOnlyAtAPrice()
    {
        var sold = 0;
        Views.ShowView<ChestInfoWindowPresenter, ChestInfoWindowPresenter.Data>(
            new("epicChest", "epicChestName", new PricePair(CurrencyType.Cash, new Currency(1)), () => sold++));
        _game.Play(1);
        Assert.NotEmpty(_game.Stage.Root.AllInChildren<ManagerChestCardView>());
        Press<ChestInfoWindowPresenter>();
        Assert.Equal((1, true), (sold, Views.IsViewShowing(typeof(ChestInfoWindowPresenter))));
        Views.ShowView<ChestInfoWindowPresenter, ChestInfoWindowPresenter.Data>(new("epicChest", "epicChestName"));
        _game.Play(1);
        Press<ChestInfoWindowPresenter>();
        Assert.Equal((1, false), (sold, Views.IsViewShowing(typeof(ChestInfoWindowPresenter))));
    }

    [Fact]
    public void ABuildingIsPaidOnceHoweverOftenItsButtonIsPressedAndThenShown()
    {
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Prestige, new Currency(100));
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.City));
        Views.ShowView<PrestigeInfoWindowPresenter, PrestigeInfoWindowPresenter.Data>(new("b1", ShowFX: false));
        _game.Play(1);
        Press<PrestigeInfoWindowPresenter>(wait: 0);
        Press<PrestigeInfoWindowPresenter>(wait: 0);
        _game.Play(1);
        Assert.True(_game.Get<PrestigeService>().IsPrestigeBuildingPurchased("b1"));
        Assert.Equal(new Currency(100 - _game.Balance.PrestigeItems![0].PurchasePrice), _game.Get<CurrencyService>().GetCurrency(CurrencyType.Prestige));
        Assert.False(Views.IsViewShowing(typeof(PrestigeInfoWindowPresenter)));
        _game.Play(4);
        Assert.True(Views.IsViewShowing(typeof(PrestigeInfoWindowPresenter)));
    }

    [Fact]
    public void AFinishedBuildingIsShownOnceThePlayerHasReadHisWindow()
    {
        var prestige = _game.Get<PrestigeService>();
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Prestige, new Currency(1000));
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.City));
        _game.Play(1);
        var plots = _game.Stage.Root.AllInChildren<PrestigeView>().OrderBy(building => building.SerialNumber).Select(building => building.Node.Find("Plot")!).ToArray();
        _game.Stage.Tap(plots[0]);
        _game.Play(1);
        Press<PrestigeInfoWindowPresenter>();
        _game.Stage.Tap(plots[1]);
        _game.Play(6);
        Press<PrestigeInfoWindowPresenter>(wait: 0);
        Assert.Equal((1, true), (prestige.GetModelById("b1")!.UpgradeNumber, prestige.IsPrestigeBuildingPurchased("b2")));

        foreach (var building in (string[])["b1", "b2"])
        {
            _game.Play(5);
            Assert.Equal(building, Views.GetActiveView<PrestigeInfoWindowPresenter>()?.ShownId);
            Views.HideView<PrestigeInfoWindowPresenter>();
        }

        _game.Play(8);
        Assert.True(Views.AllViewsAreClosed(ViewType.Window));
    }

    [Fact]
    public void OnlyTheNextPlotIsForSale()
    {
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.City));
        _game.Play(1);
        var plots = _game.Stage.Root.AllInChildren<PrestigeView>().OrderBy(building => building.SerialNumber).Select(building => building.Node.Find("Plot")!).ToArray();
        _game.Stage.Tap(plots[1]);
        Assert.False(Views.IsViewShowing(typeof(PrestigeInfoWindowPresenter)));
        _game.Stage.Tap(plots[0]);
        Assert.True(Views.IsViewShowing(typeof(PrestigeInfoWindowPresenter)));
    }

    [Fact]
    public void ANewLabelCannotBeBegunByAHastyDoubleClickAndPaysWhatItPromised()
    {
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Prestige, new Currency(40));
        _game.Get<PrestigeService>().KeepPrestigePoints(SourceType.Concert, new Currency(100));
        Views.ShowView<PrestigeConfirmWindowPresenter>();
        _game.Play(0.5);
        Press<PrestigeConfirmWindowPresenter>(wait: 0);
        Assert.Equal(0, _game.Get<PrestigeService>().TotalPrestigeTimes.CurrentValue);
        _game.Play(1);
        Press<PrestigeConfirmWindowPresenter>();
        Assert.Equal(1, _game.Get<PrestigeService>().TotalPrestigeTimes.CurrentValue);
        Assert.Equal(new Currency(140), _game.Get<CurrencyService>().GetCurrency(CurrencyType.Prestige));
        Assert.True(Views.IsViewShowing(typeof(PrestigeDoneWindowPresenter)));
    }

    [Fact]
    public void OnlyWhoStartsTheGameIsToldWhatItEarnedMeanwhile()
    {
        _game.Signals.Fire(new Game.Production.Instruments.InstrumentSignals.PurchaseInstrumentRequest { Param = "ins1st1" });
        _game.Play(3);
        _game.Leave(TimeSpan.FromHours(3));
        Assert.False(Views.IsViewShowing(typeof(OfflineRoyaltiesPresenter)));
        _game.Play(3);
        _game = _game.Restart(TimeSpan.FromHours(3));
        _game.Play(2);
        Assert.True(Views.IsViewShowing(typeof(OfflineRoyaltiesPresenter)));
    }

    private void Open()
    {
        _game.AddLevel();
        _game.Start();
        _game.Play(0.5);
    }

    /// <summary>The button at the bottom of a window, which does what the window is for.</summary>
    private void Press<TView>(double wait = 1)
        where TView : class
    {
        var window = ((Component)(object)_game.Stage.Root.AllInChildren<TView>(inactive: true).Single()).Node;
        _game.Stage.Tap(window.AllInChildren<Button>().Where(button => button.Node.Name != "Close").MinBy(button => button.Node.WorldPosition.Y)!.Node);
        _game.Play(wait);
    }

    private void TapUntil(Func<bool> isDone)
    {
        for (var taps = 0; taps < 60 && !isDone(); taps++)
        {
            _game.Play(0.5);
            _game.Stage.Tap(_game.Stage.Root);
        }

        Assert.True(isDone());
    }
}
