using Korvalith.Engine.Ui;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Tests.Content;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Store;

public sealed class ShopTests : IDisposable
{
    private const int Rich = 10_000;

    private readonly GameHarness _game = new GameHarness().Start();

    public static TheoryData<StoreTypes, string> Rows => [.. ContentLint.ReadBalance().StoreItems!
        .Where(row => row!.PurchaseCurrencyType == CurrencyType.Hard).Select(row => (row!.StoreType, row.Id))];

    public void Dispose() => _game.Dispose();

    private IViewController Views => _game.Get<IViewController>();

    /// <summary>Presses the price in the window that explains the thing, if there is one.</summary>
    private bool PressPrice()
    {
        var price = _game.Stage.Root.AllInChildren<GamePriceButton>().FirstOrDefault(button => button.Node.ActiveInHierarchy);
        price?.Node.Need<Button>().Press();
        _game.Play(0.2);
        return price is not null;
    }

    [Theory]
    [MemberData(nameof(Rows))]
    public void EverythingIsPaidOnceAndDelivered(StoreTypes type, string id)
    {
        var bought = new List<string?>();
        var logged = new List<GamePurchaseEvent>();
        var rewards = 0;
        _game.Signals.Subscribe<GameSignals.ShopItemPurchased>(purchase => bought.Add(purchase.Id));
        _game.Signals.Subscribe<AnalyticsSignals.SendEventRequest>(sent => logged.AddRange(new[] { sent.Event }.OfType<GamePurchaseEvent>()));
        _game.Signals.Subscribe<RewardSignals.ApplyRewardRequest>(request => rewards += request.Rewards.Length);
        _game.Signals.Subscribe<ChestSignals.GenerateChestRequest>(_ => rewards++);
        var cash = _game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash);
        var tickets = _game.Has(CurrencyType.Ticket);

        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, Currency.Zero);
        _game.Ask(type, id);
        PressPrice();
        Assert.Empty(bought);
        Views.HideAllByType(ViewType.Window);
        _game.Play(1);

        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(Rich));
        if (type == StoreTypes.EventPass)
        {
            _game.Get<GameEventHalloweenInventory>().CreateModelById(_game.Balance.StoreItems!.Single(row => row.Id == id).ItemId);
        }

        _game.Ask(type, id);
        PressPrice();
        var price = Assert.Single(logged).Price;
        Assert.Equal((1, Rich.ToString()), (bought.Count, (int.Parse(price!) + _game.Has(CurrencyType.Hard)).ToString()));
        Assert.True(rewards > 0 || _game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash) > cash || _game.Has(CurrencyType.Ticket) > tickets
            || (type == StoreTypes.EventPass && _game.Get<GameEventHalloweenService>().IsPassPurchased(bought[0]!)));
        Assert.Empty(_game.Problems);
    }

    [Fact]
    public void AChestIsExplainedFirstAndThenPaidAndOpened()
    {
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(100));
        var purchases = new List<(StoreTypes, string?)>();
        var chests = new List<(string?, SourceType)>();
        _game.Signals.Subscribe<GameSignals.ShopItemPurchased>(purchase => purchases.Add((purchase.StoreType, purchase.Id)));
        _game.Signals.Subscribe<ChestSignals.GenerateChestRequest>(chest => chests.Add((chest.ChestId, chest.SourceType)));
        _game.Ask(StoreTypes.Chests, "shopRareChest");
        Assert.Empty(purchases);
        Assert.True(Views.IsViewShowing(typeof(ChestInfoWindowPresenter)));
        PressPrice();
        Assert.Equal([(StoreTypes.Chests, "rareChest")], purchases);
        Assert.Equal([("rareChest", SourceType.LocalShop)], chests);
        Assert.Equal(10, _game.Has(CurrencyType.Hard));
    }

    [Fact]
    public void ACardForThreeChestsOpensThree()
    {
        var rows = GameJson.Read<StoreItemSettings[]>(GameJson.Write(ContentLint.ReadBalance().StoreItems))!;
        Array.Find(rows, row => row.Id == "shopRareChest")!.Amount = 3;
        _game.Signals.Fire(new ProgressSignals.GameDataLoaded(new GameData { StoreItems = rows }));
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(100));
        _game.Ask(StoreTypes.Chests, "shopRareChest");
        PressPrice();
        Views.HideView<ChestInfoWindowPresenter>();
        var opened = 0;
        for (; Views.IsViewShowing(typeof(LootboxWindowPresenter)); opened++)
        {
            Views.HideView<LootboxWindowPresenter>();
            _game.Play(1);
        }

        Assert.Equal(3, opened);
    }

    [Fact]
    public void ANewPriceOfTheBalanceIsShownAndPaid()
    {
        var rows = GameJson.Read<StoreItemSettings[]>(GameJson.Write(ContentLint.ReadBalance().StoreItems))!;
        Array.Find(rows, row => row.Id == "shopRareChest")!.PurchasePrice = 7;
        _game.Signals.Fire(new ProgressSignals.GameDataLoaded(new GameData { StoreItems = rows }));
        Assert.Equal(7, _game.Get<StoreService>().StoreItemSettingses.Single(row => row.Id == "shopRareChest").PurchasePrice);

        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(100));
        _game.Ask(StoreTypes.Chests, "shopRareChest");
        PressPrice();
        Assert.Equal(93, _game.Has(CurrencyType.Hard));
    }

    [Fact]
    public void CashIsWorthTenBeforeTheFirstSongAndFollowsTheSongsInTheOpenWindow()
    {
        var pack = _game.Balance.StoreItems!.Single(row => row!.Id == "cash1")!;
        _game.Get<SongService>().SetLastSongIncome(Currency.Zero);
        Views.ShowView<CashPurchaseInfoWindowPresenter, CashPurchaseInfoWindowPresenter.Data>(new(pack));
        _game.Play(0.5);
        Assert.Contains("600", Amount());

        // The song in the making counts until one has paid.
        Views.HideView<CashPurchaseInfoWindowPresenter>();
        _game.Play(0.5);
        _game.Get<SongService>().SetSongIncome(new Currency(500_000));
        Views.ShowView<CashPurchaseInfoWindowPresenter, CashPurchaseInfoWindowPresenter.Data>(new(pack));
        Assert.Contains("30K", Amount());
        _game.Get<SongService>().SetLastSongIncome(new Currency(1_000_000));
        Assert.Contains("60K", Amount());

        string Amount() => Views.GetActiveView<CashPurchaseInfoWindowPresenter>()!.Node.AllInChildren<Game.Ui.Money.MoneyTagView>().First().Node
            .Need<Engine.Drawing.Label>().Text;
    }

    [Fact]
    public void WhatASlotShowedWhenAskedIsWhatIsSold()
    {
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(Rich));
        var slot = _game.Get<Game.Store.Slots.RandomItemStoreSlotInventory>().GetModelById("managerSlot2")!;
        var given = new List<string?>();
        _game.Signals.Subscribe<RewardSignals.ApplyRewardRequest>(request => given.AddRange(request.Rewards.Select(reward => reward.RewardId)));
        var (asked, price) = (slot.Rewards.Single().ItemId, slot.Price);
        _game.Ask(StoreTypes.Managers, "shopManager2");
        _game.Play(1.5);
        slot.Refresh();
        PressPrice();
        Assert.Equal([asked], given);
        Assert.Equal((Rich - (int)price, false), (_game.Has(CurrencyType.Hard), slot.Purchased.CurrentValue));
        Assert.DoesNotContain(_game.Logged, line => line.Contains("can't find", StringComparison.Ordinal));
    }

    [Fact]
    public void TheShopOffersWhatThePlayerCanUse()
    {
        var slots = _game.Get<Game.Store.Slots.RandomItemStoreSlotInventory>();
        var staff = _game.Get<Game.Production.Managers.ManagerSlotService>();
        var wardrobe = _game.Get<Game.Profile.Avatar.AvatarItemInventory>();
        var (cards, hats) = (slots.GetModelById("managerSlot3")!, slots.GetModelById("clothesSlot1")!);
        foreach (var _ in Enumerable.Range(0, 20))
        {
            cards.Refresh();
            hats.Refresh();
            Assert.True(staff.IsManagerUnlocked(cards.Rewards.Single().ItemId));
            Assert.False(wardrobe.ContainsModel(hats.Rewards.Single().ItemId));
            if (_game.Balance.StoreSlotGroups!.Single(group => group.Id == "clothesHead").ItemIds.Length > wardrobe.Models.Length + 1)
            {
                wardrobe.CreateModelById(hats.Rewards.Single().ItemId);
            }
        }
    }

    [Fact]
    public void EverythingOnTheShelvesCanBeSeenAndRead()
    {
        var balance = ContentLint.ReadBalance();
        var rows = balance.StoreItems!.OfType<StoreItemSettings>().ToArray();
        var pictured = rows.Where(row => row.StoreType is StoreTypes.HardCoins or StoreTypes.SpecialCoins or StoreTypes.InGameEventCurrency or StoreTypes.Contract).Select(row => row.Id).ToArray();
        var clothes = balance.StoreSlotItems!.Where(item => item!.RewardType == RewardTypes.AvatarItem).Select(item => item!.ItemId).ToArray();
        ContentLint.AssertNone([
            .. ContentLint.MissingFiles(pictured.Select(id => $"sprites/Store/{id}.svg")),
            .. ContentLint.MissingFiles(clothes.Select(id => $"sprites/AvatarItemsIcons/{id}.svg")),
            .. ContentLint.MissingTexts(balance, [
                .. pictured.Select(id => $"{id}Name"),
                .. clothes.SelectMany(id => new[] { $"{id}Name", $"{id}Description" }),
                .. balance.StoreSlots!.Where(slot => rows.Any(row => row.StoreType == StoreTypes.SpecialOffer && row.ItemId == slot!.Id))
                    .SelectMany(slot => slot!.GroupIds).Select(id => $"{id}Name"),
                .. balance.GameOffers!.Select(offer => $"{offer!.Id}Name"),
                .. balance.CurrencyOffer!.Select(pack => $"{pack!.Id}Name")])]);
    }
}
