using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Events;
using Korvalith.Game.Events.Boxing;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Playthrough.Habits;

/// <summary>Collects what live events have ready, spends on them what is at hand, and bets a little on every fight.</summary>
internal sealed class Celebrating(IContainer game) : IHabit
{
    private readonly SignalBus _signals = game.Resolve<SignalBus>();
    private readonly CurrencyService _wallet = game.Resolve<CurrencyService>();
    private readonly BoxingGameEventService _boxing = game.Resolve<BoxingGameEventService>();

    public bool Act()
    {
        Collect<XMasInventory, XMasModel, XMasSettings>();
        Collect<EasterInventory, EasterModel, EasterSettings>();
        Collect<GameEventSequenceInventory, GameEventSequenceModel, GameEventSequenceSettings>();
        Collect<GameEventHalloweenInventory, GameEventHalloweenModel, GameEventHalloweenSettings>();
        CollectWeeks();
        Collect<GameEventBonusInventory, GameEventBonusModel, GameEventBonusSettings>();
        SpendOnBonuses();
        DigForTreasure();
        Bet();
        return false;
    }

    private void Collect<TInventory, TModel, TSettings>()
        where TInventory : class, IInventory<TModel>
        where TModel : class, IGameEventModel
        where TSettings : GameEventSettings
    {
        foreach (var model in game.Resolve<TInventory>().Models)
        {
            foreach (var task in model.TasksSettings.Where(task => !model.IsTaskComplete(task.Id) && model.CanCollectTaskReward(task.Id)))
            {
                _signals.Fire(new GameEventsSignals.CollectSequenceTaskRewardRequest { Param = task.Id, Param1 = model.Id });
            }

            if (model.CanCollectMainReward && !game.Resolve<IGameEventService<TSettings>>().IsGameEventRewarded(model.Id))
            {
                _signals.Fire(new GameEventsSignals.CollectGameEventRewardRequest { Param = model.Id });
            }
        }
    }

    private void CollectWeeks()
    {
        foreach (var model in game.Resolve<GameEventHalloweenInventory>().Models)
        {
            foreach (var week in model.GetWeeksIds().Where(week => model.CanCollectWeekReward(week) && !model.IsWeekComplete(week)))
            {
                _signals.Fire(new GameEventsSignals.CollectWeekRewardRequest { Param = week, Param1 = model.Id });
            }
        }
    }

    private void SpendOnBonuses()
    {
        foreach (var model in game.Resolve<GameEventBonusInventory>().Models.Where(model => !model.CanCollectMainReward))
        {
            var goal = model.GetNextTaskSettings()?.GoalAmount ?? model.TargetProgress.ToDouble();
            var price = new PricePair(model.TargetCurrencyType, new Currency(goal) - model.CurrentProgress);
            if (_wallet.CanPurchaseItem(price))
            {
                _signals.Fire(new GameEventsSignals.PurchaseBonusGameEventSkipRequest { Param = model.Id, Param1 = price });
            }
        }
    }

    private void DigForTreasure()
    {
        foreach (var model in game.Resolve<GameEventPatrickInventory>().Models)
        {
            var settings = game.Resolve<GameEventPatrickInventory>().GetSettings(model.Id)!;
            var price = new PricePair(settings.TreasureCurrency, new Currency(settings.TreasurePrice));
            if (_wallet.CanPurchaseItem(price))
            {
                _signals.Fire(new GameEventsSignals.PurchasePatrickRewardRequest { Param = model.Id, Param1 = price });
            }
        }
    }

    private void Bet()
    {
        if (_boxing.CanDoBets.CurrentValue && _boxing.MadeBetsCount() == 0 && _wallet.CanPurchaseItem(new PricePair(CurrencyType.Hard, _boxing.CurrentBetAmount.CurrentValue)))
        {
            _signals.Fire(new GameEventsSignals.Boxing.MakeBetRequest { Param = BetOutcome.Win });
        }

        if (_boxing.OwesPayout)
        {
            _signals.Fire<GameEventsSignals.Boxing.CollectBetPayoutRequest>();
        }
    }
}
