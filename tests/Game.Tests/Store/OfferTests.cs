using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices.Store;

namespace Korvalith.Game.Tests.Store;

public sealed class OfferTests : IDisposable
{
    private GameHarness _game = new GameHarness(balance =>
    {
        balance.CurrencyOffer = [Pack("A"), Pack("B"), Pack("C"), Pack("D"), Pack("cloversOffer")];
        balance.Store!.CurrencyOfferIds = ["A", "B", "C", "D"];
        balance.CurrencyOfferLogic = [Path("P1", ("A", false), ("B", false), ("C", false)), Path("P2", ("A", true), ("D", true))];
    }).Start();

    public OfferTests() => _game.Play(1);

    public void Dispose() => _game.Dispose();

    private CurrencyOfferService Packs => _game.Get<CurrencyOfferService>();

    private IViewController Views => _game.Get<IViewController>();

    private string? RunShort()
    {
        var offered = Packs.GetCurrencyOfferIdByType(CurrencyType.Hard);
        Views.ShowView<GetMorePopupPresenter, GetMorePopupPresenter.Data>(new("Hard", CurrencyType.Hard));
        _game.Play(0.5);
        return offered;
    }

    private void Press<TCommand>()
        where TCommand : AbstractButtonCommand
    {
        _game.Stage.Root.AllInChildren<TCommand>().First(command => command.Node.ActiveInHierarchy).Node.Need<Button>().Press();
        _game.Play(0.5);
    }

    [Fact]
    public void ThePackOnOfferFollowsWhatThePlayerDidWithTheLast()
    {
        Assert.Equal(["A", "A"], [RunShort(), RunShort()]);
        _game.Get<ConcertService>().AddCompletedConcerts(6);
        Assert.Equal(["A", "B", "C", null], [RunShort(), RunShort(), RunShort(), RunShort()]);
    }

    [Fact]
    public void ASavedProgressStaysAsItWasSaved()
    {
        _game.Get<ConcertService>().AddCompletedConcerts(6);
        RunShort();
        var saved = new PlayerData();
        _game.Signals.Fire(new ProgressSignals.SavePlayerData(saved));
        var text = GameJson.Write(saved);
        RunShort();
        Assert.Equal(text, GameJson.Write(saved));
    }

    [Fact]
    public void ABoughtPackLeadsToTheNextAndIsCelebrated()
    {
        _game.Get<ConcertService>().AddCompletedConcerts(6);
        var gold = _game.Has(CurrencyType.Hard);
        RunShort();
        Press<PurchaseCurrencyOfferButtonCommand>();
        _game.Checkout();
        Assert.Equal((gold + 100, true), (_game.Has(CurrencyType.Hard), Views.IsViewShowing(typeof(AfterPurchaseWindowPresenter))));
        _game.Play(3);
        _game = _game.Restart();
        _game.Play(1);
        Assert.Equal("D", RunShort());
    }

    [Theory]
    [InlineData("firstSteps", true)]
    [InlineData("comeBack", false)]
    [InlineData("adGift", false)]
    public void AnOfferGivesItsChestOnceAndIsRememberedAsBought(string id, bool isReal)
    {
        var chests = new List<(string?, SourceType)>();
        _game.Signals.Subscribe<ChestSignals.GenerateChestRequest>(chest => chests.Add((chest.ChestId, chest.SourceType)));
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(50));
        _game.Get<IAdsHandler>().Init();
        Assert.True(_game.Get<GameOfferService>().TryStart("test", id, 0, 0));
        Views.ShowView<GameOfferWindowPresenter, GameOfferWindowPresenter.Data>(new(id));
        _game.Play(0.5);
        Press<PurchaseGameOfferButtonCommand>();
        if (isReal)
        {
            _game.Checkout();
        }
        else if (id == "adGift")
        {
            _game.WatchAd();
            _game.Play(0.5);
        }

