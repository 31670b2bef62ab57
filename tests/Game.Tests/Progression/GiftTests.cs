using Korvalith.Engine.Scene;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Progression.NewPlayerGift;
using Korvalith.Game.Progression.WelcomeBack;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Progression;

public sealed class GiftTests : IDisposable
{
    private GameHarness _game = new GameHarness(balance =>
    {
        Array.ForEach(balance.Concerts!, concert => concert!.TimeToStartConcert = 100_000);
        balance.Startup!.StartChests = [];
        balance.WelcomeBack = new WelcomeBackSettings { OfflineSecondsForStartUp = 86_400, ConcertsPassed = 1, GiftChestIds = ["commonChest", "commonChest"] };
        balance.MapGift = Array.ConvertAll<string, MapGiftSettings>(
            ["parcel", "other"], id => new() { Id = id, GiftBaseValuePrice = 1000, GiftDispersionValue = 0.2f, GiftCurrencyType = CurrencyType.Talent });
        balance.NoAdsOffer = new NoAdsOfferSettings { NoAdsBonuses = [new() { AdType = AdType.DoubleMapGiftVideo, Cooldown = 60 }] };
    }, composer => composer.InstanceAs(new BackendConnection("", () => throw new InvalidOperationException(), () => true))).Start();

    public void Dispose() => _game.Dispose();

    private IViewController Views => _game.Get<IViewController>();

    private ChestInventory Chests => _game.Get<ChestInventory>();

    private double Talent => _game.Get<CurrencyService>().GetCurrency(CurrencyType.Talent).ToDouble();

    [Fact]
    public void AParcelPaysWhatItShowsAndTwiceThatAfterAnAdAndTheNextOneIsPlainAgain()
    {
        Assert.InRange(Unpack(isDoubled: false), 800, 1200);
        Assert.Equal(0, Unpack(isDoubled: false));
        var recharge = TimeSpan.FromSeconds(_game.Balance.General!.MapGiftRechargeTime + 1);
        _game.Leave(recharge);
        Assert.InRange(Unpack(isDoubled: true), 1600, 2400);
        Assert.Equal(1, _game.Get<StatisticService>().DoubleMapGiftTimes);
        _game.Leave(recharge);
        Assert.InRange(Unpack(isDoubled: false), 800, 1200);
        Assert.Empty(_game.Problems);
    }

    [Theory]
    [InlineData(false, 0.1)]
    [InlineData(false, 0.3)]
    [InlineData(true, 0.3)]
    [InlineData(false, 1)]
    public void WhoTakesOneParcelIsShownNoOther(bool isDoubled, double pause)
    {
        var parcels = VisitCity();
        var before = Talent;
        Take(parcels[0], isDoubled);
        _game.Play(pause);
        _game.Stage.Tap(parcels[1]);
        _game.Play(1);
        Assert.InRange(Talent - before, isDoubled ? 1600 : 800, isDoubled ? 2400 : 1200);
        Assert.False(Views.IsViewShowing(typeof(MapGiftViewPopup)));
    }

    [Fact]
    public void WhoClosesTheGameRightAfterTheAdHasHisDoubledParcel()
    {
        var before = Talent;
        Take(VisitCity()[0], isDoubled: true);
        _game.Device.Pause(true);
        _game.Play(0.1);
        _game = _game.Restart();
        Assert.InRange(Talent - before, 1600, 2400);
        Assert.False(_game.Get<MapGiftService>().IsGiftsAvailable.CurrentValue);
    }

    [Fact]
    public void ALongAbsenceBringsAChestADayThatIsThePlayersBeforeItIsShown()
    {
        _game.Get<ConcertService>().SetConcertLevel(1);
        _game.Play(7);
        _game = _game.Restart(TimeSpan.FromSeconds(86_402));
        _game.Play(7);
        Assert.True(Views.IsViewShowing(typeof(WelcomeBackGiftWindowPresenter)));

        var service = _game.Get<WelcomeBackService>();
        Assert.Equal("commonChest", service.CollectGift());
        Assert.Null(service.CollectGift());
        var content = ContentOfChest();
        _game.Play(2);

        // Killed on the way to the chest.
        _game = _game.Restart();
        Assert.Equal(content, ContentOfChest());
        Assert.False(_game.Get<WelcomeBackService>().IsEligibleForGift);
        _game.Leave(TimeSpan.FromHours(24));
        Assert.True(_game.Get<WelcomeBackService>().IsEligibleForGift);
    }

    [Fact]
    public void WhoBecomesAPlayerToBeMissedAfterHisReturnIsGreetedThen()
    {
        _game.Play(7);
        _game = _game.Restart(TimeSpan.FromSeconds(86_402));
        _game.Play(2);
        Assert.False(Views.IsViewShowing(typeof(WelcomeBackGiftWindowPresenter)));
        _game.Get<ConcertService>().SetConcertLevel(1);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        _game.Play(8);
        Assert.True(Views.IsViewShowing(typeof(WelcomeBackGiftWindowPresenter)));
    }

