using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using R3;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Opens the chest of a completed mission, and begins a new day when the old one is over.</summary>
public sealed class DailyMissionRule(
    SignalBus signals, DailyMissionService mission, QuestService quests, ChestInventory chests, GeneralQuestSettings general)
    : IGameRule, IInitializable, IDisposable
{
    private IDisposable? _following;

    public void Initialize()
    {
        _following = mission.ResetEngagedEntryStream.Subscribe(Follow);

        // By then everybody has loaded, the counters included.
        signals.Subscribe<ProgressSignals.LoadPlayerData>(mission.FollowQuestsProgress);
        signals.Subscribe<RewardSignals.CollectDailyMissionReward>(OpenChest);
        signals.Subscribe<ChestSignals.CollectChestRequest>(request =>
        {
            if (request.ChestId == general.DailyMissionChestId && mission.IsCompleted())
            {
                BeginNext();
            }
        });
    }

    public void Dispose() => _following?.Dispose();

    private void Follow(GameTimeTimer timer) => timer.TimeChanged += left =>
    {
        if (left <= 0)
        {
            BeginDay();
        }
    };

    private void BeginDay()
    {
        mission.Deactivate();
        mission.ResetDailyMission();

        // The old day's quests are collected with it, and don't count for the new one.
        signals.Fire<QuestSignals.Reset>();
        mission.FollowQuestsProgress();
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }

    // The mission lasts until the chest is emptied, so that a game closed in between loses nothing.
    private void OpenChest()
    {
        if (!mission.IsCompleted())
        {
            new Log().Custom("Daily mission isn't completed, but CollectDailyMissionReward was sent!").PrintError();
        }
        else if (chests.ResolveModelById(general.DailyMissionChestId) is { } chest)
        {
            signals.Fire(new ChestSignals.GenerateChestRequest { Param = chest.Id, SourceType = SourceType.DailyMission, IsHeld = true });
        }
    }

    private void BeginNext()
    {
        mission.Deactivate();
        mission.Complete();
        mission.FollowQuestsProgress();
        quests.RemoveAllReservedQuests();
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }
}