        var offer = _game.Balance.GameOffers!.Single(row => row!.Id == id)!;
        Assert.Equal([(offer.ChestId, SourceType.GameOffer)], chests);
        Assert.True(_game.Get<GameOfferInventory>().GetModelById(id)!.IsPurchased);
        Assert.False(Views.IsViewShowing(typeof(GameOfferWindowPresenter)));
        _game.Play(3);
        _game = _game.Restart();
        Assert.True(_game.Get<GameOfferInventory>().GetModelById(id)!.IsPurchased);
        _game.Get<TimeService>().AddOfflineSeconds(200_000);
        _game.Play(2);
        Assert.False(_game.Get<GameOfferInventory>().Any);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    [InlineData(72)]
    public void AWindowClosesWithItsOffer(int hoursAsleep)
    {
        _game.Get<GameOfferService>().TryStart("test", "firstSteps", 0, 4 - 86_400);
        Views.ShowView<GameOfferWindowPresenter, GameOfferWindowPresenter.Data>(new("firstSteps"));
        _game.Play(1);
        Assert.True(Views.IsViewShowing(typeof(GameOfferWindowPresenter)));
        if (hoursAsleep > 0)
        {
            _game.Leave(TimeSpan.FromHours(hoursAsleep));
        }

        _game.Play(5);
        Assert.False(Views.IsViewShowing(typeof(GameOfferWindowPresenter)));
    }

    [Fact]
    public void TheButtonLeadsToEveryOfferThatCanStillBeHad()
    {
        _game.AddLevel();
        _game = _game.Restart();

        // Nobody new introduces himself in between.
        Array.ForEach(_game.Balance.Managers!, manager => _game.Get<ManagerInventory>().ResolveModelById(manager!.Id));
        _game.Play(2);
        Views.HideAll();
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(50));
        _game.Get<GameOfferService>().TryStart("test", "comeBack", 0, 0);
        _game.Get<GameOfferService>().TryStart("test", "adGift", 0, 100);
        _game.Play(1);
        Assert.Equal(["comeBack", "adGift", "comeBack", "adGift"], [Look(), Look(), Look(), Look()]);

        // What was bought makes room for the other.
        Tap(Button());
        _game.Play(1);
        Tap(Shown().AllInChildren<PurchaseGameOfferButtonCommand>().Single().Node);
        _game.Play(2);
        Views.HideAll();
        _game.Play(1);
        Assert.True(_game.Get<GameOfferInventory>().GetModelById("comeBack")!.IsPurchased);
        Assert.Equal(["adGift", "adGift"], [Look(), Look()]);

        // A withdrawn offer takes its window and its button along.
        Tap(Button());
        _game.Signals.Fire(new ProgressSignals.GameDataLoaded(new GameData { GameOffers = [.. _game.Balance.GameOffers!.Where(offer => offer!.Id != "adGift")] }));
        _game.Play(1);
        Assert.True(Views.AllViewsAreClosed(ViewType.Window));
        Assert.False(Button().ActiveInHierarchy);

        Node Button() => _game.Stage.Root.AllInChildren<AdditiveGameOfferButtonView>(inactive: true).Single().Node;

        Node Shown() => Views.GetActiveView<GameOfferWindowPresenter>()!.Node;

        void Tap(Node node)
        {
            _game.Stage.Tap(node);
            _game.Play(1);
        }

