/*
 * Ties buttons of the road to the signals they stand for. The classes have no bodies: the
 * behaviour comes from the generic bases, and the type arguments name the signal and its
 * parameter, a string id or a Node.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Progression.Road;

public sealed class CollectRoadToGloryCityRewardButtonCommand : SignalClassParamButtonCommand<RoadToGlorySignals.CollectCityRewardRequest, string>;

public sealed class CollectRoadToGloryRouteRewardButtonCommand : SignalClassParamButtonCommand<RoadToGlorySignals.CollectRouteRewardRequest, string>;

public sealed class HideQuestDashboardButtonCommand : SignalWithoutParamsButtonCommand<RoadToGlorySignals.CityDeselected>;

public sealed class SelectCityButtonCommand : SignalClassParamButtonCommand<RoadToGlorySignals.CitySelected, string>;

public sealed class ResizeMapButtonCommand : SignalClassParamButtonCommand<RoadToGlorySignals.ZoomInRequest, Node>;
