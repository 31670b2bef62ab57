/*
 * Shows the windows of timed game events at a chosen moment of their course. EventPage and
 * BonusPage share one path: start the studio, move the game's clock with EventTime, create the
 * event, put the player's progress in place, then open the window. The order matters, since the
 * event is created against the moved clock and its model can be fetched only afterwards. Concrete
 * pages supply services, days and progress through constructor arguments and overrides. FightPage
 * builds on EventPage and also settles a bet once enough days have passed.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events.Boxing;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>
/// Both page families use this, so that the same stage of an event appears on whatever day the
/// gallery runs.
/// </summary>
internal static class EventTime
{
    /// <summary>Turns the clock to some days after an event's start.</summary>
    public static void Travel(Stage stage, IContainer game, GameEventSettings settings, double days)
    {
        // The backend's time would undo the journey if it came later.
        var time = game.Resolve<TimeService>();
        // The callback sets the flag, and Await plays the stage until it sees it. Await gives up
        // after 2000 rounds, so a silent backend delays the page but does not hang it.
        var isSet = false;
        time.UpdateRealTime(() => isSet = true);
        KitStage.Await(stage, () => isSet);
        GameExtensions.TryParseDateTime(settings.StartTime, out var start);
        // The step is the distance from the present game time to the wanted moment, in whole
        // seconds, and may be negative. If the event began ten days ago and days is 3.4, the clock
        // goes back 6.6 days, which is 570,240 seconds.
        time.AddRealSeconds((int)(start.AddDays(days) - time.RealNowDateTime).TotalSeconds);
    }
}

/// <summary>A live event a few days after its start, whatever the date is.</summary>
internal abstract class EventPage<TService, TInventory, TModel, TSettings, TWindow>(string name, double days) : IGalleryPage
    where TService : class, IGameEventService<TSettings>
    where TInventory : class, IInventory<TModel>
    where TModel : class, IGameEventModel
    where TSettings : GameEventSettings
    where TWindow : IViewWithInput<GameEventWindowData>
{
    /// <summary>
    /// The suffix gives a ready page a name of its own although it inherits the constructor
    /// argument: XMasPage is \"event-xmas\", XMasReadyPage \"event-xmas-ready\".
    /// </summary>
    public string Name => name + (IsReady ? "-ready" : "");

    protected double Days => days;

    /// <summary>Whether the final reward waits to be collected.</summary>
    protected virtual bool IsReady => false;

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        stage.Play(0.2);
        // The last of the configured events is taken, so the list must hold at least one.
        var settings = game.Resolve<TService>().GetGameEventSettings()[^1];
        EventTime.Travel(stage, game, settings, days);
        // The model is looked up by the same id right after this, so the event has to exist first.
        game.Resolve<TService>().CreateEvent(settings);
        var model = game.Resolve<TInventory>().GetModelById(settings.Id)!;
        Enliven(game, model);
        // This comes after Enliven because it replaces the ticket balance set there: the wallet
        // then holds exactly the target, whatever Enliven gave.
        if (IsReady)
        {
            game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Ticket, model.TargetProgress);
        }

        Open(game, model);
    }

    /// <summary>
    /// Override this to open another window for the same prepared event, as EventPassPage does.
    /// </summary>
    protected virtual void Open(IContainer game, TModel model) =>
        game.Resolve<IViewController>().ShowView<TWindow, GameEventWindowData>(new GameEventWindowData(model.Id));

    /// <summary>
    /// Gives 20 tickets. An override that wants them has to call the base method, and FightPage
    /// leaves it out.
    /// </summary>
    protected virtual void Enliven(IContainer game, TModel model) => game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Ticket, new Currency(20));
}

internal class XMasPage() : EventPage<XMasService, XMasInventory, XMasModel, XMasSettings, XMasWindowPresenter>("event-xmas", 3.4)
{
    protected override void Enliven(IContainer game, XMasModel model)
    {
        base.Enliven(game, model);
        // Added to the 20 from the base method, so the plain page shows 21 tickets; the ready page
        // overwrites them with the target.
        game.Resolve<CurrencyService>().AddWalletCurrency(CurrencyType.Ticket, new Currency(1));
        model.SetTaskComplete("winterTask1");
        model.SetTaskComplete("winterTickets1");
    }
}

internal sealed class XMasReadyPage : XMasPage
{
    protected override bool IsReady => true;
}

internal class EasterPage() : EventPage<EasterService, EasterInventory, EasterModel, EasterSettings, EasterWindowPresenter>("event-easter", 4.2)
{
    protected override void Enliven(IContainer game, EasterModel model)
    {
        base.Enliven(game, model);
        model.SetTaskComplete("springTask1");
        model.SetTaskComplete("springTask3");
        model.SetTaskComplete("springTickets1");
        model.SetTaskComplete("springTickets2");
    }
}

internal sealed class EasterReadyPage : EasterPage
{
    /// <summary>
    /// Only the balance and the name change; the tasks completed by EasterPage stay completed.
    /// </summary>
    protected override bool IsReady => true;
}

internal class SummerPage()
    : EventPage<SequenceGameEventService, GameEventSequenceInventory, GameEventSequenceModel, GameEventSequenceSettings, GameEventSequenceWindowPresenter>("event-summer", 2.5)
{
    protected override void Enliven(IContainer game, GameEventSequenceModel model)
    {
        base.Enliven(game, model);
        model.SetTaskComplete("summerTask1");
    }
}

internal sealed class SummerReadyPage : SummerPage
{
    protected override bool IsReady => true;
}

internal class HalloweenPage()
    : EventPage<GameEventHalloweenService, GameEventHalloweenInventory, GameEventHalloweenModel, GameEventHalloweenSettings, GameEventHalloweenWindowPresenter>("event-halloween", 2.5)
{
    protected override void Enliven(IContainer game, GameEventHalloweenModel model)
    {
        base.Enliven(game, model);
        model.SetTaskComplete("spookyTask1");
    }
}

internal sealed class HalloweenReadyPage : HalloweenPage
{
    protected override bool IsReady => true;
}

/// <summary>Every task of the first week is done, those of the pass too.</summary>
internal sealed class HalloweenWeekPage()
    : EventPage<GameEventHalloweenService, GameEventHalloweenInventory, GameEventHalloweenModel, GameEventHalloweenSettings, GameEventHalloweenWindowPresenter>("event-halloween-week", 6)
{
    protected override void Enliven(IContainer game, GameEventHalloweenModel model)
    {
        base.Enliven(game, model);
        game.Resolve<GameEventHalloweenService>().SetPassPurchased(model.Id);
        // Index 0 is the first week, so the model must have at least one week by now. The tasks
        // are read from the model instead of being named here, so the page follows changes in the
        // settings.
        foreach (var task in model.GetWeekTasksIds(model.GetWeeksIds()[0]))
        {
            model.SetTaskComplete(task);
        }
    }
}

internal sealed class EventPassPage()
    : EventPage<GameEventHalloweenService, GameEventHalloweenInventory, GameEventHalloweenModel, GameEventHalloweenSettings, GameEventHalloweenWindowPresenter>("event-pass", 2.5)
{
    /// <summary>
    /// The offer is the store item whose ItemId equals the event's id, so such an item must be
    /// among the settings. Purchased is false, hence the window shows the pass as still to be
    /// bought.
    /// </summary>
    protected override void Open(IContainer game, GameEventHalloweenModel model) =>
        game.Resolve<IViewController>().ShowView<HalloweenEventPassWindowPresenter, HalloweenEventPassWindowPresenter.Data>(new(
            Array.Find(game.Resolve<StoreItemSettings[]>(), item => item.ItemId == model.Id)!, Purchased: false, model));
}

/// <summary>
/// Overrides nothing, so it shows the event two days in with the 20 tickets of the base class and
/// no completed task.
/// </summary>
internal sealed class PatrickPage()
    : EventPage<GameEventPatrickService, GameEventPatrickInventory, GameEventPatrickModel, GameEventPatrickSettings, GameEventPatrickWindowPresenter>("event-patrick", 2);

/// <summary>Half way through an event with bonuses.</summary>
internal abstract class BonusPage<TWindow>(string name, string eventId, double spent = 0.6) : IGalleryPage
    where TWindow : BaseBonusEventWindowPresenter
{
    public string Name => name;

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        stage.Play(0.2);
        var service = game.Resolve<GameEventBonusService>();
        // Ids are matched by their beginning, and the last match wins when an event has several
        // rows. Without a match Last throws.
        var settings = service.GetGameEventSettings().Last(row => row.Id.StartsWith(eventId, StringComparison.Ordinal));
        EventTime.Travel(stage, game, settings, 3.1);
        service.CreateEvent(settings);
        var wallet = game.Resolve<CurrencyService>();
        wallet.SetWalletCurrency(settings.GoalCurrency, new Currency(5000));
        // The spending is a real withdrawal, not just a lower starting balance. With a goal of
        // 1000 and spent at 0.6, 600 are taken and 4400 remain; a share above 1 spends more than
        // the goal, as FestivalPaidPage does with 1.5.
        wallet.TakeWalletCurrency(settings.GoalCurrency, new Currency(settings.GoalAmount * spent));
        game.Resolve<IViewController>().ShowView<TWindow, GameEventWindowData>(new GameEventWindowData(settings.Id));
    }
}

internal sealed class FestivalPage() : BonusPage<BonusEventWindowPresenter>("event-festival", "festival");

/// <summary>Savings have paid for steps that are yet to open.</summary>
internal sealed class FestivalPaidPage() : BonusPage<BonusEventWindowPresenter>("event-festival-paid", "festival", spent: 1.5);

internal sealed class ValentinePage() : BonusPage<ValentineBonusEventWindowPresenter>("event-valentine", "valentine");

internal sealed class GoldRushPage() : BonusPage<GoldspendingWindowPresenter>("event-gold-rush", "goldRush", spent: 0.4);

/// <summary>
/// The bet is what the player backs and result is how the fight ends, a win unless stated. The bet
/// is won when the two are equal.
/// </summary>
internal abstract class FightPage(string name, double days, BetOutcome bet, BetOutcome result = BetOutcome.Win)
    : EventPage<BoxingGameEventService, BoxingGameEventInventory, BoxingGameEventModel, BoxingGameEventSettings, BoxingBetWindowPresenter>(name, days)
{
    /// <summary>
    /// In days after the event's start, the same measure as Days. Pages at 2 days stop before it
    /// with the bet still open; those at 5 and 40 go on to the result.
    /// </summary>
    private const double Bell = 4.5;

    protected override void Enliven(IContainer game, BoxingGameEventModel model)
    {
        game.Resolve<AvatarService>().CreateAvatarItem("baseballCap_Box"); // whoever has it sees the fight at once
        var fight = game.Resolve<BoxingGameEventService>();
        // Build has created the event before it calls Enliven, and this line depends on that, as
        // the current setting must not be null.
        fight.CurrentEventSetting!.IsOfflineEvent = true;
        fight.UpdateEventStatus(EventStatus.Running);
        // The bet is placed while the status is Running, before the branch below can finish the
        // event.
        fight.RegisterBet(bet, new Currency(50));
        if (Days > Bell)
        {
            fight.UpdateEventStatus(EventStatus.Finished);
            fight.UpdateEventResult(result);
        }
    }
}

internal sealed class BettingPage() : FightPage("event-boxing", 2, BetOutcome.Draw);

internal sealed class FightWonPage() : FightPage("event-boxing-won", 5, BetOutcome.Win);

/// <summary>
/// Lose is the outcome the player bets on. The fight ends with the default Win, so the bet is lost.
/// </summary>
internal sealed class FightLostPage() : FightPage("event-boxing-lost", 5, BetOutcome.Lose);

internal sealed class DrawPage() : FightPage("event-boxing-draw", 5, BetOutcome.Draw, BetOutcome.Draw);

/// <summary>
/// The reverse of DrawPage: the player backs a win and the fight ends in a draw.
/// </summary>
internal sealed class DrawLostPage() : FightPage("event-boxing-draw-lost", 5, BetOutcome.Win, BetOutcome.Draw);

/// <summary>Its days are over, and the winnings still wait.</summary>
internal sealed class FightWonLongAgoPage() : FightPage("event-boxing-late", 40, BetOutcome.Win);
