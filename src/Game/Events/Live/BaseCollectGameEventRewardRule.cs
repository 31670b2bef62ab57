/*
 * Answers a request for an event's final reward. Initialize subscribes Collect, which looks the
 * event up in this kind's inventory, marks it as rewarded in the service and then passes the
 * rewards on through signals. The mark comes before the payout, so a repeated request finds it and
 * stops.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Events.Live;

/// <summary>Pays the final reward of one kind of event, once. All kinds hear every request, and each answers for its own events.</summary>
public abstract class BaseCollectGameEventRewardRule<TService, TInventory, TModel, TSettings>(SignalBus signals, TService service, TInventory inventory)
    : IGameRule, IInitializable
    where TService : class, IGameEventService<TSettings>
    where TInventory : class, IInventory<TModel>
    where TModel : class, IGameEventModel
    where TSettings : GameEventSettings
{
    public void Initialize() => signals.Subscribe<GameEventsSignals.CollectGameEventRewardRequest>(Collect);

    private void Collect(GameEventsSignals.CollectGameEventRewardRequest request)
    {
        // An id that this inventory doesn't hold belongs to another kind or to an event already
        // removed, so the request is dropped without a log entry.
        if (inventory.GetModelById(request.GameEventId) is not { } model || service.IsGameEventRewarded(model.Id))
        {
            return;
        }

        service.SetGameEventRewarded(model.Id);
        var rewards = service.GetGameEventRewards(model.Id);
        if (!request.OpensLater && rewards.IsSingleRewardEffect())
        {
            signals.RunEffectSingleReward(rewards[0]);
        }

        signals.Fire(new RewardSignals.ApplyRewardRequest(rewards, SourceType.GameEventTask) { OpensLater = request.OpensLater });
        new Log().GameEvent(model.Id).Custom("reward collected").PrintLog();
        signals.Fire(new GameEventsSignals.GameEventRewardCollected { Param = model.Id });
        // Asked for last, after the mark has been set and the payout requested.
        signals.Fire(new ProgressSignals.ForceSaveStateRequest());
    }
}
