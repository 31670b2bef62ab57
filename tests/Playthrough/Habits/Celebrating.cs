/*
 * Goes through the running events in a fixed order and stops at the first step that reports
 * success, so one call fetches one thing at most. Ready rewards come first, then spending on the
 * bonus event and the treasure, and the boxing last. Each step asks an event's model or service
 * whether something is due and leaves the pressing to Hands.Fetch, which gets a description and
 * the names that lead from the studio to the button. Nothing is remembered between calls, so a
 * step that fails is simply tried again on a later one.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Events.Boxing;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Playthrough.Habits;

/// <summary>Collects what live events have ready, spends on them what is at hand, and bets a little on every fight.</summary>
internal sealed class Celebrating(IContainer game, Hands hands) : IHabit
{
    private readonly CurrencyService _wallet = game.Resolve<CurrencyService>();
    private readonly BoxingGameEventService _boxing = game.Resolve<BoxingGameEventService>();
    private readonly GameEventStage _stage = game.Resolve<GameEventStage>();

    public bool Act() => hands.AreFree && _stage.IsPlayerSettled
        && (Collect<XMasInventory, XMasModel, XMasSettings>(nameof(XMasButtonView))
            || Collect<EasterInventory, EasterModel, EasterSettings>(nameof(EasterButtonView))
            || Collect<GameEventSequenceInventory, GameEventSequenceModel, GameEventSequenceSettings>(nameof(SequenceGameEventButtonView))
            || Collect<GameEventHalloweenInventory, GameEventHalloweenModel, GameEventHalloweenSettings>(nameof(HalloweenGameEventButtonView))
            || CollectWeek()
            || Collect<GameEventBonusInventory, GameEventBonusModel, GameEventBonusSettings>(nameof(BonusGameEventButtonView))
            || SpendOnBonus()
            || DigForTreasure()
            || Bet());

    /// <summary>
    /// The three types tie an event's inventory, model and settings together, so that one method
    /// serves the events that share these interfaces. Only the first model of the inventory is
    /// looked at.
    /// </summary>
    private bool Collect<TInventory, TModel, TSettings>(string button)
        where TInventory : class, IInventory<TModel>
        where TModel : class, IGameEventModel
        where TSettings : GameEventSettings
    {
        if (game.Resolve<TInventory>().Models.FirstOrDefault() is not { } model)
        {
            return false;
        }

        // A task that is ready goes before the main reward. The result of its fetch is final, so
        // the main reward has to wait for a later call even when that fetch fails.
        if (model.TasksSettings.FirstOrDefault(task => !model.IsTaskComplete(task.Id) && model.CanCollectTaskReward(task.Id)) is { } task)
        {
            // TabOf adds a step such as "Week 2" for an event with weeks and nothing for the
            // others, whose path goes straight from the event's button to the task.
            return hands.Fetch($"the reward of {task.Id}", ["Studio", button, .. TabOf(model, task.Id), $"{hands.NameOf(task.Id)}/Collect"]);
        }

        // The model may still call the main reward collectable after it was paid, so the event
        // service is asked as well.
        return model.CanCollectMainReward && !game.Resolve<IGameEventService<TSettings>>().IsGameEventRewarded(model.Id)
            && hands.Fetch($"the reward of {model.Id}", "Studio", button, "Way/Collect");
    }

    /// <summary>
    /// Weeks have rewards of their own, which Collect doesn't look at.
    /// </summary>
    private bool CollectWeek() => game.Resolve<GameEventHalloweenInventory>().Models.FirstOrDefault() is { } model
        && model.GetWeeksIds().FirstOrDefault(week => model.CanCollectWeekReward(week) && !model.IsWeekComplete(week)) is { } done
        && hands.Fetch($"the reward of {done}", ["Studio", nameof(HalloweenGameEventButtonView), .. TabOf(model, done), "CollectWeek"]);

    private bool SpendOnBonus()
    {
        // Skips events whose main reward is already earned, and holds the currency back while the
        // next task is locked.
        if (game.Resolve<GameEventBonusInventory>().Models.FirstOrDefault(model => !model.CanCollectMainReward) is not { } model
            || (model.GetNextTaskSettings() is { } next && model.IsTaskLocked(next.Id)))
        {
            return false;
        }

        // With no task left the goal is the event's full target.
        var goal = model.GetNextTaskSettings()?.GoalAmount ?? model.TargetProgress.ToDouble();
        // Only the rest is to be paid: a goal of 500 with 120 reached costs 380.
        var price = new PricePair(model.TargetCurrencyType, new Currency(goal) - model.CurrentProgress);
        return _wallet.CanPurchaseItem(price) && hands.Fetch($"{goal} of {model.Id}", "Studio", nameof(BonusGameEventButtonView), "Spend it now");
    }

    /// <summary>
    /// The list pattern also covers the case without an event, as it doesn't match an empty list.
    /// </summary>
    private bool DigForTreasure() => game.Resolve<GameEventPatrickInventory>() is { Models: [var model, ..] } treasures
        && treasures.GetSettings(model.Id) is { } settings
        && _wallet.CanPurchaseItem(new PricePair(settings.TreasureCurrency, new Currency(settings.TreasurePrice)))
        && hands.Fetch($"a treasure for the rest of {_wallet.GetCurrency(settings.TreasureCurrency)}", "Studio", nameof(GameEventPatrickButtonView), "Dig it up");

    /// <summary>
    /// Winnings of the last fight go first. A new bet needs a fight without one so far, which keeps
    /// it to a single bet, and enough hard currency for the amount now set.
    /// </summary>
    private bool Bet() =>
        (_boxing.OwesPayout && hands.Fetch("the winnings of the fight", "Studio", nameof(BoxingButtonView), "CollectPayout"))
        || (_boxing.CanDoBets.CurrentValue && _boxing.MadeBetsCount() == 0 && _wallet.CanPurchaseItem(new PricePair(CurrencyType.Hard, _boxing.CurrentBetAmount.CurrentValue))
            && hands.Fetch("a bet", "Studio", nameof(BoxingButtonView), "Bet"));

    /// <summary>The tab that an event with weeks has for a week or a task.</summary>
    private static IEnumerable<string> TabOf(IGameEventModel model, string id) => model is GameEventHalloweenModel season
        ? season.GetWeeksIds().Index().Where(week => week.Item == id || season.GetWeekTasksIds(week.Item).Contains(id)).Take(1).Select(week => $"Week {week.Index + 1}")
        : [];
}
