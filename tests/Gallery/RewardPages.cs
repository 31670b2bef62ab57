/*
 * Opens the screens and windows for rewards, gifts and contracts, each with a player state that
 * gives them something to show. The pages start from LivelyLabel, directly or through
 * LivelyRewards, which adds daily reward and achievement progress; the contract shelf alone builds
 * on a bare stage. State goes into the services and models first, and the window or card is opened
 * last.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Progression.NewPlayerGift;
using Korvalith.Game.Progression.WelcomeBack;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Contracts;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>A player in the second week, with some achievements behind him.</summary>
internal static class LivelyRewards
{
    /// <summary>
    /// Starts the label, loads the player data, raises the statistics and then selects the screen.
    /// Returns the container so that a page can open a window on top.
    /// </summary>
    public static IContainer Show(Stage stage, ScreenType screen)
    {
        var game = LivelyLabel.Show(stage, screen);
        // Day 9 lies past the first seven days. The collected ids mark achievement rewards that
        // have already been taken.
        game.Resolve<SignalBus>().Fire(new ProgressSignals.LoadPlayerData(new PlayerData
        {
            DailyRewardDay = 9,
            CollectedAchievementRewards = ["luck1", "luck2", "luck3", "luck4", "luck5", "taps1", "taps2", "songs1"],
        }));
        // Adds to the count instead of replacing it, so whatever LivelyLabel has set up stays
        // included.
        game.Resolve<StatisticService>().TapsOnStudio.Value += 2150;
        game.Resolve<StatisticService>().TapsOnConcert.Value += 320;
        // The screen was already passed to LivelyLabel; it is selected again now that the progress
        // has changed.
        game.Resolve<SignalBus>().Fire(new SignalsToView.SelectScreenRequest(screen));
        return game;
    }
}

internal sealed class RewardsPage : IGalleryPage
{
    public string Name => "rewards";

    public void Build(Stage stage) => LivelyRewards.Show(stage, ScreenType.Rewards);
}

internal sealed class DailyRewardPage : IGalleryPage
{
    public string Name => "daily-reward";

    public void Build(Stage stage) => LivelyRewards.Show(stage, ScreenType.Studio).Resolve<IViewController>().ShowView<DailyRewardWindowPresenter>();
}

internal sealed class WelcomeBackPage : IGalleryPage
{
    public string Name => "welcome-back";

    public void Build(Stage stage)
    {
        var game = LivelyLabel.Show(stage, ScreenType.Studio);
        // Hands the state straight to this one service instead of firing the load signal, so the
        // other services keep theirs. The sequence counts as started, with one gift already
        // awarded.
        game.Resolve<WelcomeBackService>().LoadFromPlayerState(new PlayerData { GiftSequenceStarted = true, GiftsAwarded = 1 });
        game.Resolve<IViewController>().ShowView<WelcomeBackGiftWindowPresenter>();
    }
}

internal sealed class NewPlayerGiftPage : IGalleryPage
{
    public string Name => "new-player-gift";

    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.Studio).Resolve<IViewController>()
        .ShowView<PlayerGiftOfferWindowPresenter, PlayerGiftOfferWindowPresenter.Data>(new("NewPlayerGift"));
}

internal sealed class MapGiftPage : IGalleryPage
{
    public string Name => "map-gift";

    public void Build(Stage stage)
    {
        var game = LivelyLabel.Show(stage, ScreenType.City);
        // The ads handler is initialized before the gift window opens on top of the city.
        game.Resolve<IAdsHandler>().Init();
        game.Resolve<IViewController>().ShowView<MapGiftViewPopup, MapGiftViewPopup.Data>(new("cityTalent"));
    }
}

/// <summary>Signed five days ago, claimed on three of them.</summary>
internal sealed class ContractPage : IGalleryPage
{
    public string Name => "contract";

    public void Build(Stage stage)
    {
        var game = LivelyLabel.Show(stage, ScreenType.Studio);
        var now = game.Resolve<TimeService>().RealNowTotalSeconds;
        // The start lies 5 * 86,400 + 7,000 = 439,000 seconds back, which is five days and almost
        // two hours. Of the four flags the third is false, so one day was missed. An unknown
        // contract id would fail here.
        game.Resolve<ContractInventory>().ResolveModelById("hardContract")!.SetInitialState(now - (5 * 86_400) - 7000, 4, [true, true, false, true]);
        // The second contract starts at this very moment, so an old and a fresh one run side by
        // side.
        game.Resolve<ContractInventory>().ResolveModelById("talentContract")!.Initialize(now);
        // Fired only after both contracts have their state, so that whatever reacts to it finds
        // them complete.
        game.Resolve<SignalBus>().Fire<GameSignals.GameOnSignal>();
        ContractOfferPage.Open(game, "hardContract");
    }
}

internal sealed class ContractOfferPage : IGalleryPage
{
    public string Name => "contract-offer";

    /// <summary>
    /// Shared with ContractPage, which calls it for a signed contract, while this page shows one
    /// that it hasn't signed. First throws if no store item has the given id.
    /// </summary>
    public static void Open(IContainer game, string contractId) => game.Resolve<IViewController>()
        .ShowView<ContractPurchaseInfoWindowPresenter, ContractPurchaseInfoWindowPresenter.Data>(
            new(game.Resolve<StoreItemSettingsRegistry>().GetItems().First(item => item.ItemId == contractId)));

    public void Build(Stage stage) => Open(LivelyLabel.Show(stage, ScreenType.Shop), "talentContract");
}

internal sealed class ContractShelfPage : IGalleryPage
{
    public string Name => "contract-shelf";

    public void Build(Stage stage)
    {
        // Kept in an array because the same two nodes are shown now and filled with cards below. A
        // lazy query would create new nodes on the second pass, and the cards would land on
        // shelves that aren't on the stage.
        Node[] shelves = [.. new[] { 240f, -240f }.Select(up => new Node("Shelf").Sized(1077, 400).Center(0, up))];
        var game = KitStage.Show(stage, shelves);
        // Only this contract is started, so the shelves can show a running contract beside one
        // that isn't.
        game.Resolve<ContractInventory>().ResolveModelById("talentContract")!.Initialize(game.Resolve<TimeService>().RealNowTotalSeconds);
        var contracts = game.Resolve<StoreItemSettingsRegistry>().GetItems().Where(item => item.StoreType == StoreTypes.Contract);
        // Zip stops at the shorter side: with two shelves, at most the first two contracts get a
        // card, and a shelf without a contract stays empty.
        foreach (var (shelf, item) in shelves.Zip(contracts))
        {
            var card = game.Resolve<GeneralPool>().Spawn<ContractShopItemView>(shelf, StoreTypes.Contract);
            // A card from the pool is stretched to its shelf before it gets its content.
            card.Node.Fill();
            card.Initialize(StoreTypes.Contract, item);
        }
    }
}
