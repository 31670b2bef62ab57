using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Profile;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Products;
using Korvalith.Game.Store.Slots;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices.Store;
using R3;

namespace Korvalith.Game.Tests.Store;

/// <summary>Real money, from the card in the shop to the goods, whatever happens on the way.</summary>
public sealed class RealPurchaseTests : IDisposable
{
    private const int Pack = 80;

    private readonly Queue<int?> _answers = new();
    private GameHarness _game;
    private PlayerData? _remote;
    private int _start;

    public RealPurchaseTests()
    {
        _game = new GameHarness(install: Shopper.Backend(() => _answers.Count > 0 ? _answers.Dequeue() : 200, () => _remote)).Start();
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

    [Theory]
    [InlineData(false, StoreFault.None, 0)]
    [InlineData(true, StoreFault.Declined, 1)]
    public void AFailedPaymentIsToldAndWhoeverChangedHisMindKnows(bool agrees, StoreFault fault, int told)
    {
        var messages = new List<string>();
        _game.Signals.Subscribe<FXSignals.Message>(message => messages.Add(message.Text));
        _game.Get<IPreferences>().SetString(LocalStore.FaultKey, fault.ToString());
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Checkout(agrees);
        Assert.Equal((_start, false, false), (Gold, IsShown<LoadingImageWindowPresenter>(), IsShown<MessageWindowPresenter>()));
        Assert.Equal(Enumerable.Repeat(_game.Get<LocalizationService>().GetText("purchaseFailed"), told), messages);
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

    /// <summary>The text is that of saves, and an update may come between paying and getting.</summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData(""","notGranted":true""", 2 * Pack)]
    [InlineData(""","notGranted":true,"checked":true,"completed":true""", 2 * Pack)]
    public void WhatWasPaidForInAnOlderVersionComesInThisOne(string marks, int gain)
    {
        var kept = """
            {"transactionID":"t1","receipt":"{}","definition":{"id":"gold","payout":{"quantity":5,"data":"hard1","type":1,"subtype":"Hard"},"storeSpecificId":"hard1"},"metadata":{"localizedTitle":"Gold","localizedPrice":4.990,"isoCurrencyCode":"EUR"}
            """ + marks + "}";
        Assert.Equal(kept, PendingPurchase.Read(kept)?.Write());

        var progress = new PlayerData();
        _game.Signals.Fire(new ProgressSignals.SavePlayerData(progress));
        progress.IAPsWaitingForValidation = [kept];
        _game.Signals.Fire(new ProgressSignals.ReplacePlayerData(progress, isLocal: true));
        _game.Play(5);
        Assert.Equal(_start + gain, Gold);
    }

    [Fact]
    public void ADeliveryThatComesDuringAnotherPurchaseGivesWhatWasPaid()
    {
        _game.Get<IPreferences>().SetString(LocalStore.FaultKey, nameof(StoreFault.Late));
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Checkout();
        Assert.Equal((_start, true), (Gold, IsShown<MessageWindowPresenter>()));
        _game.Get<IViewController>().HideAll();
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

    /// <summary>A payment that is under way doesn't keep the player from more gold, but from a second contract.</summary>
    [Fact]
    public void WhatThePlayerCanHaveOnlyOnceIsntSoldAgainWhileItIsOnItsWay()
    {
        _game.Get<IPreferences>().SetString(LocalStore.FaultKey, nameof(StoreFault.Late));
        foreach (var (type, id) in new[] { (StoreTypes.Contract, "contractHard"), (StoreTypes.NoAdsOffer, "noAds") })
        {
            _game.Ask(type, id);
            _game.Checkout();
            _game.Get<IViewController>().HideAll();
            _game.Ask(type, id);
            Assert.Equal((true, null), (IsShown<MessageWindowPresenter>(), _game.Stage.Root.Find("CheckoutSlip")));
            _game.Get<IViewController>().HideAll();
        }

        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Checkout(agrees: false);
        for (var seconds = 0; seconds < 60; seconds++)
        {
            _game.Play(1);
            _game.Get<IViewController>().HideAll();
        }

        Assert.Equal((_start + 50, true), (Gold, _game.Get<NoAdsService>().HasNoAdsStatus.CurrentValue));
    }

    /// <summary>As when a payment comes in that was under way before the last start.</summary>
    [Theory]
    [InlineData(StoreTypes.Contract, "contractHard", 50, 330)]
    [InlineData(StoreTypes.NoAdsOffer, "noAds", 0, 960)]
    public void WhatIsPaidTwiceAllTheSameIsWorthItsMoney(StoreTypes type, string id, int first, int second)
    {
        _game.Ask(type, id);
        _game.Checkout();
        Assert.Equal((_start + first, true), (Gold, IsShown<AfterPurchaseWindowPresenter>() || IsShown<AfterNoAdsWindowPresenter>()));
        _game.Ask(type, id);
        _game.Checkout();
        Assert.Equal(_start + first + second, Gold);
    }

    /// <summary>A question that comes while the player pays waits for him; neither answer costs him what he paid for.</summary>
    [Theory]
    [InlineData("progressOnDevice")]
    [InlineData("progressOnServer")]
    public void WhoIsAskedForHisProgressWhilePayingGetsTheGoods(string answer)
    {
        var elsewhere = new PlayerData { Version = 1000, Timestamp = DateTimeOffset.UnixEpoch.AddYears(55).ToUnixTimeMilliseconds() };
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _remote = elsewhere;
        _game.Get<DataManager>().LoadPlayerData();
        _game.Play(2);
        Assert.False(IsShown<ChooseProgressWindowPresenter>());
        _game.Checkout();
        _game.Play(2);
        _game.Get<IViewController>().HideAll();
        _game.Play(25);
        Assert.True(IsShown<ChooseProgressWindowPresenter>());
        _game.Stage.Root.Find(answer)!.AllInChildren<Engine.Ui.Button>().First(button => button.Node.ActiveSelf).Press();
        _game.Play(10);
        Assert.Equal((answer == "progressOnDevice" ? _start : 0) + (2 * Pack), Gold);
        Assert.Empty(_game.Problems);
    }

    [Fact]
    public void AStoreThatNeverAnswersHoldsUpTheQuestionForMinutesOnly()
    {
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _remote = new PlayerData { Version = 10000, Timestamp = 1 + DateTimeOffset.UnixEpoch.AddYears(55).ToUnixTimeMilliseconds() };
        _game.Play(300);
        Assert.False(IsShown<ChooseProgressWindowPresenter>());
        _game.Play(320);
        Assert.True(IsShown<ChooseProgressWindowPresenter>());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(30)]
    public void AProgressFromBeforeThePurchaseGetsTheGoodsOnce(double seconds)
    {
        var before = new PlayerData();
        _game.Signals.Fire(new ProgressSignals.SavePlayerData(before));
        _game.Play(2);
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Checkout();
        _game.Play(seconds);
        Assert.Equal(_start + (2 * Pack), Gold);
        _game.Signals.Fire(new ProgressSignals.ReplacePlayerData(before, isLocal: true));
        Assert.Equal(_start, Gold);
        _game.Play(5);
        Assert.Equal(_start + (2 * Pack), Gold);
        _game = _game.Restart();
        _game.Play(30);
        Assert.Equal(_start + (2 * Pack), Gold);
    }

    /// <summary>The clocks of two devices differ, and one that was wrong is set right.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void WhateverTheClocksSayTheGoodsComeOnce(int daysOff)
    {
        var (before, after) = (new PlayerData(), new PlayerData());
        _game.Signals.Fire(new ProgressSignals.SavePlayerData(before));
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Checkout();
        _game.Play(5);
        _game.Signals.Fire(new ProgressSignals.SavePlayerData(after));
        foreach (var progress in new[] { after, before, after })
        {
            progress.Timestamp += TimeSpan.FromDays(daysOff).TotalMilliseconds;
            _game.Signals.Fire(new ProgressSignals.ReplacePlayerData(progress, isLocal: true));
            _game.Play(5);
            Assert.Equal(_start + (2 * Pack), Gold);
            _game.Get<IViewController>().HideAll();
        }
    }

    [Fact]
    public void WhatTheBackendRefusedStaysRefusedWhicheverProgressGoesOn()
    {
        var waiting = new PlayerData();
        _game.Dispose();
        _game = new GameHarness(install: Shopper.Backend(() =>
        {
            _game.Signals.Fire(new ProgressSignals.SavePlayerData(waiting));
            return 400;
        })).Start();
        _game.Play(1);
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Checkout();
        _game.Signals.Fire(new ProgressSignals.ReplacePlayerData(waiting, isLocal: true));
        _game.Get<IViewController>().HideAll();
        _game.Play(5);
        Assert.Equal(_start, Gold);
    }

    [Fact]
    public void WhateverItsIdLooksLikeAPurchaseIsConfirmedToTheStore()
    {
        const string id = "GPA.12+34/5&='<\u00fc\">";
        var store = new StoreWithIds(id);
        _game.Dispose();

        // With tables of its own: the store's prices are written into them.
        _game = new GameHarness(_ => { }, composer =>
        {
            Shopper.Backend(() => 200)(composer);
            composer.InstanceAs<IPlatformStore>(store);
        }).Start();
        _game.Play(1);
        _game.Ask(StoreTypes.HardCoins, "hard1");
        _game.Play(3);
        Assert.Equal([id], store.Completed);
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

    /// <summary>Sells at once, by ids of its own.</summary>
    private sealed class StoreWithIds(string id) : IPlatformStore
    {
        private IPlatformStoreListener _listener = null!;

        public List<string> Completed { get; } = [];

        public void Initialize(IReadOnlyList<IAPSettings> products, IPlatformStoreListener listener)
        {
            _listener = listener;
            Later(() => listener.OnInitialized([.. products.Select(product => new StoreProduct(product.SKU, "", 1, "EUR"))]));
        }

        public void StartPurchase(string sku) => Later(() => _listener.ProcessPurchase(new StorePurchase(id, "", new StoreProduct(sku, "", 1, "EUR"))));

        public void Complete(string transactionId) => Completed.Add(transactionId);

        private static void Later(Action answer) => Observable.NextFrame().Subscribe(_ => answer());
    }
}
