/*
 * Defines the messages by which views of the road ask for rewards, select cities and move the map.
 * Those with a parameter give Param a more telling name; the others carry no data, so their type
 * is the whole message.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Progression.Road;

public static class RoadToGlorySignals
{
    /// <summary>
    /// Shared by the route and city requests; the story request has its own base and calls its
    /// parameter ItemId.
    /// </summary>
    public abstract class AbstractSignal : SignalClassParam<string>
    {
        public string? Id => Param;
    }

    public sealed class CollectRouteRewardRequest : AbstractSignal;

    public sealed class CollectCityRewardRequest : AbstractSignal;

    public sealed class CollectStoryRewardRequest : SignalClassParam<string>
    {
        public string? ItemId => Param;
    }

    public sealed class CitySelected : SignalClassParam<string>
    {
        public string? CityId => Param;
    }

    public sealed class CityDeselected;

    public sealed class ZoomInRequest : SignalClassParam<Node>
    {
        public Node? Target => Param;
    }

    public sealed class ZoomOutRequest;

    public sealed class FindLocationRequest : SignalClassParam<Node>
    {
        public Node? Target => Param;
    }
}
