using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store.Contracts;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Purchases;
using Korvalith.Game.Store.Shop;
using Korvalith.Game.Store.Slots;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Store;

/// <summary>Somebody who has much already, and touches what the shop still sells him.</summary>
public sealed class HonestShopTests : IDisposable
{
    private const int Rich = 10_000;
    private const int TopLevel = 10;

    private GameHarness _game = new();

    public HonestShopTests()
    {
        _game.AddLevel();
        _game.Start();
        Array.ForEach(_game.Balance.Managers!, manager => Managers.CreateModelById(manager.Id));
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Shop));
        _game.Play(2);
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(Rich));
    }

    public void Dispose() => _game.Dispose();

    private ManagerInventory Managers => _game.Get<ManagerInventory>();

    private IViewController Views => _game.Get<IViewController>();

    [Fact]
    public void CardsOfAManagerWhoHasLearnedAllComeLastAndSayWhatTheyPay()
    {
        var slot = _game.Get<RandomItemStoreSlotInventory>().GetModelById("managerSlot3")!;
        Learn("m3");
        for (var i = 0; i < 30; i++)
        {
            slot.Refresh();
            Assert.NotEqual("m3", slot.Rewards.Single().ItemId);
        }

        Array.ForEach(Managers.Models, manager => Learn(manager.Id));
        slot.Refresh();
        var pays = Managers.GetModelById(slot.Rewards.Single().ItemId)!.TalentForCards;
        var (card, talent) = (Card("shopManager3"), _game.Has(CurrencyType.Talent));
        Assert.Contains(Texts(card), text => text.StartsWith($"+{pays} ", StringComparison.Ordinal));
        Touch(card.AllInChildren<GamePriceButton>().Single().Node);
        var window = Views.GetActiveView<ManagerPurchaseInfoWindowPresenter>()!.Node;
        Assert.Contains(Texts(window), text => text.StartsWith($"+{pays} ", StringComparison.Ordinal));
        Touch(window.AllInChildren<GamePriceButton>().Single().Node);
        _game.Play(2);
        Assert.DoesNotContain(_game.Stage.Root.AllInChildren<RewardInfoView>().SelectMany(gain => Texts(gain.Node)), text => text.EndsWith("/0", StringComparison.Ordinal));
        _game.Stage.Tap(_game.Stage.CanvasSize / 2);
        _game.Play(2);
        Assert.Equal((pays, true), (new Currency(_game.Has(CurrencyType.Talent) - talent), slot.Purchased.CurrentValue));
    }

    [Fact]
    public void CardsBeyondWhatTheLevelsCostComeLastAndAreNotSold()
    {
        const int CardsForAllLevels = 555;
        var slot = _game.Get<RandomItemStoreSlotInventory>().GetModelById("managerSlot1")!;
        Find("m1", CardsForAllLevels);
        for (var i = 0; i < 30; i++)
        {
            slot.Refresh();
            Assert.NotEqual("m1", slot.Rewards.Single().ItemId);
        }

        // A chest holds what he lacked while it lies in the shop.
        var (card, onOffer) = (Card("shopManager1"), slot.Rewards.Single().ItemId);
        Find(onOffer, CardsForAllLevels - 1);
        Assert.True(IsForSale());
        Find(onOffer, 1);
        Assert.False(IsForSale());

        Find("m5", CardsForAllLevels);
        Find("m9", CardsForAllLevels);
        slot.Refresh();
        Assert.False(IsForSale());
        Assert.Contains("Enough cards!", Texts(card));
        Touch(card);
        Assert.False(Views.IsViewShowing(typeof(ManagerPurchaseInfoWindowPresenter)));

        void Find(string manager, int cards) => _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest(manager, cards, SourceType.FreeLootbox));
        bool IsForSale() => card.AllInChildren<GamePriceButton>().Any();
    }

    [Fact]
    public void TicketsAreSoldWhileTheSeasonHasAUseForThem()
    {
        var shelf = _game.Stage.Root.Find($"{StoreTypes.InGameEventCurrency}")!;
        foreach (var tickets in new[] { 25, 50 })
        {
            Assert.True(shelf.ActiveInHierarchy);
            Touch(Card("clovers1").AllInChildren<GamePriceButton>().Single().Node);
            Views.HideAllByType(ViewType.Window);
            _game.Play(2);
            Assert.Equal(tickets, _game.Has(CurrencyType.Ticket));
        }

        Assert.False(shelf.ActiveInHierarchy);
        _game.Leave(TimeSpan.FromDays(355));
        _game.Play(8);
        Assert.True(shelf.ActiveInHierarchy);
    }

    [Theory]
    [InlineData(1, "baseballCap_Red", "Songs earn 5% more")]
    [InlineData(3, "sunglasses_Gold", "Concerts bring 10% more prestige")]
    public void ClothesSayWhatTheyDoBeforeTheyArePaid(int place, string piece, string use)
    {
        var slot = _game.Get<RandomItemStoreSlotInventory>().GetModelById($"clothesSlot{place}")!;
        while (slot.Rewards.Single().ItemId != piece)
        {
            slot.Refresh();
        }

        Touch(Card($"shopClothes{place}").AllInChildren<GamePriceButton>().Single().Node);
        Assert.Contains(use, Texts(Views.GetActiveView<ClothesPurchaseInfoWindowPresenter>()!.Node));
    }

    [Fact]
    public void ClothesWonWhileTheyLieInTheShopAreNotSold()
    {
        var (card, piece) = (Card("shopClothes1"), _game.Get<RandomItemStoreSlotInventory>().GetModelById("clothesSlot1")!.Rewards.Single().ItemId);
        Assert.NotEmpty(card.AllInChildren<GamePriceButton>());
        _game.Signals.Fire(new RewardSignals.ApplyRewardRequest([new RewardItem(piece, RewardTypes.AvatarItem)], SourceType.LocalShop));
        Assert.Empty(card.AllInChildren<GamePriceButton>());
        Touch(card);
        Assert.False(Views.IsViewShowing(typeof(ClothesPurchaseInfoWindowPresenter)));
    }

    [Fact]
    public void APackSaysThatItsCardIsOfNoUse()
    {
        var slot = _game.Get<RandomGroupStoreSlotInventory>().GetModelById("bundleSlot")!;
        while (slot.GroupId != "crewBundle")
        {
            slot.Refresh();
        }

        var manager = Managers.GetModelById("m2")!;
        manager.SetInitialState(TopLevel - 1, 0, 0, 0, 0);
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m2", manager.MaxExperienceNumber - 1, SourceType.LocalShop));
        Assert.Contains("Barnaby Fuzzx1", string.Concat(Texts(Card("bundle"))));
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m2", 1, SourceType.LocalShop));
        Assert.Contains("Barnaby FuzzEnough cards!", string.Concat(Texts(Card("bundle"))));
    }

    [Fact]
    public void AContractIsForSaleAgainAsSoonAsItIsOver()
    {
        var price = Card("contractHard").AllInChildren<ButtonWithPriceView>().Single().Node;
        _game.Get<PurchaseShopContractRule>().TryDeliver("contractHard");
        Views.HideAllByType(ViewType.Window);
        Assert.False(price.ActiveInHierarchy);
        _game.Leave(TimeSpan.FromDays(60));
        _game.Play(2);
        Touch(price);
        Assert.True(Views.IsViewShowing(typeof(ContractPurchaseInfoWindowPresenter)));
    }

    /// <param name="pack">What is on offer.</param>
    /// <param name="isKilled">Whether the game ends before the player has looked at it.</param>
    [Theory]
    [InlineData("starterBundle", false)]
    [InlineData("crewBundle", false)]
    [InlineData("crewBundle", true)]
    [InlineData("tourBundle", true)]
    public void AllThatAPackPromisesIsShownAndIsWhatThePlayerGets(string pack, bool isKilled)
    {
        var slot = _game.Get<RandomGroupStoreSlotInventory>().GetModelById("bundleSlot")!;
        while (slot.GroupId != pack)
        {
            slot.Refresh();
        }

        _game.Get<SongService>().SetLastSongIncome(new Currency(48_300_000));
        var (promises, card) = (slot.Rewards, string.Concat(Texts(Card("bundle"))));
        var (cash, talent, crew) = (Owned(CurrencyType.Cash), Owned(CurrencyType.Talent), Managers.GetModelById("m2")!.ExperienceNumber);
        Touch(Card("bundle").AllInChildren<GamePriceButton>().Single().Node);

        // Managers go on earning their share of it, which would count as a part of the pack once the chest holds many cards.
        _game.Get<SongService>().SetLastSongIncome(Currency.Zero);
        if (isKilled)
        {
            _game = _game.Restart();
            _game.Play(1);
        }

        var shown = new HashSet<string>();
        while (Views.IsViewShowing(typeof(LootboxWindowPresenter)))
        {
            _game.Play(2);
            shown.UnionWith(_game.Stage.Persistent.AllInChildren<RewardInfoView>().SelectMany(gain => Texts(gain.Node)));
            _game.Stage.Tap(_game.Stage.CanvasSize / 2);
        }

        _game.Play(0.2);

        foreach (var promise in promises.Where(promise => promise.RewardType == RewardTypes.Currency))
        {
            var currency = Enum.Parse<CurrencyType>(promise.ItemId);
            var (gain, least) = (Owned(currency) - (currency == CurrencyType.Cash ? cash : talent), new RewardItem(promise, new Currency(48_300_000)).RewardGain);
            Assert.Contains(least.ToAbbreviation(currency), card);
            Assert.True(gain >= least);
            Assert.Contains($"+{gain.ToAbbreviation(currency)}", shown);
        }

        if (promises.Any(promise => promise.ItemId == "m2"))
        {
            Assert.Contains("Barnaby Fuzzx1", card);
            Assert.Contains("Barnaby Fuzz", shown);
            Assert.Equal(crew + 1, Managers.GetModelById("m2")!.ExperienceNumber);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APackThatIsDeliveredBesideAnotherChestOfItsKindTakesNothingFromEither(bool isOpen)
    {
        var (talent, crew, opened) = (_game.Has(CurrencyType.Talent), Managers.GetModelById("m2")!.ExperienceNumber, _game.Get<StatisticService>().LootBoxes.Value);
        _game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = "commonChest", SourceType = SourceType.GameEvent, OpensLater = !isOpen });
        _game.Play(0.1);
        Assert.True(_game.Get<PurchaseShopSpecialOfferRule>().TryDeliver("crewBundle"));
        for (var taps = 0; taps < 40; taps++)
        {
            _game.Play(1);
            if (Views.IsViewShowing(typeof(LootboxWindowPresenter)))
            {
                _game.Stage.Tap(_game.Stage.CanvasSize / 2);
            }
        }

        Assert.Equal(
            (talent + 60, crew + 1, opened + 2),
            (_game.Has(CurrencyType.Talent), Managers.GetModelById("m2")!.ExperienceNumber, _game.Get<StatisticService>().LootBoxes.Value));
    }

    private static IEnumerable<string> Texts(Node node) => node.AllInChildren<Label>().Select(label => label.Text);

    private Currency Owned(CurrencyType currency) => _game.Get<CurrencyService>().GetCurrency(currency);

    private void Learn(string manager) => Managers.GetModelById(manager)!.SetInitialState(TopLevel, 0, 0, 0, 0);

    private Node Card(string id) => _game.Stage.Root.AllInChildren<BaseShopItemView>().Single(card => card.Id == id).Node;

    private void Touch(Node button)
    {
        button.GetInParents<ScrollView>()?.Reveal(button);
        _game.Play(1.5);
        _game.Stage.Press(button);
        _game.Play(1.5);
    }
}
