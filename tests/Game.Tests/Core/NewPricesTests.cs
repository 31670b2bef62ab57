using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Events.Dice;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Events.Slots;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Prestige.City;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Store.Purchases;
using Korvalith.Game.Store.Shop;
using Korvalith.Game.Store.Slots;
using Korvalith.Game.Tests.Content;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tests.Core;

/// <summary>Somebody looks at a price while the backend sends tables in which everything costs three times as much.</summary>
public sealed class NewPricesTests : IDisposable
{
    private const int Dearer = 3;

    private static readonly Dictionary<string, Sale> Sales = new()
    {
        ["an instrument"] = new(CurrencyType.Cash, _ => { }, Instrument("ins2st1")),
        ["a level of an instrument"] = new(CurrencyType.Cash, _ => { }, Instrument("ins1st1")),
        ["a studio"] = new(
            CurrencyType.Cash,
            game =>
            {
                Array.ForEach(game.Get<StudioService>().GetInstrumentsIdsForStudio("st1"), id => game.Get<InstrumentInventory>().ResolveModelById(id)!.SetInitialState(1));
                game.Signals.Fire(new StudioSignals.SwitchStudio { Param = 1 });
            },
            game => game.Stage.Root.Find("BuyStudio")!),
        ["a building"] = new(CurrencyType.Prestige, Go(ScreenType.City), On<PrestigeView>(building => building.SerialNumber == 1), On<PrestigeInfoWindowPresenter>()),
        ["a building in its open window"] = new(CurrencyType.Prestige, Open<PrestigeInfoWindowPresenter, PrestigeInfoWindowPresenter.Data>(new("b2", ShowFX: false)), On<PrestigeInfoWindowPresenter>()),
        ["a level of a building"] = new(CurrencyType.Prestige, Go(ScreenType.City), On<PrestigeView>(building => building.SerialNumber == 0), On<PrestigeInfoWindowPresenter>()),
        ["a level of a building in its open window"] = new(CurrencyType.Prestige, Open<PrestigeInfoWindowPresenter, PrestigeInfoWindowPresenter.Data>(new("b1", ShowFX: false)), On<PrestigeInfoWindowPresenter>()),
        ["a pack of cash"] = new(CurrencyType.Hard, Go(ScreenType.Shop), Card("cash1"), On<CashPurchaseInfoWindowPresenter>()),
        ["a pack of cash in its open window"] = new(
            CurrencyType.Hard,
            game =>
            {
                Go(ScreenType.Shop)(game);
                game.Play(1);
                Touch(game, Card("cash1")(game));
            },
            On<CashPurchaseInfoWindowPresenter>()),
        ["tickets"] = new(CurrencyType.Hard, Go(ScreenType.Shop), Card("clovers1")),
        ["a chest"] = new(CurrencyType.Hard, Go(ScreenType.Shop), Card("shopRareChest"), On<ChestInfoWindowPresenter>()),
        ["a chest in its open window"] = new(CurrencyType.Hard, game => game.Signals.Fire(new GameSignals.PurchaseItemRequest { Param = StoreTypes.Chests, Param1 = "shopRareChest" }), On<ChestInfoWindowPresenter>()),
        ["a manager's cards"] = new(CurrencyType.Hard, Go(ScreenType.Shop), Card("shopManager1"), On<Game.Production.Managers.Cards.ManagerPurchaseInfoWindowPresenter>()),
        ["clothes"] = new(CurrencyType.Hard, Go(ScreenType.Shop), Card("shopClothes1"), On<ClothesPurchaseInfoWindowPresenter>()),
        ["several things in one pack"] = new(CurrencyType.Hard, Go(ScreenType.Shop), Card("bundle")),
        ["an offer"] = new(
            CurrencyType.Hard,
            game =>
            {
                game.Get<GameOfferService>().TryStart("test", "comeBack", 0, 0);
                Open<GameOfferWindowPresenter, GameOfferWindowPresenter.Data>(new("comeBack"))(game);
            },
            On<GameOfferWindowPresenter>()),
        ["the old hits"] = new(
            CurrencyType.Hard,
            game =>
            {
                game.Get<ConcertService>().AddCompletedConcerts(12);
                game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
                game.Play(1);
                game.Get<IViewController>().HideAll();
                game.Get<IViewController>().ShowView<SkipAlbumsHintWindow>();
            },
            On<SkipAlbumsHintWindow>()),
        ["a spin"] = new(CurrencyType.Hard, game => game.Get<IViewController>().ShowView<SlotMachineWindowPresenter>(), On<SlotMachineWindowPresenter>()),
        ["a pass"] = new(
            CurrencyType.Hard,
            game =>
            {
                game.Leave(TimeSpan.FromDays(292));
                game.Play(2);
                game.Get<IViewController>().HideAll();
                var season = game.Get<GameEventHalloweenInventory>().Models.Single();
                Open<HalloweenEventPassWindowPresenter, HalloweenEventPassWindowPresenter.Data>(
                    new(game.Balance.StoreItems!.Single(row => row!.ItemId == season.Id)!, Purchased: false, season))(game);
            },
            On<HalloweenEventPassWindowPresenter>()),
        ["a quest"] = new(
            CurrencyType.Hard,
            game =>
            {
                game.Get<ConcertService>().AddCompletedConcerts(8);
                game.Signals.Fire<ConcertSignals.ConcertUpdated>();
                Go(ScreenType.Road)(game);
                game.Play(1);
                game.Stage.Root.AllInChildren<DashboardQuestsPresenter>(inactive: true).Single().Show("longBeach");
            },
            game => On<QuestItemView>(row => row == game.Stage.Root.AllInChildren<QuestItemView>().First())(game)),
        ["a throw of the dice"] = new(CurrencyType.Hard, game => game.Get<IViewController>().ShowView<DiceShooterWindowPresenter>(), On<DiceShooterWindowPresenter>()),
    };

