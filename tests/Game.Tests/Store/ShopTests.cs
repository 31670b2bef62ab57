using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Store;

public sealed class ShopTests : IDisposable
{
    private readonly GameHarness _game = new GameHarness().Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AChestIsExplainedFirstAndThenPaidAndOpened()
    {
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(100));
        var purchases = new List<(StoreTypes, string?)>();
        var chests = new List<(string?, SourceType)>();
        _game.Signals.Subscribe<GameSignals.ShopItemPurchased>(purchase => purchases.Add((purchase.StoreType, purchase.Id)));
        _game.Signals.Subscribe<ChestSignals.GenerateChestRequest>(chest => chests.Add((chest.ChestId, chest.SourceType)));
        _game.Signals.Fire(new GameSignals.PurchaseItemRequest { Param = StoreTypes.Chests, Param1 = "shopRareChest" });
        _game.Play(1);
        Assert.Empty(purchases);
        _game.Get<IViewController>().GetActiveView<ChestInfoWindowPresenter>()!.Node.AllInChildren<GamePriceButton>().Single().Node.Need<Button>().Press();
        Assert.Equal([(StoreTypes.Chests, "rareChest")], purchases);
        Assert.Equal([("rareChest", SourceType.LocalShop)], chests);
        Assert.Equal(new Currency(10), _game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard));
        _game.Play(2);
        Assert.Empty(_game.Problems);
    }
}
