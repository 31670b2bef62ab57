using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Events.Dice;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Abilities;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Options;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Store;
using Korvalith.Game.Store.Shop;
using Korvalith.Game.Tests.Store;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tests.Ui;

/// <summary>Fingers of every pace: they buy nothing that they haven't seen, and no press of theirs is lost.</summary>
public sealed class FingerTests : IDisposable
{
    private const double TimeToSee = 1;
    private const int Rich = 10_000;
    private const string City = "longBeach";

    private static readonly double[] _pauses = [0.15, 0.3, 0.6, 1, 2];

    private readonly GameHarness _game = new(balance =>
    {
        Array.ForEach(balance.Concerts!, concert => (concert.TimeToStartConcert, concert.RequiredHype) = (100_000, 1e9));
        balance.Startup!.StartChests = [];
        balance.QuestGeneral!.QuestsPerCity = 3;
    }, Shopper.Backend(() => 200));

    public FingerTests()
    {
        _game.AddLevel();
        _game.Start();

        // Nobody new introduces himself in between.
        Array.ForEach(_game.Balance.Managers!, manager => _game.Get<ManagerInventory>().CreateModelById(manager.Id));
        _game.Play(2);
        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(Rich));
    }

    public static TheoryData<string, double> Sales => Each(nameof(Gigs), nameof(Offers), nameof(Tickets), nameof(GoldRush));

    public static TheoryData<string, double> Shows => Each(nameof(Chest), nameof(Concert));

    private CurrencyService Wallet => _game.Get<CurrencyService>();

    private Currency Gold => Wallet.GetCurrency(CurrencyType.Hard);

    private IViewController Views => _game.Get<IViewController>();

    public void Dispose() => _game.Dispose();

    /// <summary>What he sees is whatever the finger would touch, and what that sells.</summary>
    [Theory]
    [MemberData(nameof(Sales))]
    public void NobodyBuysWhatHeHasNotSeen(string sale, double pause)
    {
        var (place, goods) = sale switch
        {
            nameof(Gigs) => Gigs(),
            nameof(Offers) => Offers(),
            nameof(Tickets) => Tickets(),
            _ => GoldRush(),
        };
        var (seen, since, purchases) = ((_game.Stage.Pointers.HitAt(place), goods()), -TimeToSee, 0);
        var down = false;
        for (double time = 0, next = 0; time < 12; time += 0.05)
        {
            if (down)
            {
                _game.Stage.Pointers.Release(place);
                down = false;
            }
            else if (time >= next)
            {
                _game.Stage.Pointers.Press(place);
                (down, next) = (true, next + pause);
            }

            var before = Gold;
            _game.Play(0.05);
            if (Gold < before)
            {
                purchases++;
                Assert.True(time - since >= TimeToSee, $"Bought after {time - since:0.00} s");
            }

            var now = (_game.Stage.Pointers.HitAt(place), goods());
            if (now != seen)
            {
                (seen, since) = (now, time);
            }
        }

        Assert.NotEqual(0, purchases);
    }

    /// <summary>The price lies where the question has its answer a moment later.</summary>
    [Theory]
    [MemberData(nameof(Pauses))]
    public void NobodyAgreesToPayBeforeHeHasSeenTheQuestion(double pause)
    {
        _game.Ask(StoreTypes.HardCoins, "hard1");
        var answer = Center(Question()!.AllInChildren<Button>().First().Node);
        _game.Checkout(agrees: false);
        var price = Shelf("HardCoins").AllInChildren<PurchaseItemButtonCommand>().Last().Node;
        price.GetInParents<ScrollView>()!.Content.AnchoredPosition += new Vector2(0, answer.Y - Center(price).Y);
        _game.Play(1);
        var (place, gold, time) = (Center(price), Gold, 0.0);
        Tap(place, pause);
        for (; Question() is not null; time += pause)
        {
            Assert.Equal(gold, Gold);
            Tap(place, pause);
        }

        Assert.InRange(time, TimeToSee, 3 + (2 * pause));
        _game.Play(1);
        Assert.True(Gold > gold);

        Node? Question() => _game.Stage.Root.Find("CheckoutSlip");
    }

    [Theory]
    [MemberData(nameof(Pauses))]
    public void WhoKeepsThrowingThrowsWheneverTheDiceLieStill(double pause)
    {
        _game.Get<DailyFreeCasinoAttemptsService>().SpendFreeAttempts(int.MaxValue);
        Views.ShowView<DiceShooterWindowPresenter>();
        _game.Play(2);
        var throws = 0;
        _game.Signals.Subscribe<DiceShooterSignals.DiceResult>(_ => throws++);
        var roll = _game.Stage.Persistent.AllInChildren<DiceShooterWindowPresenter>().Single().Node.Find("Roll")!;
        for (double time = 0; time < 12; time += pause)
        {
            var expected = throws + (roll.Need<Button>().IsInteractable ? 1 : 0);
            Tap(Center(roll), pause);
            Assert.True(throws >= expected);
        }

        Assert.True(throws > 2);
    }

    [Theory]
    [MemberData(nameof(Pauses))]
    public void AnAbilityTouchedOnStageCostsNoTap(double pause)
    {
        Array.ForEach(_game.Balance.Studios!, studio =>
        {
            for (var slot = 0; slot < studio!.ManagerIds!.Length; slot++)
            {
                _game.Get<ManagerSlotService>().SetManagerToSlot(studio.Id, slot, studio.ManagerIds[slot]);
            }
        });
        _game.Get<ConcertService>().SetRemainTimeToConcert(0);
        _game.Play(3);
        var heard = 0;
        _game.Signals.Subscribe<ConcertSignals.ScreenTapDone>(_ => heard++);
        _game.Stage.Tap(_game.Stage.Root.AllInChildren<AbilityView>().First().Node);
        var bubble = Views.GetActiveView<AbilityWindowPresenter>()!.Node.AllInChildren<ManagerBonusView>().Single().Node;
        var text = bubble.AllInChildren<Label>().First().Text;
        _game.Play(0.5);
        var hidden = _game.Stage.Root.AllInChildren<AbilityView>().First(ability => _game.Stage.Screen.GetScreenRect(bubble).Contains(Center(ability.Node)));
        Tap(Center(hidden.Node), pause);
        Assert.Equal((1, true, text), (heard, Views.IsViewShowing(typeof(AbilityWindowPresenter)), bubble.AllInChildren<Label>().First().Text));
        for (var tap = 0; tap < 5; tap++)
        {
            Tap(Center(_game.Stage.Root.Find(ConcertView.ConcertTapInteractionName)!), pause);
        }

        Assert.Equal((6, false), (heard, Views.IsViewShowing(typeof(AbilityWindowPresenter))));

        _game.Play(0.6);
        _game.Stage.Tap(hidden.Node);
        Assert.True(Views.IsViewShowing(typeof(AbilityWindowPresenter)));
        _game.Stage.Press(ConsoleKey.Escape);
        Assert.False(Views.IsViewShowing(typeof(AbilityWindowPresenter)));
    }

    [Theory]
    [MemberData(nameof(Pauses))]
    public void ACardInSightOpensAtTheFirstClickAndClosesAtTheFirstBesideItOnceItIsIn(double pause)
    {
        var cards = Shelf("Managers").AllInChildren<BaseShopItemView>().Select(card => Center(card.Node.Find("Slab")!)).ToArray();
        var (opened, openedAt) = (0, 0.0);
        for (double time = 0; time < 6; time += pause)
        {
            var isOpen = Views.IsViewShowing(typeof(ManagerPurchaseInfoWindowPresenter));
            var place = isOpen ? new Vector2(20, 60) : cards[opened % 2];
            var opens = !isOpen && _game.Stage.Pointers.HitAt(place)?.GetInParents<BaseShopItemView>() is not null;
            Tap(place, pause);
            openedAt = opens ? time : openedAt;
            var stays = isOpen && time - openedAt < FadeAndScaleViewAnimation.Settings.Default.ShowingTime;
            Assert.Equal(opens || stays, Views.IsViewShowing(typeof(ManagerPurchaseInfoWindowPresenter)));
            opened += opens ? 1 : 0;
        }

        Assert.True(opened > 1);
    }

    [Theory]
    [MemberData(nameof(Shows))]
    public void TheFirstPressInTheStudioUpgrades(string after, double pause)
    {
        Wallet.SetWalletCurrency(CurrencyType.Cash, new Currency(1e6));
        var guitar = _game.Get<InstrumentInventory>().CreateModelById("ins1st1")!;
        _game.Signals.Fire(new InstrumentSignals.InstrumentPurchased(guitar.Id));
        if (after == nameof(Chest))
        {
            Chest();
        }
        else
        {
            Concert(pause);
        }

        _game.Play(0.4 + pause);
        var level = guitar.UpgradeNumber;
        _game.Stage.Tap(_game.Stage.Root.AllInChildren<InstrumentView>().First().Node.Find("Upgrade")!);
        Assert.True(guitar.UpgradeNumber > level);
    }

    [Theory]
    [InlineData(60, 0)]
    [InlineData(0, -60)]
    public void AHeldUpgradeGoesOnUnderADriftingHandButNotBehindAWindow(float x, float y)
    {
        Wallet.SetWalletCurrency(CurrencyType.Cash, new Currency(1e60));
        var guitar = _game.Get<InstrumentInventory>().CreateModelById("ins1st1")!;
        _game.Signals.Fire(new InstrumentSignals.InstrumentPurchased(guitar.Id));
        _game.Play(1);
        var place = Center(_game.Stage.Root.AllInChildren<InstrumentView>().First().Node.Find("Upgrade")!);
        _game.Stage.Pointers.Press(place);
        _game.Play(1);
        _game.Stage.Pointers.Move(place + new Vector2(x, y));
        Assert.InRange(LevelsInASecond(), 4, 6);
        Views.ShowView<SettingsWindowPresenter>();
        Assert.Equal(0, LevelsInASecond());
        Views.HideAll();
        _game.Play(1);
        Assert.InRange(LevelsInASecond(), 4, 6);

        int LevelsInASecond()
        {
            var before = guitar.UpgradeNumber;
            _game.Play(1);
            return guitar.UpgradeNumber - before;
        }
    }

    /// <summary>Whoever pauses is heard, even while the rings still grow.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void TheLastTapsAtAConcertBuyNothingAsLongAsTheRingsGrow(int lateTaps)
    {
        _game.Stage.Screen.Camera = new Camera();
        Wallet.SetWalletCurrency(CurrencyType.Cash, new Currency(1e6));
        var guitar = _game.Get<InstrumentInventory>().CreateModelById("ins1st1")!;
        _game.Signals.Fire(new InstrumentSignals.InstrumentPurchased(guitar.Id));
        _game.Play(1);
        var place = Center(_game.Stage.Root.AllInChildren<InstrumentView>().First().Node.Find("Upgrade")!);
        var level = guitar.UpgradeNumber;
        Concert(0.15, place);
        for (var tap = 0; tap < lateTaps; tap++)
        {
            Tap(place, 0.15);
        }

        Assert.Equal(level, guitar.UpgradeNumber);
        _game.Play(0.5);
        Tap(place, 0.15);
        Assert.True(guitar.UpgradeNumber > level);
    }

    [Theory]
    [MemberData(nameof(Pauses))]
    public void WhoWantsNoFurtherSongGetsRidOfTheOfferHoweverFastHeClicks(double pause)
    {
        Views.ShowView<ConcertResetAdWindowPresenter>();
        _game.Play(0.5);
        var close = Center(Views.GetActiveView<ConcertResetAdWindowPresenter>()!.Node.Find("Close")!);
        for (var time = 0.0; time < 2.5; time += pause)
        {
            Tap(close, pause);
        }

        Assert.False(Views.IsViewShowing(typeof(ConcertResetAdWindowPresenter)));
    }

    [Fact]
    public void WhoScrollsThroughTheShopSeesNoButtonFlicker()
    {
        var scroll = Shelf("InGameEventCurrency").GetInParents<ScrollView>()!;
        var dear = scroll.Node.AllInChildren<CustomButton>().Where(button => button.IsWary).ToArray();
        Assert.NotEmpty(dear);
        for (var place = 1f; place >= 0; place -= 0.01f)
        {
            scroll.VerticalPosition = place;
            _game.Play(0.05);
            Assert.DoesNotContain(ButtonState.Fresh, dear.Select(button => button.State.CurrentValue));
        }
    }

    [Fact]
    public void TheShopsAwningKeepsPressesFromWhatScrolledBehindItAndScrollsAlong()
    {
        var scroll = Shelf("SpecialOffer").GetInParents<ScrollView>()!;
        var (content, view) = (scroll.Content, _game.Stage.Screen.GetScreenRect(scroll.Viewport));
        var awning = new Vector2(view.Center.X, view.Top - 50);
        foreach (var price in content.AllInChildren<GamePriceButton>().Take(6).Select(price => price.Node))
        {
            content.AnchoredPosition += new Vector2(0, awning.Y - Center(price).Y);
            _game.Play(1.5);
            Tap(Center(price), 0.5);
            Assert.Equal((new Currency(Rich), true), (Gold, Views.AllViewsAreClosed(ViewType.Window)));

            // Whoever is led to a price finds it whole, and no list moves that shows it.
            scroll.Reveal(price);
            var (area, place) = (_game.Stage.Screen.GetScreenRect(price), content.AnchoredPosition);
            Assert.Same(price, _game.Stage.Pointers.HitAt(new Vector2(area.Center.X, area.Top - 1))?.GetInParents<Button>()?.Node);
            content.AnchoredPosition -= new Vector2(0, 100);
            scroll.Reveal(price);
            Assert.Equal(place - new Vector2(0, 100), content.AnchoredPosition);
        }

        var before = content.AnchoredPosition.Y;
        _game.Stage.Pointers.Move(awning);
        _game.Stage.Pointers.Wheel(new Vector2(0, 1));
        _game.Play(1);
        Assert.Equal(before - 240, content.AnchoredPosition.Y, 1f);
        _game.Stage.Pointers.Press(awning);
        _game.Stage.Pointers.Move(awning - new Vector2(0, 200));
        _game.Play(0.1);
        _game.Stage.Pointers.Release(awning - new Vector2(0, 200));
        _game.Play(1);
        Assert.True(content.AnchoredPosition.Y < before - 400);
    }

    public static TheoryData<double> Pauses => [.. _pauses];

    private static TheoryData<string, double> Each(params string[] sales)
    {
        var rows = new TheoryData<string, double>();
        Array.ForEach(sales, sale => Array.ForEach(_pauses, pause => rows.Add(sale, pause)));
        return rows;
    }

    private void Chest()
    {
        Views.ShowView(typeof(LootboxWindowPresenter), new LootboxWindowPresenter.Data("commonChest", [], SourceType.Quests));
        _game.Play(2);
        Views.HideView<LootboxWindowPresenter>();
    }

    /// <summary>The finger taps on until the stage is gone.</summary>
    private void Concert(double pause, Vector2? place = null)
    {
        var concerts = _game.Get<ConcertService>();
        concerts.SetRemainTimeToConcert(0);
        _game.Play(3);
        var stage = place ?? Center(_game.Stage.Root.Find(ConcertView.ConcertTapInteractionName)!);
        concerts.AddHypeToConcertProgress(concerts.TargetConcertProgress);
        for (var taps = 0; _game.Get<GameScreenManager>().ActiveScreenType == ScreenType.Concert; taps++)
        {
            Assert.True(taps * pause < 60);
            Tap(stage, pause);
        }
    }

    private (Vector2 Place, Func<object?> Goods) Gigs()
    {
        _game.Get<ConcertService>().AddCompletedConcerts(3);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        var quests = _game.Get<QuestService>();
        quests.CompleteQuest(quests.GetActiveQuestIdsInContainer(City)[0]);
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road));
        _game.Play(1);
        _game.Signals.Fire(new RoadToGlorySignals.CitySelected { Param = City });
        _game.Play(2);
        return (Center(_game.Stage.Root.AllInChildren<QuestItemView>().First().Node.Find("CollectButton")!), () => null);
    }

    private (Vector2 Place, Func<object?> Goods) Offers() => Pack(StoreTypes.SpecialOffer);

    private (Vector2 Place, Func<object?> Goods) Tickets()
    {
        GoTo("20.12.2026");
        return Pack(StoreTypes.InGameEventCurrency);
    }

    private (Vector2 Place, Func<object?> Goods) Pack(StoreTypes type)
    {
        var pack = Shelf($"{type}").AllInChildren<BaseShopItemView>().First();
        return (Center(pack.Node.AllInChildren<GamePriceButton>().Single().Node), () => pack.Node.AllInChildren<Label>().FirstOrDefault()?.Text);
    }

    private (Vector2 Place, Func<object?> Goods) GoldRush()
    {
        GoTo("15.06.2026");
        var rush = _game.Get<GameEventBonusInventory>().Models.Single();
        Views.ShowView<GoldspendingWindowPresenter, GameEventWindowData>(new(rush.Id));
        _game.Play(2);
        var window = _game.Stage.Persistent.AllInChildren<GoldspendingWindowPresenter>().Single().Node;
        return (Center(window.AllInChildren<GamePriceButton>().Single().Node), () => rush.GetNextTaskSettings()?.Id);
    }

    private void GoTo(string day)
    {
        GameExtensions.TryParseDateTime($"{day} 12:00", out var date);
        var time = _game.Get<TimeService>();
        time.AddRealSeconds((int)(date.ToUnixTimeSeconds() - time.RealNowTotalSeconds));
        _game.Play(2);
        Views.HideAll();
    }

    private Node Shelf(string name)
    {
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Shop));
        _game.Play(1);
        var shelf = _game.Stage.Root.AllInChildren<ShopWindowPresenter>().Single().Node.Find(name)!;
        shelf.SetActive(true);
        _game.Play(1);
        shelf.GetInParents<ScrollView>()!.Reveal(shelf.AllInChildren<BaseShopItemView>().First().Node);
        _game.Play(2);
        return shelf;
    }

    private Vector2 Center(Node node) => _game.Stage.Screen.GetScreenRect(node).Center;

    private void Tap(Vector2 place, double pause)
    {
        _game.Stage.Tap(place);
        _game.Play(pause - 0.1);
    }

    /// <summary>What the rings grow over; without one there are none.</summary>
    private sealed class Camera : ICamera
    {
        public Sprite Take(Rect area) => new("", area.Size);

        public byte[] Encode() => [];
    }
}