    private readonly GameHarness _game = new();

    public NewPricesTests()
    {
        _game.AddLevel();
        _game.Start();
        _game.Play(1);
        foreach (var currency in (CurrencyType[])[CurrencyType.Cash, CurrencyType.Prestige, CurrencyType.Hard])
        {
            _game.Get<CurrencyService>().SetWalletCurrency(currency, new Currency(1_000_000_000_000_000));
        }

        _game.Signals.Fire(new InstrumentSignals.PurchaseInstrumentRequest { Param = "ins1st1" });
        _game.Signals.Fire(new PrestigeSignals.PurchasePrestigeItemRequest { Param = "b1" });
        _game.Play(8);
        _game.Get<DailyFreeCasinoAttemptsService>().FreeAttemptsLeft.Value = 0;
        _game.Get<SlotMachineService>().FreeSpinsEnabled.Value = 0;
    }

    public static TheoryData<string> Names => [.. Sales.Keys];

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void WhatEachButtonNamesIsWhatIsPaid(string name)
    {
        var sale = Sales[name];
        sale.Approach(_game);
        _game.Play(1.5);
        _game.Signals.Fire(new ProgressSignals.GameDataLoaded(Tables()));
        var named = new List<Currency>();
        var wallet = _game.Get<CurrencyService>();
        var (balance, paid) = (wallet.GetCurrency(sale.Currency), Currency.Zero);
        using var payments = wallet.GetCurrencyAsUnitObservable(sale.Currency)!.Subscribe(_ =>
        {
            var now = wallet.GetCurrency(sale.Currency);
            (balance, paid) = (now, now < balance ? balance - now : paid);
        });
        foreach (var button in sale.Buttons.Select(find => find(_game)))
        {
            named.Add(button.AllInChildren<MoneyTagView>().Single().TargetAmount);
            Touch(_game, button);
        }

        Assert.NotEqual(Currency.Zero, paid);
        Assert.All(named, price => Assert.Equal(paid, price));
        Assert.Empty(_game.Problems);
    }

    /// <summary>The backend sends its tables at every start, mostly those that the player has.</summary>
    [Theory]
    [InlineData(ScreenType.Studio)]
    [InlineData(ScreenType.City)]
    [InlineData(ScreenType.Shop)]
    public void TheSameTablesChangeNothingThatThePlayerSees(ScreenType screen)
    {
        _game.Get<InstrumentInventory>().GetModelById("ins1st1")!.SetInitialState(26);
        _game.Get<StudioService>().SetUpgradeInstrumentType(UpgradeInstrumentType.X10);
        _game.Signals.Fire<StudioSignals.StudioUpdated>();
        _game.Get<RandomItemStoreSlotInventory>().GetModelById("managerSlot1")!.Purchase();
        _game.Get<PurchaseShopHardCoinsRule>().TryDeliver("hard1");
        _game.Get<IViewController>().HideAll();
        _game.Signals.Fire(new PrestigeSignals.PurchasePrestigeItemRequest { Param = "b2" });
        _game.Play(2);
        Go(screen)(_game);
        var before = Look();
        _game.Signals.Fire(new ProgressSignals.GameDataLoaded(ContentLint.ReadBalance()));
        Assert.Equal(before, Look());
        Assert.NotEmpty(before);

        string[] Look() =>
        [
            .. _game.Stage.Root.AllInChildren<Graphic>().Select(graphic => $"{graphic.Node.Path}: {(graphic as Label)?.Text}"),
            .. _game.Stage.Root.AllInChildren<Button>().Select(button => $"{button.Node.Path}: {button.Interactable}"),
        ];
    }

