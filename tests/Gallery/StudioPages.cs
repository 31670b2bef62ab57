/*
 * Shows the Studio screen from a new game to a crowded one. StudioPage.Show fills the state of a
 * thriving label, calls Open and returns the container, from which the after-loss and busy pages
 * go on, as do pages elsewhere in the gallery. Open holds only the avatar and the signals that
 * start the game, so a page with its own state, such as NewStudioPage, can call it alone. The
 * state has to be ready before Open is called.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Store.Contracts;
using Korvalith.Game.Store.Offers;

namespace Korvalith.Gallery;

/// <summary>The Studio screen in the first minute of a new game.</summary>
internal sealed class NewStudioPage : IGalleryPage
{
    public string Name => "studio-new";

    public void Build(Stage stage)
    {
        var game = KitStage.ShowLevel(stage);
        game.Resolve<StudioService>().PurchaseStudio("st1");
        game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, new Currency(25_000));
        StudioPage.Open(game);
    }
}

/// <summary>The Studio screen of a label that does well.</summary>
internal sealed class StudioPage : IGalleryPage
{
    /// <summary>
    /// One level per instrument, by position: 112 goes to "ins1st1" and 4 to "ins5st1". A further
    /// entry would need an instrument "ins6st1".
    /// </summary>
    private static readonly int[] Levels = [112, 64, 37, 18, 4];

    public string Name => "studio";

    public void Build(Stage stage) => Show(stage);

    internal static IContainer Show(Stage stage)
    {
        var game = KitStage.ShowLevel(stage);
        game.Resolve<StudioService>().PurchaseStudio("st1");
        var wallet = game.Resolve<CurrencyService>();
        wallet.SetWalletCurrency(CurrencyType.Cash, new Currency(734_500_000L));
        wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(85));
        wallet.SetWalletCurrency(CurrencyType.Prestige, new Currency(41));
        wallet.SetWalletCurrency(CurrencyType.Talent, new Currency(12));
        // These 26 points are kept by the prestige service, apart from the 41 that the wallet was
        // given above.
        game.Resolve<PrestigeService>().KeepPrestigePoints(SourceType.Concert, new Currency(26));
        for (var i = 0; i < Levels.Length; i++)
        {
            game.Resolve<InstrumentInventory>().CreateModelById($"ins{i + 1}st1")!.SetInitialState(Levels[i]);
        }

        game.Resolve<ConcertService>().AddCompletedConcerts(3);
        for (var slot = 0; slot < 4; slot++)
        {
            // The model is created before its id is put into a slot. Slots count from 0 and
            // managers from 1, so slot 3 gets "m4".
            game.Resolve<ManagerInventory>().CreateModelById($"m{slot + 1}");
            game.Resolve<ManagerSlotService>().SetManagerToSlot("st1", slot, $"m{slot + 1}");
        }

        Open(game);
        return game;
    }

    /// <summary>
    /// Sets the avatar first, then fires the three signals in the order start, screen, game on. It
    /// neither buys a studio nor sets money, so that is up to the caller.
    /// </summary>
    internal static void Open(IContainer game)
    {
        var avatar = game.Resolve<AvatarService>();
        avatar.SetAvatarType(AvatarType.MaleBlack);
        avatar.SetAvatarItems([]);
        var signals = game.Resolve<SignalBus>();
        signals.Fire<GameSignals.StartGameSignal>();
        signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        signals.Fire<GameSignals.GameOnSignal>();
    }
}

/// <summary>After a lost concert, with boosts that still run.</summary>
internal sealed class StudioAfterLossPage : IGalleryPage
{
    public string Name => "studio-play-again";

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        game.Resolve<ConcertService>().IncrementFailsCount();
        // Both concert values are changed after the studio has opened, since StudioPage.Show
        // returns only then.
        game.Resolve<ConcertService>().SetRemainTimeToConcert(0);
        BusyStudioPage.Boost(game);
    }
}

/// <summary>The busiest studio there is: a full crew at Christmas, a contest, contracts, offers and every boost at once.</summary>
internal sealed class BusyStudioPage : IGalleryPage
{
    public string Name => "studio-busy";

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        // Goes before the choice of the second studio further down, because it is here that "st2"
        // and "st3" are added to the purchased ones.
        HireEverybody(game);
        Boost(game);
        var signals = game.Resolve<SignalBus>();
        // Adds to the 3 concerts from StudioPage.Show, which makes 15.
        game.Resolve<ConcertService>().AddCompletedConcerts(12);
        game.Resolve<GameOfferService>().TryStart("gallery", "tourTruck", 0, 0);
        game.Resolve<GameOfferService>().TryStart("gallery", "adGift", 0, 0);
        game.Resolve<PhoneMarketingEventService>().StartNextEventCheat();
        // The event is taken from the settings by its id, whatever the date on the clock. First
        // throws if no row has that id.
        game.Resolve<XMasService>().CreateEvent(game.Resolve<XMasService>().GetGameEventSettings().First(row => row.Id == "xm2025"));
        var contracts = game.Resolve<ContractInventory>();
        foreach (var contract in new[] { "hardContract", "talentContract" })
        {
            // Contracts are started with the real time, while Boost reckons with the game time.
            // The two clocks should not be mixed up when either is changed.
            contracts.ResolveModelById(contract)!.Initialize(game.Resolve<TimeService>().RealNowTotalSeconds);
        }

        signals.Fire<StudioSignals.StudioUpdated>();
        game.Resolve<StudioService>().SetCurrentIndex(1);

        // Keeps away what would open by itself.
        stage.Play(0.2);
        // The hype is set after the short play, and the signal that follows announces it. The
        // pause comes last, when all else is in place.
        game.Resolve<StudioService>().UpdateStudioTotalHype(new Currency(25));
        signals.Fire<StudioSignals.TotalHypeChanged>();
        signals.Fire<TimeSignals.PauseTimeRequest>();
    }

    internal static void Boost(IContainer game)
    {
        var signals = game.Resolve<SignalBus>();
        foreach (var effect in new[] { "newLabelBoost", "phoneSongs2", "wheelDouble" })
        {
            signals.Fire(new TemporaryEffectSignals.AddTemporaryEffect { Param = effect });
        }

        // Minutes with seconds are the longest that the tags have to say.
        foreach (var effect in game.Resolve<TemporaryEffectInventory>().Models)
        {
            // Runs over all effects in the inventory, not only the three added above, and gives
            // them the same moment: 588 seconds, or 9 minutes and 48 seconds, after the present
            // game time.
            effect.SetInitialState(game.Resolve<TimeService>().GameNowTotalSeconds + 588, isExtended: false);
        }
    }

    internal static void HireEverybody(IContainer game)
    {
        game.Resolve<StudioService>().SetPurchasedStudios(["st1", "st2", "st3"]);
        for (var place = 0; place < 12; place++)
        {
            game.Resolve<ManagerInventory>().ResolveModelById($"m{place + 1}");
            // Twelve places fill three studios with four slots each. Place 7 gives 7 / 4 + 1 = 2
            // and 7 % 4 = 3, so "m8" goes to slot 3 of "st2". After StudioPage.Show, "m1" to "m4"
            // just return to the slots they had.
            game.Resolve<ManagerSlotService>().SetManagerToSlot($"st{(place / 4) + 1}", place % 4, $"m{place + 1}");
        }
    }
}
