/*
 * Prepares a game with fixed sums, managers, studios and buildings, and shows its screens and
 * windows. The pages call LivelyLabel.Show, directly or through a base class, with the screen that
 * is to lie underneath, and take services from the container it returns. Some change the state
 * further before they open a window, so that the window starts from the changed values. Ids such
 * as m1 and b1 must be known to the game's inventories, because the lookups count on finding a
 * model.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Formulas;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Prestige.City;
using Korvalith.Game.Production.Prestige.NewLabel;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices.Ads;

namespace Korvalith.Gallery;

/// <summary>A label with some managers, from the first card to the last level.</summary>
internal static class LivelyLabel
{
    /// <summary>
    /// Fills the services first and selects the screen last, so the screen opens on finished data.
    /// Callers get the container and may overwrite what was set here.
    /// </summary>
    public static IContainer Show(Stage stage, ScreenType screen)
    {
        var game = KitStage.ShowLevel(stage);
        game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Talent, new Currency(1250));
        game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Prestige, new Currency(164));
        var managers = game.Resolve<ManagerInventory>();
        // These three managers get a state of their own; pages that want one without it use
        // another id, such as m4.
        managers.ResolveModelById("m1")!.SetInitialState(4, 15, 0, 0, 0);
        managers.ResolveModelById("m2")!.SetInitialState(2, 1, 0, 0, 0);
        managers.ResolveModelById("m3")!.SetInitialState(10, 3, 0, 0, 0);
        var signals = game.Resolve<SignalBus>();
        game.Resolve<StudioService>().SetPurchasedStudios(["st1", "st2"]);
        // Sent by hand once the studios are set, so that listeners which read them find both.
        signals.Fire<StudioSignals.StudioUpdated>();
        var prestige = game.Resolve<PrestigeService>();
        prestige.KeepPrestigePoints(SourceType.Concert, new Currency(87));
        prestige.PurchasePrestigeBuilding("b1");
        // A building has to be bought before it is raised, so b1 stands one upgrade above its
        // purchase while b2 stays as bought, apart from its generator's state.
        prestige.GetModelById("b1")!.IncreaseUpgrade();
        prestige.PurchasePrestigeBuilding("b2");
        game.Resolve<PrestigeCurrencyGeneratorInventory>().GetModelById("b2")!.SetInitialState(6, 0, 64);
        signals.Fire(new PrestigeSignals.ItemPurchased());
        // A new PlayerData stands for a player with nothing saved, so the map gifts start from
        // their defaults.
        game.Resolve<MapGiftService>().LoadFromPlayerState(new PlayerData());
        signals.Fire(new SignalsToView.SelectScreenRequest(screen));
        return game;
    }
}

internal sealed class ManagersScreenPage : IGalleryPage
{
    public string Name => "managers-screen";

    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.Managers);
}

internal sealed class ManagerUpgradePage : IGalleryPage
{
    public string Name => "manager-upgrade";

    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.Managers).Resolve<IViewController>()
        .ShowView<ManagerUpgradeWindowPresenter, ManagerUpgradeWindowPresenter.Data>(new("m1"));
}

internal sealed class DearManagerUpgradePage : IGalleryPage
{
    public string Name => "manager-upgrade-dear";

    public void Build(Stage stage)
    {
        var game = LivelyLabel.Show(stage, ScreenType.Managers);
        // Overwrites the 1250 from LivelyLabel, leaving a single Talent against the manager's next
        // upgrade.
        game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Talent, new Currency(1));
        // Differs from the common state of m1 in the second number alone, 100 instead of 15. It
        // must be set before the window opens.
        game.Resolve<ManagerInventory>().GetModelById("m1")!.SetInitialState(4, 100, 0, 0, 0);
        game.Resolve<IViewController>().ShowView<ManagerUpgradeWindowPresenter, ManagerUpgradeWindowPresenter.Data>(new("m1"));
    }
}

/// <summary>
/// Shows the purchase window for one manager with a fixed price of 120 in hard currency. The
/// callback does nothing, so the page has no purchase to follow up.
/// </summary>
internal abstract class ManagerCardsPage(string name, string managerId) : IGalleryPage
{
    public string Name => name;

    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.Managers).Resolve<IViewController>()
        .ShowView<ManagerPurchaseInfoWindowPresenter, ManagerPurchaseInfoWindowPresenter.Data>(
            new(managerId, 5, () => { }, new PricePair(CurrencyType.Hard, new Currency(120))));
}

/// <summary>
/// LivelyLabel sets no state for m4, which makes it the counterpart of the learned m3 below.
/// </summary>
internal sealed class ManagerInfoPage() : ManagerCardsPage("manager-info", "m4");

internal sealed class LearnedManagerInfoPage() : ManagerCardsPage("manager-info-learned", "m3");

internal sealed class ChestInfoPage : IGalleryPage
{
    public string Name => "chest-info";

    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.Studio).Resolve<IViewController>()
        .ShowView<ChestInfoWindowPresenter, ChestInfoWindowPresenter.Data>(new("epicChest", "epicChestName"));
}

internal sealed class ManagerUnlockedPage : IGalleryPage
{
    public string Name => "manager-unlocked";

    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.Managers).Resolve<IViewController>()
        .ShowView<ManagerUnlockedWindowPresenter, ManagerUnlockedWindowPresenter.Data>(new(["m4", "m8"]));
}

internal sealed class CityPage : IGalleryPage
{
    public string Name => "city";

    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.City);
}

internal sealed class BuildingPage : IGalleryPage
{
    public string Name => "building";

    /// <summary>
    /// Asks for the effect on b1 as LivelyLabel left it; the grown building below is shown without
    /// the effect.
    /// </summary>
    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.City).Resolve<IViewController>()
        .ShowView<PrestigeInfoWindowPresenter, PrestigeInfoWindowPresenter.Data>(new("b1", ShowFX: true));
}

/// <summary>It has begun to help the player's hands too.</summary>
internal sealed class GrownBuildingPage : IGalleryPage
{
    public string Name => "building-grown";

    public void Build(Stage stage)
    {
        // The new state of 36 replaces the one upgrade from LivelyLabel, and has to be in place
        // before the window is opened on b1.
        var game = LivelyLabel.Show(stage, ScreenType.City);
        ((PrestigeItemModel)game.Resolve<PrestigeService>().GetModelById("b1")!).SetInitialState(36);
        game.Resolve<IViewController>().ShowView<PrestigeInfoWindowPresenter, PrestigeInfoWindowPresenter.Data>(new("b1", ShowFX: false));
    }
}

internal sealed class NewLabelPage : IGalleryPage
{
    public string Name => "new-label";

    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.City).Resolve<IViewController>().ShowView<PrestigeConfirmWindowPresenter>();
}

/// <summary>Every building stands, and the cheapest further level is out of reach.</summary>
internal sealed class NewLabelEarlyPage : IGalleryPage
{
    public string Name => "new-label-early";

    public void Build(Stage stage)
    {
        var game = LivelyLabel.Show(stage, ScreenType.City);
        var prestige = game.Resolve<PrestigeService>();
        // Goes through the ids in the order of the settings, buying what is missing and then
        // raising each building as far as the price limit allows.
        foreach (var id in game.Resolve<PrestigeSettings>().PrestigeItemsSequence)
        {
            // LivelyLabel has bought b1 and b2 already, so they must not be bought a second time.
            if (!prestige.IsPrestigeBuildingPurchased(id))
            {
                prestige.PurchasePrestigeBuilding(id);
            }

            // The price is read anew on each turn, and the loop ends when no model or no further
            // upgrade exists or the price reaches the limit: 29,999 still buys a level, 30,000
            // doesn't. It relies on IncreaseUpgrade to bring one of these ends nearer.
            while (prestige.GetModelById(id) is { IsUpgradeExist: true, UpgradePrice.Amount: var price } building && price < new Currency(30_000))
            {
                building.IncreaseUpgrade();
            }

            // Tells listeners about this building once its level is final, rather than after each
            // step.
            game.Resolve<SignalBus>().Fire(new PrestigeSignals.LevelUpdated { Param = id });
        }

        // One signal for the purchases as a whole, sent before the window opens so that listeners
        // have caught up by then.
        game.Resolve<SignalBus>().Fire(new PrestigeSignals.ItemPurchased());
        game.Resolve<IViewController>().ShowView<PrestigeConfirmWindowPresenter>();
    }
}

internal sealed class NewLabelDonePage : IGalleryPage
{
    public string Name => "new-label-done";

    /// <summary>
    /// The 87 repeats the points that LivelyLabel keeps for the concert. The window gets it as a
    /// number of its own, so a change there has to be made here too.
    /// </summary>
    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.City).Resolve<IViewController>()
        .ShowView<PrestigeDoneWindowPresenter, PrestigeDoneWindowPresenter.Data>(new(new Currency(87)));
}

internal sealed class ChestOpeningPage : IGalleryPage
{
    public string Name => "chest-opening";

    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.Studio).Resolve<IViewController>()
        .ShowView<LootboxWindowPresenter, LootboxWindowPresenter.Data>(new("epicChest", Rewards(), SourceType.Concert));

    /// <summary>
    /// Mixes currencies with managers: m1 already has a state from LivelyLabel and m4 has none, so
    /// both cases come out of one chest.
    /// </summary>
    private static RewardItem[] Rewards() =>
    [
        new("Cash", RewardTypes.Currency, new Currency(125_000_000)),
        new("m1", RewardTypes.Manager, new Currency(4)),
        new("m4", RewardTypes.Manager, new Currency(1)),
        new("Talent", RewardTypes.Currency, new Currency(35)),
    ];
}

/// <summary>
/// Shows the income earned during an absence, with or without the status that removes ads. A
/// derived page can override Build and go on from the container that Show returns.
/// </summary>
internal abstract class OfflineIncomePage(string name, bool hasNoAds) : IGalleryPage
{
    public string Name => name;

    public virtual void Build(Stage stage) => Show(stage);

    protected IContainer Show(Stage stage)
    {
        var game = LivelyLabel.Show(stage, ScreenType.Studio);
        var offline = game.Resolve<OfflineService>();
        // The absence and its income are reported before the window is shown, as the window is
        // given no data of its own.
        offline.Report(new Absence(27_300, IsAtStart: false));
        offline.SetLastOfflineIncome(new Currency(84_250_000));
        game.Resolve<IAdsHandler>().Init();
        // The status has to be granted before the window opens, so that it is shown to a player
        // who already has it.
        if (hasNoAds)
        {
            game.Resolve<NoAdsService>().GrantNoAdsStatus();
        }

        game.Resolve<IViewController>().ShowView<OfflineRoyaltiesPresenter>();
        return game;
    }
}

internal sealed class OfflineIncomeWithAdsPage() : OfflineIncomePage("offline-income", hasNoAds: false);

/// <summary>The answer to a press when no sponsor comes.</summary>
internal sealed class OfflineIncomeWithoutSponsorPage() : OfflineIncomePage("offline-no-sponsor", hasNoAds: false)
{
    public override void Build(Stage stage)
    {
        var game = Show(stage);
        // The fault is stored before the game is switched on and before the press, so that the
        // request for an ad meets it.
        game.Resolve<IPreferences>().SetString(SponsorBreaks.FaultKey, nameof(SponsorFault.NotShown));
        game.Resolve<SignalBus>().Fire<GameSignals.GameOnSignal>();
        // The presenter is looked up now and just the press waits a second. The window must
        // therefore be in the scene already, and exactly once, or Single throws.
        Tweens.Delayed(1, stage.Root.AllInChildren<OfflineRoyaltiesPresenter>().Single().AdSignalButton.Button.Press);
    }
}

internal sealed class OfflineIncomeWithoutAdsPage() : OfflineIncomePage("offline-no-ads", hasNoAds: true);

internal sealed class DoubledIncomePage : IGalleryPage
{
    public string Name => "offline-doubled";

    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.Studio).Resolve<IViewController>()
        .ShowView<DoubleProfitPresenter, DoubleProfitPresenter.Data>(new(new Currency(84_250_000)));
}

internal sealed class FreshLabelPage : IGalleryPage
{
    public string Name => "fresh-label";

    public void Build(Stage stage)
    {
        var game = LivelyLabel.Show(stage, ScreenType.Studio);
        // Gives the label an instrument and opens the studio before the reset is requested, so the
        // reset has something to clear away.
        game.Resolve<InstrumentInventory>().CreateModelById("ins2st1");
        StudioPage.Open(game);
        game.Resolve<SignalBus>().Fire<PrestigeSignals.PrestigeResetRequest>();
    }
}

internal sealed class BuildingForSalePage : IGalleryPage
{
    public string Name => "building-for-sale";

    /// <summary>
    /// LivelyLabel buys b1 and b2 but not b3, so this window opens on a building that is still to
    /// be had.
    /// </summary>
    public void Build(Stage stage) => LivelyLabel.Show(stage, ScreenType.City).Resolve<IViewController>()
        .ShowView<PrestigeInfoWindowPresenter, PrestigeInfoWindowPresenter.Data>(new("b3", ShowFX: false));
}
