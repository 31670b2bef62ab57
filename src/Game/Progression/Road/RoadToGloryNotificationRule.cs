using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Badges;
using R3;

namespace Korvalith.Game.Progression.Road;

/// <summary>Calls the player to the reward of a route that is travelled to its end.</summary>
public sealed class RoadToGloryNotificationRule(IngameNotificationSystem badges, SignalBus signals, RoadToGloryService road)
    : BaseNotificationRule(badges, signals, IngameNotificationType.RoadToGloryAnyReward)
{
    protected override void RegisterIngameNotifications() => Register(
        "RoadToGloryRouteReward",
        immortal: true,
        road.CanCollectRouteReward,
        Signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable(),
        road.RewardCollected);
}
