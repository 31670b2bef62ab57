/*
 * Registers a badge for each quest in the inventory, shown by a condition that is true while the
 * quest is completed and its reward not collected.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Ui.Badges;
using R3;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Marks every completed quest until it is collected.</summary>
public sealed class QuestsNotificationRule(IngameNotificationSystem badges, SignalBus signals, QuestService quests, UniqueQuestInventory inventory)
    : BaseNotificationRule(badges, signals, IngameNotificationType.CompletedQuests)
{
    /// <summary>
    /// Quests attached on loading don't raise QuestAdded, which comes from CreateQuest alone.
    /// </summary>
    protected override Observable<Unit> Replaced => quests.QuestAdded.Merge(quests.QuestRemoved).AsUnitObservable();

    protected override void RegisterIngameNotifications()
    {
        // Only the id is captured, so the condition looks the model up anew and is false once it
        // is gone.
        foreach (var id in inventory.Models.Select(quest => quest.Id))
        {
            Register(
                id,
                immortal: true,
                () => quests.GetModelById(id) is { IsCompleted: true, IsRewardCollected: false },
                quests.QuestUpdated.Where(updated => updated == id).AsUnitObservable());
        }
    }
}
