using Korvalith.Engine.Settings;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Slots;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices.Store;

namespace Korvalith.Game.Tests.Store;

/// <summary>Real money, from the card in the shop to the goods, whatever happens on the way.</summary>
public sealed class RealPurchaseTests : IDisposable
{
    private const int Pack = 80;

    private readonly Queue<int?> _answers = new();
    private GameHarness _game;
    private int _start;

    public RealPurchaseTests()
    {
        _game = new GameHarness(install: Shopper.Backend(() => _answers.Count > 0 ? _answers.Dequeue() : 200)).Start();
        _game.Play(1);
        _start = Gold;
    }

    public void Dispose() => _game.Dispose();

    private int Gold => _game.Has(CurrencyType.Hard);

    private int Counted => _game.Get<StatisticService>().InAppPurchasesDone.Value;

    private bool IsShown<T>() => _game.Get<IViewController>().IsViewShowing(typeof(T));

    [Fact]
    public void TheFirstPackOfAKindIsDoubledAndOnlyTheFirst()
    {
        _game.Ask(StoreTypes.HardCoins, "hard1");
        Assert.True(IsShown<LoadingImageWindowPresenter>());
        _game.Checkout();
        Assert.Equal((_start + (2 * Pack), true, false), (Gold, IsShown<AfterPurchaseWindowPresenter>(), IsShown<LoadingImageWindowPresenter>()));
        _game.Play(3);
        _game = _game.Restart();
        _game.Play(2);
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Checkout();
        Assert.Equal((_start + (3 * Pack), 2), (Gold, Counted));
        Assert.Empty(_game.Problems);
    }

    [Fact]
    public void WhoeverChangesHisMindGetsAndLosesNothing()
    {
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Checkout(agrees: false);
        Assert.Equal((_start, false, false), (Gold, IsShown<LoadingImageWindowPresenter>(), IsShown<MessageWindowPresenter>()));
    }

    [Theory]
    [InlineData(200, true, 1)]
    [InlineData(400, false, 0)]
    [InlineData(401, true, 0)]
    [InlineData(503, true, 0)]
    public void OnlyARejectedReceiptWithholdsTheGoods(int status, bool isGranted, int counted)
    {
        _answers.Enqueue(status);
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Checkout();
        Assert.Equal((_start + (isGranted ? 2 * Pack : 0), counted, !isGranted), (Gold, Counted, IsShown<MessageWindowPresenter>()));
        _game.Play(25);
        Assert.Equal((_start + (isGranted ? 2 * Pack : 0), isGranted ? 1 : 0), (Gold, Counted));
    }

    [Fact]
    public void ASilentBackendIsAskedAgainAfterTheGoodsAreGiven()
    {
        _answers.Enqueue(null);
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Checkout();
        _game.Play(9);
        Assert.Equal(_start, Gold);
        _game.Play(1.5);
        Assert.Equal((_start + (2 * Pack), 0), (Gold, Counted));
        _game.Play(15);
        Assert.Equal(0, Counted);
        _game.Play(10);
        Assert.Equal((_start + (2 * Pack), 1), (Gold, Counted));
    }

    /// <summary>The moments at which the program ends: at the checkout's answer, in the middle of the save, while the backend thinks, and later.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.15)]
    [InlineData(1)]
    [InlineData(2.5)]
    [InlineData(9)]
    [InlineData(10.2)]
    [InlineData(14)]
    public void WhenTheProgramIsKilledThePackStillComesExactlyOnce(double secondsAfterPaying)
    {
        _answers.Enqueue(null);
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Stage.Root.Find("CheckoutSlip")!.AllInChildren<Engine.Ui.Button>().First().Press();
        _game.Play(0.15 + secondsAfterPaying);
        _game = _game.Restart();
        _game.Play(30);
        Assert.Equal((_start + (2 * Pack), 1), (Gold, Counted));
        _game = _game.Restart();
        _game.Play(30);
        Assert.Equal((_start + (2 * Pack), 1), (Gold, Counted));
        Assert.Empty(_game.Problems);
    }

