/*
 * Answers a CollectRouteRewardRequest by checking the route with RoadToGloryService, marking it as
 * collected and firing an ApplyRewardRequest.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Progression.Rewards;

namespace Korvalith.Game.Progression.Road;

/// <summary>Pays a route that the player has travelled to its end, once.</summary>
public sealed class CollectRoadToGloryRouteRewardRule(SignalBus signals, RoadToGloryService road) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<RoadToGlorySignals.CollectRouteRewardRequest>(request =>
    {
        if (road.CanCollectRouteReward(request.Id) && road.GetRouteSetting(request.Id) is { } route)
        {
            // Marked before the reward is fired, so the route already counts as collected while
            // others handle that signal.
            road.CollectRouteReward(route.Id);
            signals.Fire(new RewardSignals.ApplyRewardRequest([new RewardItem(route)], SourceType.RoadToGlory));
        }
    });
}
