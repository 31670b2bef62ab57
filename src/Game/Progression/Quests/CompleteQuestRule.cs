/*
 * Watches the progress of the quests in the inventory and completes each when it reaches its
 * target. Watching starts for all when progress begins and for others as they are added, and ends
 * when a model is removed.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using R3;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Completes a quest as soon as its goal is reached.</summary>
public sealed class CompleteQuestRule(SignalBus signals, QuestService quests, UniqueQuestInventory inventory) : IGameRule, IInitializable, IDisposable
{
    private readonly Dictionary<string, IDisposable> _watches = [];
    private readonly CompositeDisposable _following = [];

    public void Initialize()
    {
        _following.Add(signals.ProgressBegun().Subscribe(_ => Array.ForEach(inventory.Models, Watch)));
        _following.Add(quests.QuestAdded.Select(inventory.GetModelById).WhereNotNull().Subscribe(Watch));
        _following.Add(inventory.ModelRemoved.Subscribe(quest => StopWatching(quest.Id)));
    }

    public void Dispose()
    {
        _following.Dispose();
        foreach (var watch in _watches.Values)
        {
            watch.Dispose();
        }
    }

    private void Watch(QuestModel quest)
    {
        // The same quest can arrive by both routes, and two watches would announce it twice.
        StopWatching(quest.Id);
        // With a target of 10, a progress of 9 is ignored while 10 and 12 pass. An already
        // completed quest is not completed again, but it is still announced.
        _watches[quest.Id] = quest.ProgressUpdated.Where(progress => progress >= quest.TargetProgress).Subscribe(_ =>
        {
            if (!quest.IsCompleted)
            {
                quest.CompleteQuest();
            }

            quests.NotifyQuestCompletion(quest.Id);
        });
    }

    private void StopWatching(string questId)
    {
        if (_watches.Remove(questId, out var watch))
        {
            watch.Dispose();
        }
    }
}
