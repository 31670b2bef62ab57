/*
 * Checks the wallet and the store that spends from it. Amounts are booked into a buffer with
 * AddBufferCurrency and reach the balance on the next tick, which Play(0.1) brings about, while
 * SetWalletCurrency changes the balance at once. Save and load pass through a PlayerData, so a
 * test can save into an empty one and see exactly what a service wrote. Purchases go through
 * StoreService, either against the wallet or, for real money, against a platform store whose
 * outcome the test controls.
 */
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store;
using Korvalith.Game.Store.Products;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tests.Production;

public sealed class WalletTests : IDisposable
{
    /// <summary>
    /// The limit of 1000 for Hard is what the tick test runs into; the other tests stay below it.
    /// </summary>
    private readonly GameHarness _game = new GameHarness(balance => balance.Currency = [new CurrencySettings { CurrencyType = CurrencyType.Hard, MaxValue = "1000" }]).Start();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Booked amounts are summed before the limits apply: 10 + 20 - 5 gives an income of 25. From
    /// 990, a booked 50 adds just 10. A balance already above the maximum, such as 1500, is neither
    /// raised nor cut down. A loss stops at 0 and counts as an income of 0, not as a negative one.
    /// </summary>
    [Theory]
    [InlineData(100, new[] { 10, 20, -5 }, 125, 25)]
    [InlineData(990, new[] { 50 }, 1000, 10)]
    [InlineData(1500, new[] { 50 }, 1500, 0)]
    [InlineData(200, new[] { -500 }, 0, 0)]
    public void ATickMovesWhatWasBookedWithinTheLimits(int balance, int[] booked, int expected, int income)
    {
        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(balance));
        Array.ForEach(booked, amount => Wallet.AddBufferCurrency(CurrencyType.Hard, new Currency(amount)));
        // Booking alone leaves the balance untouched until the tick.
        Assert.Equal(balance, Hard);
        _game.Play(0.1);
        Assert.Equal((expected, income), (Hard, Wallet.GetCurrencyIncome(CurrencyType.Hard).ToInteger()));
    }

    [Fact]
    public void ASaveHoldsWhatIsBooked()
    {
        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(3));
        Wallet.AddBufferCurrency(CurrencyType.Hard, new Currency(4));
        var saved = new PlayerData();
        Wallet.SaveToPlayerState(saved);
        // The save adds the booked 4 to the balance of 3, so closing the game before the tick
        // loses nothing.
        Assert.Equal("7", saved.Wallet[CurrencyType.Hard]);

        // Loaded again, it must not be paid a second time.
        Wallet.LoadFromPlayerState(saved);
        // Loading has to clear the buffer too; if the 4 stayed booked, this tick would make it 11.
        _game.Play(0.1);
        Assert.Equal(7, Hard);
    }

    [Fact]
    public void ABoughtItemThatNobodyRegisteredYetIsKept()
    {
        var store = _game.Get<StoreService>();
        store.LoadFromPlayerState(new PlayerData { Inventory = { ["late"] = 2 } });
        var saved = new PlayerData();
        // The store has to carry along an id it doesn't know, or a save made before the item is
        // registered would wipe what the player bought.
        store.SaveToPlayerState(saved);
        Assert.Equal(2, saved.Inventory["late"]);

        store.CreateStoreItem("late", new PricePair(CurrencyType.Hard, new Currency(1)), isConsumable: true, maxAmount: 5);
        Assert.True(store.IsItemPurchased("late"));
        saved = new PlayerData();
        store.SaveToPlayerState(saved);
        Assert.Equal(2, saved.Inventory["late"]);
    }

    [Fact]
    public void InspirationIsToldOncePerTickAndNeverHeld()
    {
        var gains = new List<int>();
        // Skip(1) drops the value that is handed over on subscribing, so the list holds only gains
        // from the ticks.
        Wallet.LastEarnedInspiration.Skip(1).Subscribe(gain => gains.Add(gain.ToInteger()));
        for (var tick = 0; tick < 2; tick++)
        {
            Wallet.AddBufferCurrency(CurrencyType.Inspiration, new Currency(3));
            Wallet.AddBufferCurrency(CurrencyType.Inspiration, new Currency(4));
            _game.Play(0.1);
        }

        // Two equal gains must both be told, so an unchanged value may not be filtered out here.
        // The balance stays at zero because Inspiration is reported and not stored.
        Assert.Equal([7, 7], gains);
        Assert.True(Wallet.GetCurrency(CurrencyType.Inspiration).IsZero());
    }

    [Fact]
    public void APriceTellsWhenItCanBePaid()
    {
        var told = new List<bool>();
        Wallet.SetWalletCurrency(CurrencyType.Hard, Currency.Zero);
        Wallet.CanPurchaseItemAsObservable(Price(5))!.Subscribe(told.Add);
        foreach (var balance in new[] { 4, 5, 6, 0 })
        {
            Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(balance));
        }

        // Only changes are told: 0 and 4 give one false, 5 gives true because the exact price is
        // enough, 6 adds nothing, and 0 gives false again.
        Assert.Equal([false, true, false], told);
        // A price in Gems gets null in place of an observable, so callers have to check for it.
        Assert.Null(Wallet.CanPurchaseItemAsObservable(new PricePair(CurrencyType.Gems, Currency.One)));
    }

    [Theory]
    [InlineData(null, true, false)]
    [InlineData("changed my mind", false, false)]
    [InlineData("forged", false, true)]
    public void RealMoneyKeepsThePlayerWaitingAndARefusedReceiptIsExplained(string? problem, bool isDelivered, bool isExplained)
    {
        var outcome = new Subject<bool>();
        using var game = new GameHarness(install: composer => composer.InstanceAs<IIAPStoreService>(new PlatformStore(outcome))).Start();
        var delivered = false;
        // The purchase starts with the call itself; nobody subscribes to what it returns.
        game.Get<StoreService>().StartPurchase(new StoreService.StoreItemData
        {
            ItemId = "pack",
            Price = new PricePair(CurrencyType.Real, Currency.One),
            PayloadAction = () => delivered = true,
        });
        var views = game.Get<IViewController>();
        Assert.Equal((true, false), (views.IsViewShowing(typeof(LoadingImageWindowPresenter)), delivered));
        // The stream ends without having sent a value, so delivery depends on the success of the
        // completion. The waiting window closes in all three cases, but only a
        // ReceiptRefusedException brings up a message.
        outcome.OnCompleted(problem switch
        {
            null => Result.Success,
            "forged" => Result.Failure(new ReceiptRefusedException("It is forged.")),
            _ => Result.Failure(new InvalidOperationException(problem)),
        });
        Assert.False(views.IsViewShowing(typeof(LoadingImageWindowPresenter)));
        Assert.Equal((isDelivered, isExplained), (delivered, views.IsViewShowing(typeof(MessageWindowPresenter))));
    }

    [Fact]
    public void AFullStoreOfAConsumableRefusesTheMoneyAndOutlivesARestart()
    {
        var refusals = new List<string>();
        _game.Signals.Subscribe<GameSignals.GameplayException>(refusal => refusals.Add(refusal.ExceptionData.Message));
        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(12));
        var tea = Store.CreateStoreItem("throat-tea", Price(5), isConsumable: true, maxAmount: 1)!;
        Assert.True(Succeeds(tea));
        // 7 Hard would still pay for a second tea, so it is the maximum of 1 that refuses it. The
        // microphone at 8 then fails on the balance, and neither refusal takes money.
        Assert.False(Succeeds(tea));
        Assert.False(Succeeds(new StoreService.StoreItemData { ItemId = "gold-mic", Price = Price(8) }));
        Assert.Equal(7, Hard);
        Assert.StartsWith("Inventory > Max inventory reached [StoreItemData Id=throat-tea", refusals[0]);
        Assert.Equal("Insufficient currency [8 of Hard]", refusals[1]);

        var saved = new PlayerData();
        Store.SaveToPlayerState(saved);
        // Loading an empty state first proves that the tea comes back from the save and was not
        // simply left in memory.
        Store.LoadFromPlayerState(new PlayerData());
        Assert.False(Store.IsItemPurchased("throat-tea"));
        Store.LoadFromPlayerState(saved);
        Assert.True(Store.ConsumeItem(tea, 1));
        Assert.False(Store.ConsumeItem(tea, 1));
    }

    [Fact]
    public void ANewLabelStartsWithItsCashAndKeepsTheRest()
    {
        Wallet.AddBufferCurrency(CurrencyType.Hard, new Currency(7));
        Wallet.AddBufferCurrency(CurrencyType.Cash, new Currency(7));
        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(100));
        Wallet.SetWalletCurrency(CurrencyType.Cash, new Currency(100));
        Wallet.PrestigeReset();
        _game.Play(0.1);
        // Hard keeps its balance and its booked amount, 100 + 7. Cash is set to the starting
        // 25,000 and its booked 7 is dropped, or the tick would show 25,007.
        Assert.Equal((107, 25_000), (Hard, Wallet.GetCurrency(CurrencyType.Cash).ToInteger()));
    }

    private CurrencyService Wallet => _game.Get<CurrencyService>();

    private StoreService Store => _game.Get<StoreService>();

    private int Hard => Wallet.GetCurrency(CurrencyType.Hard).ToInteger();

    private static PricePair Price(int amount) => new(CurrencyType.Hard, new Currency(amount));

    private bool Succeeds(StoreService.StoreItemData item)
    {
        var succeeded = false;
        // A failed purchase arrives as the result of the completion. One that hasn't completed by
        // the time Subscribe returns counts as not succeeded.
        Store.StartPurchase(item).Subscribe(_ => { }, result => succeeded = result.IsSuccess);
        return succeeded;
    }

    private sealed class PlatformStore(Observable<bool> outcome) : IIAPStoreService
    {
        public IReadOnlyList<StoreProduct>? Products => null;

        public Observable<IReadOnlyList<StoreProduct>> InitializeResultSubject => Observable.Never<IReadOnlyList<StoreProduct>>();

        public bool IsOnItsWay(string itemId) => false;

        /// <summary>
        /// Handing out the test's own stream keeps the purchase open until the test completes it.
        /// </summary>
        public Observable<bool> Purchase(string itemId) => outcome;
    }
}
