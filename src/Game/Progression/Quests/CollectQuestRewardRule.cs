/*
 * Moves a completed quest into the daily chest on request, and starts the city's timeout when no
 * active quest is left there.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Puts the reward of a completed quest into the chest of the daily mission, once.</summary>
public sealed class CollectQuestRewardRule(SignalBus signals, QuestService quests, QuestTimeoutService timeouts, DailyMissionChest dailyChest)
    : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<QuestSignals.CollectQuestRewardRequest>(request =>
    {
        // An unknown, unfinished or already collected quest is ignored.
        if (quests.GetModelById(request.QuestId) is not { IsCompleted: true, IsRewardCollected: false } quest)
        {
            return;
        }

        // Read before Store, while the quest is sure to be where it was found; the check for
        // active quests must follow Store.
        var containerId = quests.GetContainerIdByQuestId(quest.Id);
        dailyChest.Store(quest.Id);
        if (!quests.HasActiveQuestsInContainer(containerId))
        {
            timeouts.SetContainerTimeout(containerId);
        }

        signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_TAKE_GIFT));
        // Saved at once, so that the collected reward survives a sudden end of the game.
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    });
}
