using Korvalith.Engine.Drawing;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Store;

public sealed class NoAdsTests : IDisposable
{
    private readonly GameHarness _game = new GameHarness().Start();

    public void Dispose() => _game.Dispose();

    private Currency Hard => _game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard);

    [Fact]
    public void TheFreeChestsTakeTurnsAndChangeAtOnceWithTheStatus()
    {
        var panel = FreeChestView.Build(1000);
        panel.SetInjector(_game.Get<Engine.Composition.IContainer>().Inject);
        _game.Stage.Root.Children.Add(panel);
        var view = panel.Need<FreeChestView>();
        Assert.Equal((true, false, "dailyFreeChest"), Shown(view));

        view.OpenChestButton.Press();
        Empty();
        Assert.Equal((false, true, "freeChest"), Shown(view));

        view.OpenChestAdAction.Button.Press();
        _game.WatchAd();
        Empty();
        Assert.Equal((false, false, "dailyFreeChest"), Shown(view));
        Assert.True(view.FreeTimerHolder.ActiveSelf && view.AdsTimerHolder.ActiveSelf);

        _game.Get<NoAdsService>().GrantNoAdsStatus();
        Assert.Equal((false, true, "freeChest"), Shown(view));
        view.OpenChestAdAction.Button.Press();
        Empty();
        Assert.Equal((false, false, "freeChest"), Shown(view));
        Assert.Equal(Picture("AdChest"), view.ChestIcon.Sprite);

        // The daily one is ready while the better one still waits.
        _game.Get<NoAdsService>().SetAdsBonusCooldown(AdType.AdFreeChestVideo, 24 * 60 * 60);
        _game.Leave(TimeSpan.FromHours(5));
        _game.Play(1.1);
        Assert.Equal((true, false, "freeChest"), Shown(view));
        Assert.Equal(Picture("FreeChest"), view.ChestIcon.Sprite);
        Assert.Empty(_game.Problems);

        Sprite? Picture(string id) => _game.Get<SpriteResourcesService>().GetSprite(PathContainer.RESOURCES_FOLDER_CHESTS_SPRITES + _game.Get<ChestInventory>().GetModelById(id)!.SkinName);

        void Empty() => _game.Get<IViewController>().HideView<LootboxWindowPresenter>();
    }

    [Fact]
    public void AnOfferSeenBeforeNeedsNoAdAnyMore()
    {
        var views = _game.Get<IViewController>();
        Open("firstSteps");
        views.HideView<GameOfferWindowPresenter>();
        _game.Play(1);
        _game.Get<NoAdsService>().GrantNoAdsStatus();
        _game.Play(0.1);
        Assert.Empty(_game.Problems);
        Open("adGift");
        Assert.Contains("Take it!", views.GetActiveView<GameOfferWindowPresenter>()!.Node.AllInChildren<Label>().Select(label => label.Text));

        void Open(string id)
        {
            _game.Get<GameOfferService>().TryStart("test", id, 0, 0);
            views.ShowView<GameOfferWindowPresenter, GameOfferWindowPresenter.Data>(new(id));
            _game.Play(1);
        }
    }

    [Fact]
    public void TheDailyGoldOfPlayersWithoutAdsComesOnceADay()
    {
        var before = Hard;
        Claim();
        Assert.Equal(before, Hard);

        _game.Get<NoAdsService>().GrantNoAdsStatus();
        Claim();
        Claim();
        Assert.Equal(before + 10, Hard);

        _game.Leave(TimeSpan.FromHours(25));
        Claim();
        Assert.Equal(before + 20, Hard);
    }

    [Fact]
    public void TheCardInTheShopHandsOutTheDailyGoldWhileTheGameRunsOn()
    {
        var card = _game.Get<GeneralPool>().Spawn<NoAdsOfferItemView>(_game.Stage.Root, StoreTypes.NoAdsOffer);
        card.Initialize(StoreTypes.NoAdsOffer, _game.Get<StoreItemSettingsRegistry>().GetById("noAds")!);
        var button = card.Node.AllInChildren<ApplyCurrencyNoAdsBonusButtonCommand>(inactive: true).Single();
        Assert.False(button.Node.ActiveSelf);
        _game.Get<NoAdsService>().GrantNoAdsStatus();
        for (var day = 0; day < 3; day++)
        {
            var before = Hard;
            Assert.True(button.Node.ActiveSelf);
            button.Button.Press();
            _game.Play(2);
            Assert.Equal((before + 10, false), (Hard, button.Node.ActiveSelf));
            _game.Leave(TimeSpan.FromHours(24));
            _game.Play(2);
        }
    }

    private void Claim()
    {
        _game.Signals.Fire<NoAdsSignals.ApplyCurrencyNoAdsBonusRequest>();
        _game.Play(0.2);
    }

    private static (bool IsDaily, bool IsForAd, string Title) Shown(FreeChestView view) =>
        (view.OpenChestButton.Node.ActiveSelf, view.OpenChestAdAction.Node.ActiveSelf, view.TitleText.Id);
}
