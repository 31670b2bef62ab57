/*
 * Handles a request to collect a task's reward. Collect finds the model, marks the task on it,
 * pays through GameEventPayout, then announces the collection and asks for a save.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Events.Live;

/// <summary>Pays the tasks of one kind of event, each once.</summary>
public abstract class BaseCollectGameEventTaskRewardRule<TService, TInventory, TModel, TSettings>(
    SignalBus signals, GameEventPayout payout, TInventory inventory, TService service) : IGameRule, IInitializable
    where TService : class, IGameEventService<TSettings>
    where TInventory : class, IInventory<TModel>
    where TModel : class, IGameEventModel
    where TSettings : GameEventSettings
{
    public void Initialize() => signals.Subscribe<GameEventsSignals.CollectSequenceTaskRewardRequest>(request => Collect(request.TaskId, request.GameEventId));

    private void Collect(string? taskId, string? eventId)
    {
        if (taskId is null || inventory.GetModelById(eventId) is not { } model || model.IsTaskComplete(taskId))
        {
            return;
        }

        // Marked before paying, so a second request for the same task stops at the check above. In
        // BaseGameEventModel this also removes the task's condition.
        model.SetTaskComplete(taskId);
        // The result of Pay decides only about the sound; the log entry, the signal and the save
        // follow either way.
        if (payout.Pay(service.GetGameEventTaskRewards(model.Id, taskId)))
        {
            signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_COMPLETE_EVENT_TASK));
        }

        new Log().GameEvent(model.Id).Custom($"task reward collected {taskId}").PrintLog();
        signals.Fire(new GameEventsSignals.TaskRewardCollected { Param = taskId, Param1 = model.Id });
        signals.Fire(new ProgressSignals.ForceSaveStateRequest());
    }
}
