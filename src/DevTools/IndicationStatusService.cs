/*
 * Sorts the indicators by source into dictionaries from id to status. The dictionaries are filled
 * once, on construction, but their values are reactive properties, so a view can subscribe and
 * follow later changes.
 */
using Korvalith.Game.Analytics;
using R3;

namespace Korvalith.DevTools;

/// <summary>Knows which outside services have started, and which have an ad ready.</summary>
public sealed class IndicationStatusService(IReadOnlyList<IInitIndicatable> initIndicatables, IReadOnlyList<IReadyIndicatable> readyIndicatables)
{
    public IReadOnlyDictionary<string, ReadOnlyReactiveProperty<bool>> AnalyticsInitStatuses { get; } = Started(initIndicatables, IndicationSource.Analytics);

    public IReadOnlyDictionary<string, ReadOnlyReactiveProperty<bool>> AdsInitStatuses { get; } = Started(initIndicatables, IndicationSource.Ads);

    public IReadOnlyDictionary<string, ReadOnlyReactiveProperty<bool>> AdReadyStatuses { get; } =
        readyIndicatables.Where(one => one.IndicationSource == IndicationSource.Ads).ToDictionary(one => one.Id, one => one.ReadyStatus);

    /// <summary>
    /// Ids must be unique within a source, or ToDictionary throws; analytics and ads may share one.
    /// </summary>
    private static Dictionary<string, ReadOnlyReactiveProperty<bool>> Started(IReadOnlyList<IInitIndicatable> all, IndicationSource source) =>
        all.Where(one => one.IndicationSource == source).ToDictionary(one => one.Id, one => one.InitStatus);
}