        string Look()
        {
            Tap(Button());
            var name = Shown().AllInChildren<LocalizationText>().First().Id!;
            Tap(Shown().Find("Close")!);
            return name[..^"Name".Length];
        }
    }

    [Fact]
    public void TheButtonForgetsAnOfferBehindTheFirstThatHasEnded()
    {
        _game.AddLevel();
        _game.Get<GameOfferService>().TryStart("test", "adGift", 0, 0);
        _game.Get<GameOfferService>().TryStart("test", "comeBack", 0, 5 - 86_400);
        _game.Play(1);
        Assert.True(CountsOffers());
        _game.Play(8);
        Assert.False(CountsOffers());

        bool CountsOffers() => _game.Stage.Root.AllInChildren<AdditiveGameOfferButtonView>().Single().Node.AllInChildren<Label>().Any(label => label.Text == "2");
    }

    [Fact]
    public void OffersComeWithTheConcertsAndAnAdBetweenTwoThatWereLeft()
    {
        var chooser = _game.Get<GameOfferChooser>();
        Assert.Null(chooser.GetNext());
        _game.Get<ConcertService>().AddCompletedConcerts(36);
        _game.Get<TimeService>().AddOfflineSeconds(2000);
        var started = new List<(string, int)>();
        for (var offer = 0; offer < 5; offer++)
        {
            var due = chooser.GetNext()!;
            Assert.True(_game.Get<GameOfferService>().TryStart(due.GroupId, due.OfferId, due.Concert, due.StartSeconds));
            started.Add((due.OfferId, due.Concert));
            if (offer == 3)
            {
                _game.Get<GameOfferService>().SetOfferPurchased(due.OfferId);
            }

            Assert.True(due.OfferId == "adGift" || chooser.GetNext() is null or { OfferId: "adGift" });
            _game.Get<GameOfferService>().RemoveGameOffer(due.OfferId);
        }

        Assert.Equal([("firstSteps", 7), ("starDeal", 12), ("adGift", 18), ("roadCase", 25), ("goldCrown", 35)], started);
        Assert.Null(chooser.GetNext());
    }

    [Fact]
    public void NobodyIsOfferedWhatHeHasNoUseFor()
    {
        _game.Get<ConcertService>().AddCompletedConcerts(12);
        var offers = _game.Get<GameOfferService>();
        offers.TryStart("afterTheFirstConcerts", "firstSteps", 7, 0);
        offers.RemoveGameOffer("firstSteps");
        var manager = _game.Get<ManagerInventory>().ResolveModelById("m4")!;
        manager.SetInitialState(manager.MaxUpgradeNumber - 1, 0, 0, 0, 0);
        Assert.Equal("starDeal", Next());
        manager.IncreaseUpgrade();
        Assert.Equal("roadCase", Next());
        offers.TryStart("onTheRoad", "roadCase", 12, 0);
        offers.SetOfferPurchased("roadCase");
        offers.RemoveGameOffer("roadCase");
        _game.Get<ConcertService>().AddCompletedConcerts(6);
        Assert.Equal("goldCrown", Next());
        _game.Get<AvatarItemInventory>().CreateModelById("crown_Gold");
        Assert.Equal("tourTruck", Next());

        string? Next() => _game.Get<GameOfferChooser>().GetNext()?.OfferId;
    }

    [Theory]
    [InlineData("goldCrown", "crown_Gold", RewardTypes.AvatarItem)]
    [InlineData("starDeal", "m4", RewardTypes.Manager)]
    public void AnOfferEndsWhenThePlayerHasComeByAllOfItElsewhereAndNotWithAMissingRow(string id, string goods, RewardTypes type)
    {
        var lacking = type == RewardTypes.Manager ? LackCards(goods) : 1;
        _game.Get<GameOfferService>().TryStart("test", id, 0, 0);
        Views.ShowView<GameOfferWindowPresenter, GameOfferWindowPresenter.Data>(new(id));
        _game.Play(3);
        Assert.True(Views.IsViewShowing(typeof(GameOfferWindowPresenter)));

        Load(_game.Balance.GameOffers!.Where(offer => offer.Id != id));
        Win(goods, type, lacking);
        _game.Play(3);
        Assert.True(_game.Get<GameOfferInventory>().ContainsModel(id));

        Load(_game.Balance.GameOffers!);
        _game.Play(2);
        Assert.False(_game.Get<GameOfferInventory>().Any);

        void Load(IEnumerable<GameOfferSettings> offers) => _game.Signals.Fire(new ProgressSignals.GameDataLoaded(new GameData { GameOffers = [.. offers] }));
    }

    /// <param name="fault">How the platform's store delivers.</param>
    /// <param name="isPaid">Whether the player has paid when he wins the same crown.</param>
    [Theory]
    [InlineData(StoreFault.None, false)]
    [InlineData(StoreFault.Slow, true)]
    [InlineData(StoreFault.Late, true)]
    public void WhoeverPaidForAnOfferThatEndsMeanwhileGetsItsChest(StoreFault fault, bool isPaid)
    {
        _game.Get<IPreferences>().SetString(LocalStore.FaultKey, fault.ToString());
        _game.Get<GameOfferService>().TryStart("test", "goldCrown", 0, 0);
        Views.ShowView<GameOfferWindowPresenter, GameOfferWindowPresenter.Data>(new("goldCrown"));
        _game.Play(0.5);
        Press<PurchaseGameOfferButtonCommand>();
        if (isPaid)
        {
            _game.Checkout();
        }

        Win("crown_Gold", RewardTypes.AvatarItem, 1);
        _game.Play(2);
        Assert.False(_game.Get<GameOfferInventory>().Any);
        if (!isPaid)
        {
            _game.Checkout();
        }

        var gold = _game.Has(CurrencyType.Hard);
        for (var seconds = 0; seconds < 50; seconds++)
        {
            _game.Play(1);
            Views.HideView<MessageWindowPresenter>();
            if (Views.IsViewShowing(typeof(LootboxWindowPresenter)))
            {
                _game.Stage.Tap(_game.Stage.CanvasSize / 2);
            }
        }

        Assert.Equal((gold + 200, true), (_game.Has(CurrencyType.Hard), _game.Get<GameOfferService>().History.Single().Purchased));
        Assert.Empty(_game.Problems);
    }

    [Fact]
    public void TheNewYearsOfferComesEveryYearAlsoToThoseWhoBoughtIt()
    {
        using var game = new GameHarness(balance => (balance.DisposableGameOffers, balance.SerialGameOffers) = ([], [])).Start();
        game.Get<ConcertService>().AddCompletedConcerts(10);
        var (time, chooser, offers) = (game.Get<TimeService>(), game.Get<GameOfferChooser>(), game.Get<GameOfferService>());
        foreach (var year in new[] { 2026, 2027 })
        {
            time.AddRealSeconds((int)(new DateTime(year, 12, 30, 12, 0, 0) - time.RealNowDateTime).TotalSeconds);
            var due = chooser.GetNext()!;
            Assert.Equal($"newYear{year}", due.GroupId);
            offers.TryStart(due.GroupId, due.OfferId, due.Concert, due.StartSeconds);
            offers.SetOfferPurchased(due.OfferId);
            offers.RemoveGameOffer(due.OfferId);
            Assert.Null(chooser.GetNext());
        }
    }

    [Fact]
    public void WhoComesBackGetsTheNextOfferWhenTheOneHeBoughtIsOver()
    {
        var offers = _game.Get<GameOfferService>();
        var welcome = _game.Get<Game.Progression.WelcomeBack.WelcomeBackService>();
        _game.Get<WelcomeBackOfferSettings[]>().Single().OfferIds = ["comeBack", "starDeal"];
        welcome.LoadFromPlayerState(new PlayerData { GiftSequenceStarted = true, GiftsAwarded = welcome.GiftsCount });
        Assert.Equal("comeBack", Next());
        offers.TryStart("welcomeBack", "comeBack", 0, 0);
        Assert.Null(Next());
        offers.SetOfferPurchased("comeBack");
        Assert.Null(Next());
        offers.RemoveGameOffer("comeBack");
        Assert.Equal("starDeal", Next());

        string? Next() => _game.Get<GameOfferChooser>().GetNext()?.OfferId;
    }

    private void Win(string id, RewardTypes type, int amount) =>
        _game.Signals.Fire(new RewardSignals.ApplyRewardRequest([new RewardItem(id, type, new Currency(amount))], SourceType.FreeLootbox));

    /// <returns>How many cards the manager lacks on the way to the top.</returns>
    private int LackCards(string managerId)
    {
        var manager = _game.Get<ManagerInventory>().ResolveModelById(managerId)!;
        manager.SetInitialState(manager.MaxUpgradeNumber - 1, 0, 0, 0, 0);
        return manager.MaxExperienceNumber;
    }

    private static CurrencyOfferSettings Pack(string id) => new() { Id = id, GainCurrencyType = CurrencyType.Hard, GainVolume = 100, PurchasePrice = 1.99f };

    private static CurrencyOfferLogicSettings Path(string id, params (string Pack, bool Bought)[] steps) =>
        new() { Id = id, GainCurrencyType = CurrencyType.Hard, OfferNode = [.. steps.Select(step => new OfferNode { OfferId = step.Pack, Node = step.Bought })] };
}
