/*
 * Answers the collect request by asking the service to mark the step as collected, then fires the
 * sound, the reward and a save.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Progression.Rewards;

namespace Korvalith.Game.Progression.Achievements;

/// <summary>Pays a step of an achievement, once.</summary>
public sealed class CollectAchievementRewardRule(SignalBus signals, AchievementService achievements) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<AchievementSignals.CollectAchievementRewardRequest>(request =>
    {
        // The service returns the step only if it was collected now; on null nothing is paid. The
        // save is requested last, after the reward.
        if (achievements.CollectAchievementReward(request.AchievementRewardId) is { } step)
        {
            signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_TAKE_HARD));
            signals.Fire(new RewardSignals.ApplyRewardRequest([new RewardItem(step)], SourceType.Achievements));
            signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        }
    });
}
