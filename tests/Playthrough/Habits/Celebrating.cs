using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Events;
using Korvalith.Game.Events.Live;

namespace Korvalith.Playthrough.Habits;

/// <summary>Collects what live events have ready.</summary>
internal sealed class Celebrating(IContainer game) : IHabit
{
    private readonly SignalBus _signals = game.Resolve<SignalBus>();
    private readonly XMasService _christmas = game.Resolve<XMasService>();

    public bool Act()
    {
        Collect(game.Resolve<XMasInventory>(), _christmas.IsGameEventRewarded);
        return false;
    }

    private void Collect<TModel>(IInventory<TModel> events, Func<string, bool> isRewarded)
        where TModel : class, IGameEventModel
    {
        foreach (var model in events.Models)
        {
            foreach (var task in model.TasksSettings.Where(task => !model.IsTaskComplete(task.Id) && model.CanCollectTaskReward(task.Id)))
            {
                _signals.Fire(new GameEventsSignals.CollectSequenceTaskRewardRequest { Param = task.Id, Param1 = model.Id });
            }

            if (model.CanCollectMainReward && !isRewarded(model.Id))
            {
                _signals.Fire(new GameEventsSignals.CollectGameEventRewardRequest { Param = model.Id });
            }
        }
    }
}
