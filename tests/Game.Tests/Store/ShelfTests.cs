using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store;
using Korvalith.Game.Store.Shop;
using Korvalith.Game.Tests.Content;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Store;

/// <summary>Somebody who goes along the shelves of the shop and presses what he sees.</summary>
public sealed class ShelfTests : IDisposable
{
    private const int Rich = 10_000;

    private readonly GameHarness _game = new(install: Shopper.Backend(() => 200));
    private readonly List<StoreTypes> _bought = [];

    public ShelfTests()
    {
        _game.AddLevel();
        _game.Start();
        _game.Play(1);
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Shop));
        _game.Play(1);
        _game.Signals.Subscribe<GameSignals.ShopItemPurchased>(purchase => _bought.Add(purchase.StoreType));
    }

    public static TheoryData<StoreTypes, string> Rows => [.. ContentLint.ReadBalance().StoreItems!
        .Where(row => row!.StoreType is not (StoreTypes.EventPass or StoreTypes.InGameEventCurrency)).Select(row => (row!.StoreType, row.Id))];

    public void Dispose() => _game.Dispose();

    private IViewController Views => _game.Get<IViewController>();

    private bool IsAsked => _game.Stage.Root.Find("CheckoutSlip") is not null;

    private bool IsHandedOver => _game.Stage.Root.AllInChildren<FXSingleRewardView>().Any();

    [Theory]
    [MemberData(nameof(Rows))]
    public void ATapOnTheCardExplainsItAndThePriceSellsItOnceAndCelebratesIt(StoreTypes type, string id)
    {
        var card = _game.Stage.Root.AllInChildren<BaseShopItemView>().Single(card => card.Id == id);
        Give(Rich);
        Press(card.Node.Need<Button>());
        Assert.True(IsAsked || !Views.AllViewsAreClosed(ViewType.Window, ViewType.Hint));
        Leave();
        Assert.Empty(_bought);

        var isReal = _game.Balance.StoreItems!.Single(row => row!.Id == id)!.PurchaseCurrencyType == CurrencyType.Real;
        var price = card.Node.AllInChildren<Button>().Last(button => button.Node != card.Node && button.Node.ActiveInHierarchy);
        if (!isReal)
        {
            Give(0);
            Buy(price);
            Leave();
            Assert.Empty(_bought);
        }

        Give(Rich);
        Buy(price);
        Assert.Equal([type], _bought);
        Assert.Equal(isReal, _game.Has(CurrencyType.Hard) >= Rich);
        Assert.True(type == StoreTypes.NoAdsOffer || !Views.AllViewsAreClosed(ViewType.Window) || IsHandedOver);
        Leave();
        Assert.Equal(type is StoreTypes.Managers or StoreTypes.Clothes or StoreTypes.Contract or StoreTypes.NoAdsOffer, !price.Node.ActiveInHierarchy);
        Assert.Empty(_game.Problems);
    }

    private void Give(int gold) => _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(gold));

    private void Press(Button button)
    {
        button.Press();
        _game.Play(0.6);
    }

    /// <summary>Presses the price on the card, then the one in the window that explains it, and agrees at the checkout.</summary>
    private void Buy(Button price)
    {
        Press(price);
        var inWindow = _game.Stage.Persistent.AllInChildren<Button>().FirstOrDefault(button => button.Node.ActiveInHierarchy
            && (button.Node.Get<GamePriceButton>() is not null || button.Node.Get<PurchaseItemButtonCommand>() is not null));
        if (_bought.Count == 0 && !IsAsked && inWindow is not null)
        {
            Press(inWindow);
        }

        if (IsAsked)
        {
            _game.Checkout();
        }
    }

    private void Leave()
    {
        if (IsAsked)
        {
            _game.Checkout(agrees: false);
        }

        Views.HideAllByType(ViewType.Window, ViewType.Hint);
        _game.Play(1.5);
    }
}