    [Fact]
    public void ANewcomerIsOfferedHisChestUntilHeTakesItAndGetsItOnce()
    {
        _game.Play(2);
        Assert.False(Views.IsViewShowing(typeof(PlayerGiftOfferWindowPresenter)));
        _game.Signals.Fire(new TutorialSignals.TutorialEnded(TutorialIds.Of<TutorialStartGame1>()));
        _game.Get<InstrumentInventory>().CreateModelById("ins1st1");
        _game.Signals.Fire(new TutorialSignals.TutorialEnded(TutorialIds.Of<TutorialStartGame2>()));
        _game.Play(7);
        Assert.True(Views.IsViewShowing(typeof(PlayerGiftOfferWindowPresenter)));

        _game = _game.Restart();
        _game.Play(7);
        Views.HideView<PlayerGiftOfferWindowPresenter>();
        Assert.Equal("NewPlayerGift", Assert.Single(Chests.Models, chest => chest.ChestType != ChestTypes.Timer).Id);
        _game.Play(2);
        Views.HideView<LootboxWindowPresenter>();
        _game.Play(2);

        _game = _game.Restart();
        _game.Signals.Fire(new TutorialSignals.TutorialEnded(TutorialIds.Of<TutorialStartGame2>()));
        _game.Play(2);
        Assert.False(Views.IsViewShowing(typeof(PlayerGiftOfferWindowPresenter)));
    }

    [Fact]
    public void WhoClosesTheGameDuringHisFirstSongGetsHisChestAllTheSame()
    {
        _game.Get<ConcertService>().AddCompletedConcerts(1);
        _game.Get<InstrumentInventory>().CreateModelById("ins1st1");
        _game.Play(1);
        _game.Device.Pause(true);
        _game.Play(0.1);
        _game = _game.Restart();
        _game.Play(40);
        Assert.True(Views.IsViewShowing(typeof(PlayerGiftOfferWindowPresenter)));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void ANewcomersChestIsOfferedToWhomItIsOwed(bool isOwed, bool isOwedInChosenProgress)
    {
        Choose(isOwed);
        Choose(isOwedInChosenProgress);
        _game.Play(40);
        Assert.Equal(isOwedInChosenProgress, Views.IsViewShowing(typeof(PlayerGiftOfferWindowPresenter)));
    }

    [Fact]
    public void AChoiceOverTheNewcomersGiftPaysItOnce()
    {
        Choose(isOwed: true);
        _game.Play(40);
        Assert.True(Views.IsViewShowing(typeof(PlayerGiftOfferWindowPresenter)));
        var wallet = _game.Get<CurrencyService>();
        var before = wallet.GetCurrency(CurrencyType.Cash).ToDouble();

        Choose(isOwed: true);
        for (var second = 0; second < 60; second++)
        {
            Views.HideAll();
            _game.Play(1);
        }

        var gift = _game.Get<LootboxService>().GetAverageValue(RewardTypes.Currency, "Cash", "NewPlayerGift");
        Assert.InRange((wallet.GetCurrency(CurrencyType.Cash).ToDouble() - before) / gift, 0.8, 1.2);
    }

    private void Choose(bool isOwed)
    {
        var progress = new PlayerData();
        _game.Signals.Fire(new ProgressSignals.SavePlayerData(progress));
        (progress.NewPlayerGiftNeedToShow, progress.NewPlayerGiftGained, progress.ConcertsPassed) = (isOwed, false, 2);
        _game.Signals.Fire(new ProgressSignals.ReplacePlayerData(progress, isLocal: true));
    }

    /// <returns>The parcels there.</returns>
    private Node[] VisitCity()
    {
        _game.AddLevel();
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.City));
        _game.Play(2);
        return [.. _game.Stage.Root.AllInChildren<MapGiftView>().Select(gift => gift.Node.Find("Parcel")!)];
    }

    private void Take(Node parcel, bool isDoubled)
    {
        _game.Stage.Tap(parcel);
        _game.Play(1);
        var window = _game.Stage.Root.AllInChildren<MapGiftViewPopup>().Single();
        _game.Stage.Tap(isDoubled ? window.AdButton.Node : window.Node.AllInChildren<HideViewButtonCommand>().Last().Node);
        if (isDoubled)
        {
            _game.WatchAd();
        }
    }

    private string ContentOfChest() => string.Join(';', Chests.GetModelById("commonChest")!.CurrentRewardItems);

    /// <returns>The talent that it brought.</returns>
    private double Unpack(bool isDoubled)
    {
        var before = Talent;
        Views.ShowView<MapGiftViewPopup, MapGiftViewPopup.Data>(new("parcel"));
        _game.Play(0.5);
        var window = _game.Stage.Persistent.AllInChildren<MapGiftViewPopup>().Single();
        if (isDoubled)
        {
            window.Double();
        }
        else
        {
            Views.HideView<MapGiftViewPopup>();
        }

        _game.Play(1);
        return Talent - before;
    }
}
