using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Badges;
using R3;

namespace Korvalith.Game.Progression.DailyRewards;

/// <summary>Calls the player to the reward of the day, but not out of his very first concerts.</summary>
public sealed class DailyRewardNotificationRule(IngameNotificationSystem badges, SignalBus signals, DailyRewardService dailyRewards, ConcertService concerts)
    : BaseNotificationRule(badges, signals, IngameNotificationType.DailyReward)
{
    private const int FirstConcerts = 2;

    protected override void RegisterIngameNotifications() => Register(
        "daily bonus",
        immortal: true,
        () => dailyRewards.CanCollectReward && concerts.MaxCompletedConcertNumber >= FirstConcerts,
        dailyRewards.StateUpdated,
        Signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable());
}