    [Fact]
    public void ADeliveryThatComesDuringAnotherPurchaseGivesWhatWasPaid()
    {
        _game.Get<IPreferences>().SetString(LocalStore.FaultKey, nameof(StoreFault.Late));
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Checkout();
        Assert.Equal(_start, Gold);
        _game.Play(20);
        _game.Get<IPreferences>().SetString(LocalStore.FaultKey, "");
        _game.Ask(StoreTypes.HardCoins, "hard3");
        _game.Play(15);
        Assert.Equal(_start, Gold);
        _game.Checkout(agrees: false);
        _game.Play(5);
        Assert.Equal(_start + (2 * Pack), Gold);
    }

    [Theory]
    [InlineData("[{")]
    [InlineData("[null, {}]")]
    public void ADamagedListOfUnfinishedSalesLeavesTheShopOpen(string stored)
    {
        _game.Get<IPreferences>().SetString("LocalStoreUnfinished", stored);
        _game = _game.Restart();
        _game.Play(1);
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Checkout();
        Assert.Equal(_start + (2 * Pack), Gold);
        Assert.Empty(_game.Problems);
    }

    [Fact]
    public void WhileThePlatformsStoreIsClosedTheShopSellsForGold()
    {
        _game.Get<IPreferences>().SetString(LocalStore.FaultKey, nameof(StoreFault.Closed));
        _game = _game.Restart();
        _game.Play(2);
        var shop = _game.Get<Game.Store.StoreService>().StoreItemSettingses;
        Assert.NotEmpty(shop);
        Assert.DoesNotContain(shop, row => row.PurchaseCurrencyType == CurrencyType.Real);
        _game.Ask(StoreTypes.HardCoins, "hard1");
        Assert.False(IsShown<LoadingImageWindowPresenter>());
    }

    [Fact]
    public void WhatTheBackendOwesComesOneWindowAfterTheOtherAndNothingBlocksIt()
    {
        _game.Get<PlayerModel>().SetProductsForAccural(["unknown", "hard1", "contractHard", "hard1"]);
        foreach (var gain in new[] { Pack, 330, Pack })
        {
            _game.Play(2);
            var before = Gold;
            Assert.True(IsShown<MessageWindowPresenter>());
            _game.Get<IViewController>().HideView<MessageWindowPresenter>();
            _game.Play(1);
            Assert.Equal(before + gain, Gold);
        }

        _game.Play(3);
        Assert.False(IsShown<MessageWindowPresenter>());
        Assert.Equal(["unknown"], _game.Get<PlayerModel>().ProductsForAccural);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APackForRealMoneyGivesWhatItHeldWhenPaid(bool isKilled)
    {
        var given = new List<(string?, SourceType)>();
        _game.Dispose();
        _game = new GameHarness(
            balance => balance.StoreItems!.Single(row => row.Id == "bundle").PurchaseCurrencyType = CurrencyType.Real,
            Shopper.Backend(() => isKilled && _answers.TryDequeue(out var answer) ? answer : 200)).Start();
        _answers.Enqueue(null);
        _game.Play(1);
        Listen();
        _game.Ask(StoreTypes.SpecialOffer, "bundle");
        var pack = _game.Get<RandomGroupStoreSlotInventory>().GetModelById("bundleSlot")!;
        var held = pack.Rewards.Select(reward => ((string?)reward.ItemId, SourceType.RealShop)).ToArray();
        pack.Refresh();
        _game.Checkout();
        if (isKilled)
        {
            Assert.Empty(given);
            _game.Play(2);
            _game = _game.Restart();
            Listen();
            _game.Play(4);
        }

        Assert.Equal(held, given);
        Assert.Empty(_game.Problems);

        void Listen() => _game.Signals.Subscribe<RewardSignals.ApplyRewardRequest>(
            request => given.AddRange(request.Rewards.Select(reward => (reward.RewardId, request.SourceType))));
    }
}
