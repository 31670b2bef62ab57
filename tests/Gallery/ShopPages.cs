/*
 * Shows the shop, its windows and the game's offers in chosen states. ShopPage.Show prepares a
 * player and opens the shop screen, and the other shop pages go on from the container it returns:
 * they change slot or manager models, fire a purchase request, or open a window with ready data.
 * Steps that need the screen in place are put off with Tweens.Delayed, so they run after Build has
 * returned. The pages built on GameOfferPage start from StudioPage.Show instead and load their own
 * player data.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Store.Slots;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices.Store;

namespace Korvalith.Gallery;

/// <summary>The shop as a player with some gold finds it.</summary>
internal sealed class ShopPage : IGalleryPage
{
    public string Name => "shop";

    public void Build(Stage stage) => Show(stage);

    /// <summary>
    /// The order matters: the player data is loaded first, then income and gold are written onto
    /// the loaded state, and only then do the start signal and the choice of the screen follow.
    /// Callers get the container with the shop already selected, so whatever they change afterwards
    /// may need a refresh to be seen.
    /// </summary>
    internal static IContainer Show(Stage stage)
    {
        var game = KitStage.ShowLevel(stage);
        var signals = game.Resolve<SignalBus>();
        signals.Fire(new ProgressSignals.LoadPlayerData(new PlayerData
        {
            PurchasedStudios = ["st1"],
            ObjectsPurchasedOnce = ["hard2"],
            FactionChests = [new ChestData { Id = "FreeChest" }, new ChestData { Id = "AdChest" }],
        }));
        game.Resolve<SongService>().SetLastSongIncome(new Currency(48_300_000));
        game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(120));
        signals.Fire<GameSignals.StartGameSignal>();
        signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Shop));
        return game;
    }
}

internal sealed class ShopGoldPage : IGalleryPage
{
    public string Name => "shop-gold";

    public void Build(Stage stage)
    {
        var signals = ShopPage.Show(stage).Resolve<SignalBus>();
        // The shop was selected only a moment ago, so the request to scroll waits for a delay of 1
        // instead of being fired within Build.
        Engine.Motion.Tweens.Delayed(1, () => signals.Fire(new SignalsToView.ScrollShopTargetRequest { CurrencyType = CurrencyType.Hard }));
    }
}

/// <summary>The pack that brings a manager of its own.</summary>
internal sealed class CrewPackPage : IGalleryPage
{
    public string Name => "shop-crew-pack";

    /// <summary>
    /// The refresh runs on the player as ShopPage.Show left him, with no manager changed. That is
    /// the difference from the next page. The id has to exist, since the null-forgiving mark checks
    /// nothing at run time.
    /// </summary>
    public void Build(Stage stage) => ShopPage.Show(stage).Resolve<RandomGroupStoreSlotInventory>().GetModelById("bundleSlot")!.Refresh();
}

/// <summary>The same pack for somebody who holds all cards that this manager's levels cost.</summary>
internal sealed class CrewPackWithoutUsePage : IGalleryPage
{
    public string Name => "shop-crew-pack-enough";

    public void Build(Stage stage)
    {
        var game = ShopPage.Show(stage);
        // Has to come before the refresh, which then works with the changed manager. The first
        // argument is the upgrade number, as LearnAll shows by passing MaxUpgradeNumber in its
        // place.
        game.Resolve<ManagerInventory>().ResolveModelById("m2")!.SetInitialState(9, 929, 0, 0, 0);
        game.Resolve<RandomGroupStoreSlotInventory>().GetModelById("bundleSlot")!.Refresh();
    }
}

/// <summary>Cards and clothes, some of them sold.</summary>
internal sealed class ShopSoldPage : IGalleryPage
{
    public string Name => "shop-sold";

    public void Build(Stage stage)
    {
        var slots = ShopPage.Show(stage).Resolve<RandomItemStoreSlotInventory>();
        // Purchase is called on the slot models themselves, without the PurchaseItemRequest signal
        // that the checkout page fires, so no window comes between.
        slots.GetModelById("managerSlot2")!.Purchase();
        slots.GetModelById("clothesSlot1")!.Purchase();
        // The search for the scroll view is inside the callback, so it sees the tree as it is
        // after the delay. Single throws unless there is exactly one ScrollView below "Shop".
        Engine.Motion.Tweens.Delayed(1, () => stage.Root.Find("Shop")!.AllInChildren<ScrollView>().Single().VerticalPosition = 0.55f);
    }
}

/// <summary>Cards for somebody whose managers have nothing left to learn, or all cards for it.</summary>
internal sealed class ShopLearnedPage : IGalleryPage
{
    public string Name => "shop-learned";

    public void Build(Stage stage)
    {
        var game = ShopPage.Show(stage);
        // Goes first because it sets all configured managers to their highest upgrade. Run after
        // the next lines, it would overwrite the one manager that is put back to upgrade 9.
        LearnAll(game);
        // The manager is read from the slot instead of being named here, so the page follows what
        // the slot offers. Single demands that the slot holds exactly one reward.
        var common = game.Resolve<RandomItemStoreSlotInventory>().GetModelById("managerSlot1")!.Rewards.Single().ItemId;
        game.Resolve<ManagerInventory>().GetModelById(common)!.SetInitialState(9, 929, 0, 0, 0);
        // The shop is already open when the managers change, so it is told to update its items.
        game.Resolve<SignalBus>().Fire<SignalsToView.UpdateShopItemsView>();
        Engine.Motion.Tweens.Delayed(1, () => stage.Root.Find("Shop")!.AllInChildren<ScrollView>().Single().VerticalPosition = 0.62f);
    }

    /// <summary>
    /// Walks the settings, not the models that happen to exist, and resolves a model for each id.
    /// The upgrade number comes from the manager's own maximum, so managers with different limits
    /// all end at their top.
    /// </summary>
    internal static void LearnAll(IContainer game)
    {
        var managers = game.Resolve<ManagerInventory>();
        foreach (var manager in managers.GetCopyOfSettings().Select(settings => managers.ResolveModelById(settings.Id)!))
        {
            manager.SetInitialState(manager.MaxUpgradeNumber, 0, 0, 0, 0);
        }
    }
}

internal sealed class CashPackPage : IGalleryPage
{
    public string Name => "shop-cash-info";

    public void Build(Stage stage)
    {
        var game = ShopPage.Show(stage);
        // The window takes the settings object of the pack, not its id, and is opened directly,
        // with no purchase request.
        game.Resolve<IViewController>().ShowView<CashPurchaseInfoWindowPresenter, CashPurchaseInfoWindowPresenter.Data>(
            new(game.Resolve<StoreItemSettingsRegistry>().GetById("cash2")!));
    }
}

internal sealed class ClothesInfoPage : IGalleryPage
{
    public string Name => "shop-clothes-info";

    /// <summary>
    /// Names no window: the page sends the request to buy this item and leaves the answer to
    /// whoever listens.
    /// </summary>
    public void Build(Stage stage) => ShopPage.Show(stage).Resolve<SignalBus>().Fire(
        new GameSignals.PurchaseItemRequest { Param = StoreTypes.Clothes, Param1 = "shopClothes2" });
}

internal sealed class AfterPurchasePage : IGalleryPage
{
    public string Name => "shop-after-purchase";

    /// <summary>
    /// The amount is only what the window is told. This page buys nothing and leaves the wallet
    /// alone, which ShopPage.Show set to 120.
    /// </summary>
    public void Build(Stage stage) => ShopPage.Show(stage).Resolve<IViewController>()
        .ShowView<AfterPurchaseWindowPresenter, AfterPurchaseWindowPresenter.Data>(new(CurrencyType.Hard, new Currency(960), SourceType.LocalShop));
}

internal sealed class AfterTicketsPage : IGalleryPage
{
    public string Name => "shop-after-tickets";

    public void Build(Stage stage) => ShopPage.Show(stage).Resolve<IViewController>()
        .ShowView<AfterTicketsPurchaseWindowPresenter, AfterTicketsPurchaseWindowPresenter.Data>(new(CurrencyType.Ticket, new Currency(25), SourceType.LocalShop, "clovers1"));
}

/// <summary>Where a desktop asks before it sells for real money.</summary>
internal sealed class CheckoutPage : IGalleryPage
{
    public string Name => "shop-checkout";

    public void Build(Stage stage)
    {
        var signals = ShopPage.Show(stage).Resolve<SignalBus>();
        Engine.Motion.Tweens.Delayed(0.5f, () => signals.Fire(new GameSignals.PurchaseItemRequest { Param = StoreTypes.HardCoins, Param1 = "hard4" }));
    }
}

internal sealed class DeclinedPaymentPage : IGalleryPage
{
    public string Name => "shop-declined";

    public void Build(Stage stage)
    {
        var game = ShopPage.Show(stage);
        // The fault has to be stored before the payment is tried. After that the steps depend on
        // their delays: the request goes out at 0.5, and at 1 the first button in "CheckoutSlip"
        // is pressed, which must be on the stage by then.
        game.Resolve<IPreferences>().SetString(LocalStore.FaultKey, nameof(StoreFault.Declined));
        var signals = game.Resolve<SignalBus>();
        Engine.Motion.Tweens.Delayed(0.5f, () => signals.Fire(new GameSignals.PurchaseItemRequest { Param = StoreTypes.HardCoins, Param1 = "hard4" }));
        Engine.Motion.Tweens.Delayed(1, () => stage.Root.Find("CheckoutSlip")!.AllInChildren<Button>().First().Press());
    }
}

/// <summary>A player who is short of gold, and the pack that is offered to him.</summary>
internal sealed class PackOfferPage : IGalleryPage
{
    public string Name => "get-more-pack";

    public void Build(Stage stage)
    {
        var views = ShopPage.Show(stage).Resolve<IViewController>();
        // Opens the popup with the same data as GetMorePage, but over the shop and without the
        // extra concerts.
        Engine.Motion.Tweens.Delayed(0.5f, () => views.ShowView<GetMorePopupPresenter, GetMorePopupPresenter.Data>(new("Hard", CurrencyType.Hard)));
    }
}

internal sealed class CloverOfferPage : IGalleryPage
{
    public string Name => "get-more-clovers";

    public void Build(Stage stage)
    {
        var views = ShopPage.Show(stage).Resolve<IViewController>();
        Engine.Motion.Tweens.Delayed(0.5f, () => views.ShowView<GetMoreCloverPopupPresenter, GetMoreCloverPopupPresenter.Data>(new("Treasure")));
    }
}

/// <summary>The offer of a chest, of a single piece and of a single manager, and the one for an ad.</summary>
internal abstract class GameOfferPage(string name, string offerId, bool hasNoAds = false) : IGalleryPage
{
    public string Name => name;

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        // Loaded before the ads handler is initialised, so that Init already finds the no-ads
        // status. The offer is started next, and its window follows after a delay with the same
        // offer id.
        game.Resolve<SignalBus>().Fire(new ProgressSignals.LoadPlayerData(new PlayerData { PurchasedStudios = ["st1"], HasNoAdsStatus = hasNoAds }));
        game.Resolve<IAdsHandler>().Init();
        game.Resolve<GameOfferService>().TryStart("gallery", offerId, 0, 0);
        Engine.Motion.Tweens.Delayed(
            0.5f, () => game.Resolve<IViewController>().ShowView<GameOfferWindowPresenter, GameOfferWindowPresenter.Data>(new(offerId)));
    }
}

internal sealed class ChestOfferPage() : GameOfferPage("offer-chest", "firstSteps");

internal sealed class PieceOfferPage() : GameOfferPage("offer-piece", "goldCrown");

internal sealed class ManagerOfferPage() : GameOfferPage("offer-manager", "starDeal");

internal sealed class AdOfferPage() : GameOfferPage("offer-ad", "adGift");

/// <summary>
/// Takes the same offer as AdOfferPage. Only the no-ads status differs, so the two pages can be
/// compared side by side.
/// </summary>
internal sealed class AdOfferWithoutAdsPage() : GameOfferPage("offer-no-ads", "adGift", hasNoAds: true);
