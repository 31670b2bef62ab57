using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Bootstrap;

namespace Korvalith.Game.Analytics;

/// <summary>Remembers which events a player sends only once.</summary>
public sealed partial class AnalyticService : IGameService, IPlayerStateInitializer
{
    private HashSet<string> _uniqueEvents = [];

    public bool HasUniqueEvent<T>()
        where T : GameEvent => _uniqueEvents.Contains(Extensions.GetEventName<T>());

    public void AddUniqueEvent<T>()
        where T : GameEvent => _uniqueEvents.Add(Extensions.GetEventName<T>());

    public void PrestigeReset()
    {
    }

    public void ResetProgress() => _uniqueEvents.Clear();

    public void SaveToPlayerState(PlayerData playerData) => playerData.UniqueAnalyticsEventsData = [.. _uniqueEvents];

    public void LoadFromPlayerState(PlayerData playerData) => _uniqueEvents = [.. playerData.UniqueAnalyticsEventsData];
}