    [Fact]
    public void AFingerThatRestsOnAnOldPriceBuysNothing()
    {
        Go(ScreenType.Shop)(_game);
        _game.Play(1);
        var button = Card("clovers1")(_game);
        button.GetInParents<ScrollView>()!.Reveal(button);
        _game.Play(1.5);
        _game.Stage.Pointers.Press(_game.Stage.Screen.GetScreenRect(button).Center);
        _game.Play(0.1);
        _game.Signals.Fire(new ProgressSignals.GameDataLoaded(Tables()));
        _game.Stage.Pointers.Release(_game.Stage.Screen.GetScreenRect(button).Center);
        _game.Play(0.1);
        Assert.Equal(Currency.Zero, _game.Get<CurrencyService>().GetCurrency(CurrencyType.Ticket));
        Touch(_game, button);
        Assert.NotEqual(Currency.Zero, _game.Get<CurrencyService>().GetCurrency(CurrencyType.Ticket));
    }

    private static GameData Tables()
    {
        var tables = ContentLint.ReadBalance();
        Array.ForEach(tables.Instruments!, row => row!.PurchasePrice *= Dearer);
        Array.ForEach(tables.Studios!, row => row!.PurchasePrice *= Dearer);
        Array.ForEach(tables.PrestigeItems!, row => row!.PurchasePrice *= Dearer);
        Array.ForEach(tables.PrestigeCurrencyGenerators!, row => Array.ForEach(row!.UpgradeData, level => level.Price *= Dearer));
        tables.Prestige!.UpgradePrices = [.. tables.Prestige.UpgradePrices.Select(price => price * Dearer)];
        Array.ForEach(tables.StoreItems!, row => row!.PurchasePrice *= Dearer);
        Array.ForEach(tables.StoreSlotItems!, row => row!.DropPrice *= Dearer);
        Array.ForEach(tables.StoreSlotGroups!, row => row!.PurchasePrice *= Dearer);
        Array.ForEach(tables.GameOffers!, row => row!.Price *= Dearer);
        Array.ForEach(tables.GeneralConcert!.SkipAlbumsSettingses, row => row.Price *= Dearer);
        Array.ForEach(tables.QuestGeneral!.QuestPricesSettings, row => row.FinishNowPrice *= Dearer);
        tables.General!.SpinSlotsPrice *= Dearer;
        tables.DiceShooter!.RollPrice *= Dearer;
        return tables;
    }

    private static Action<GameHarness> Go(ScreenType screen) => game => game.Signals.Fire(new SignalsToView.SelectScreenRequest(screen));

    private static Action<GameHarness> Open<TView, TData>(TData data)
        where TView : IViewWithInput<TData> => game => game.Get<IViewController>().ShowView<TView, TData>(data);

    private static Func<GameHarness, Node> Instrument(string id) => On<InstrumentView>(card => card.Id == id);

    private static Func<GameHarness, Node> Card(string id) => On<BaseShopItemView>(card => card.Id == id);

    /// <summary>The button with a price on a card or in a window.</summary>
    private static Func<GameHarness, Node> On<TView>(Func<TView, bool>? isMeant = null)
        where TView : Component => game => game.Stage.Root.AllInChildren<TView>().Single(isMeant ?? (_ => true)).Node.AllInChildren<Button>()
        .Single(button => button.Node.ActiveInHierarchy && (button.Node.Get<GamePriceButton>() is not null || button.Node.Get<ButtonWithPriceView>() is not null)).Node;

    private static void Touch(GameHarness game, Node button)
    {
        button.GetInParents<ScrollView>()?.Reveal(button);
        game.Play(1.5);
        game.Stage.Press(button);
        game.Play(1.5);
    }

    /// <param name="Currency">What it costs.</param>
    /// <param name="Approach">Brings the player before the price.</param>
    /// <param name="Buttons">What he presses then; each names the price.</param>
    private sealed record Sale(CurrencyType Currency, Action<GameHarness> Approach, params Func<GameHarness, Node>[] Buttons);
}
