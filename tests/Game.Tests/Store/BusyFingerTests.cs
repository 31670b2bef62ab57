using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Shop;
using Korvalith.Game.Ui.Prices;

namespace Korvalith.Game.Tests.Store;

/// <summary>Somebody who taps on where he bought something, to see what it brings.</summary>
public sealed class BusyFingerTests : IDisposable
{
    private const int Rich = 10_000;

    private readonly GameHarness _game = new();

    public BusyFingerTests()
    {
        _game.AddLevel();
        _game.Start();

        // Nobody new introduces himself in between.
        Array.ForEach(_game.Balance.Managers!, manager => _game.Get<ManagerInventory>().CreateModelById(manager.Id));
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Shop));
        _game.Play(2);
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(Rich));
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(StoreTypes.SpecialOffer, 0.5)]
    [InlineData(StoreTypes.SpecialOffer, 0.4)]
    [InlineData(StoreTypes.SpecialOffer, 0.3)]
    [InlineData(StoreTypes.InGameEventCurrency, 0.4)]
    public void TappingOnBuysNothingMoreAndARestedFingerDoes(StoreTypes type, double pause)
    {
        var bought = 0;
        _game.Signals.Subscribe<GameSignals.ShopItemPurchased>(_ => bought++);
        var shelf = _game.Stage.Root.Find($"{type}")!;
        shelf.SetActive(true);
        _game.Play(1);
        var price = shelf.AllInChildren<BaseShopItemView>().First().Node.AllInChildren<GamePriceButton>().Single().Node;
        shelf.GetInParents<ScrollView>()!.Reveal(price);
        _game.Play(1);
        var place = _game.Stage.Screen.GetScreenRect(price).Center;
        for (var time = 0.0; time < 16; time += pause)
        {
            _game.Stage.Tap(place);
            _game.Play(pause - 0.1);
        }

        Assert.Equal(1, bought);
        _game.Play(2);
        _game.Stage.Tap(place);
        _game.Play(2);
        Assert.Equal(2, bought);
    }
}
