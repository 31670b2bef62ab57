/*
 * Opens the casino's windows over a running studio and puts each into a state worth looking at.
 * CasinoPage does the common work: it shows the studio, opens the window named by its type
 * argument, fills the wallet and then calls Enliven, where a page adds its own attempts, rewards
 * or signals. The same filling runs again whenever player data is loaded, so Enliven has to bear
 * being called more than once. The pages for the casino's house and the wheel's button open no
 * window and build their scene themselves.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Formulas;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Events.Dice;
using Korvalith.Game.Events.Slots;
using Korvalith.Game.Events.Wheel;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>One of the games over the studio, as a player finds it.</summary>
internal abstract class CasinoPage<TWindow>(string name) : IGalleryPage
{
    public string Name => name;

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        // Time has to pass by hand here: the studio gets 0.2 seconds before the window opens, and
        // the window 0.5 before Enliven sends it signals.
        stage.Play(0.2);
        game.Resolve<IViewController>().ShowView<TWindow>();
        stage.Play(0.5);
        Begin(game);

        // The backend may answer with the progress of a new player meanwhile.
        game.Resolve<SignalBus>().Subscribe<ProgressSignals.LoadPlayerData>(() => Begin(game));
    }

    /// <summary>
    /// Runs after the window is open and the wallet is set, so a signal fired here finds the
    /// window's listeners in place. The default adds nothing.
    /// </summary>
    protected virtual void Enliven(IContainer game, SignalBus signals)
    {
    }

    private void Begin(IContainer game)
    {
        // Sets the sums outright instead of adding to them, so a second run ends with the same 240
        // and 48.3 million.
        game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(240));
        game.Resolve<SongService>().SetLastSongIncome(new Currency(48_300_000));
        Enliven(game, game.Resolve<SignalBus>());
    }
}

internal sealed class CasinoEntryPage() : CasinoPage<QuibbyLandEntryPresenter>("casino")
{
    protected override void Enliven(IContainer game, SignalBus signals) => game.Resolve<DailyFreeCasinoAttemptsService>().RestoreFreeAttempts();
}

/// <summary>The casino's house in the city.</summary>
internal sealed class CityCasinoPage : IGalleryPage
{
    public string Name => "city-casino";

    public void Build(Stage stage)
    {
        var signals = LivelyLabel.Show(stage, ScreenType.City).Resolve<SignalBus>();
        // The button is looked up when the second is over, not while the page is built, so it may
        // join the scene in the meantime.
        Engine.Motion.Tweens.Delayed(1, () => signals.Fire(new SignalsToView.ScrollMapToATarget(stage.Root.Find("OpenCasinoButton"))));
    }
}

/// <summary>A batch of spins; the reels stand still after seven seconds.</summary>
internal sealed class SlotMachinePage() : CasinoPage<SlotMachineWindowPresenter>("casino-slots")
{
    protected override void Enliven(IContainer game, SignalBus signals)
    {
        // The reward and the spent attempts come before the request, so whoever answers the spin
        // finds both.
        game.Resolve<SlotMachineService>().AddRewardToStorage<CurrencyType>(nameof(CurrencyType.Hard), 60);
        game.Resolve<DailyFreeCasinoAttemptsService>().SpendFreeAttempts(3);
        signals.Fire(new SlotMachineSignals.SpinRequest { Param = 10 });
    }
}

internal sealed class SlotMachineFreePage() : CasinoPage<SlotMachineWindowPresenter>("casino-slots-free")
{
    protected override void Enliven(IContainer game, SignalBus signals) => game.Resolve<DailyFreeCasinoAttemptsService>().RestoreFreeAttempts();
}

/// <summary>A throw that wins something; the dice lie still after two seconds.</summary>
internal sealed class DicePage() : CasinoPage<DiceShooterWindowPresenter>("casino-dice")
{
    protected override void Enliven(IContainer game, SignalBus signals)
    {
        var dice = game.Resolve<DiceShooterService>();
        dice.SetDiceBet(5);
        dice.AddReward(new RewardItem(nameof(CurrencyType.Hard), RewardTypes.Currency, new Currency(30)));
        // Announces a finished result instead of asking for a throw, so the dice show 5, 2 and 5
        // each time. Bet and reward are stored first for listeners that read them.
        signals.Fire(new DiceShooterSignals.DiceResult([5, 2, 5], 3));
    }
}

/// <summary>The studio while a boost of the wheel runs.</summary>
internal sealed class WheelButtonPage : IGalleryPage
{
    public string Name => "wheel-button";

    public void Build(Stage stage)
    {
        var signals = StudioPage.Show(stage).Resolve<SignalBus>();
        stage.Play(0.2);
        // Asks for a spin with no wheel window open, which leaves the studio itself in view.
        signals.Fire(new WheelOfFortuneSignals.RunSpinRequest());
    }
}

internal class WheelPage(string name) : CasinoPage<WheelOfFortuneWindowPresenter>(name)
{
    /// <summary>
    /// Lets the page be created without arguments under its plain name, while the derived pages
    /// pass their own names to the other constructor.
    /// </summary>
    public WheelPage()
        : this("wheel")
    {
    }
}

/// <summary>A spin; the wheel rests after seven seconds at the latest.</summary>
internal sealed class WheelSpinPage() : WheelPage("wheel-spin")
{
    protected override void Enliven(IContainer game, SignalBus signals) => signals.Fire(new WheelOfFortuneSignals.RunSpinRequest());
}

/// <summary>Without ads, and its button waits for a press.</summary>
internal sealed class WheelFreePage() : WheelPage("wheel-free")
{
    protected override void Enliven(IContainer game, SignalBus signals) => game.Resolve<NoAdsService>().GrantNoAdsStatus();
}

internal sealed class WheelNoAdsPage() : WheelPage("wheel-no-ads")
{
    protected override void Enliven(IContainer game, SignalBus signals)
    {
        // The status comes before the request, so the spin already runs for a player without ads.
        game.Resolve<NoAdsService>().GrantNoAdsStatus();
        signals.Fire(new WheelOfFortuneSignals.RunSpinRequest());
    }
}
