using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics.Badges;

namespace Korvalith.Game.Progression.DailyRewards;

/// <summary>Calls the player to the reward of the day.</summary>
public sealed class DailyRewardNotificationRule(IngameNotificationSystem badges, SignalBus signals, DailyRewardService dailyRewards)
    : BaseNotificationRule(badges, signals, IngameNotificationType.DailyReward)
{
    protected override void RegisterIngameNotifications() =>
        Register("daily bonus", immortal: true, () => dailyRewards.CanCollectReward, dailyRewards.StateUpdated);
}
