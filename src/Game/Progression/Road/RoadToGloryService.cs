/*
 * Keeps which route and story rewards are collected, how far the car was seen to drive and whether
 * the reminder was shown, and works out the current route from the completed concerts. The
 * settings come from the registries, while progress is read from the concert service whenever it
 * is asked for. Views and rules query it and listen to its streams. Loading and saving copy its
 * state from and to the player's data.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using R3;

namespace Korvalith.Game.Progression.Road;

/// <summary>The map of the player's concerts: its routes and cities, and what was already collected along the way.</summary>
public sealed class RoadToGloryService(
    SignalBus signals, ConcertService concerts, RoadToGloryRouteSettingsRegistry routes, RoadToGloryCitySettingsRegistry cities)
    : IGameService, IPlayerStateInitializer, IInitializable, IDisposable
{
    private readonly Subject<Unit> _currentRouteUpdated = new();
    private readonly Subject<Unit> _rewardCollected = new();
    private readonly ReactiveProperty<int> _lastCarPosition = new();
    private List<string> _collectedRoutes = [];
    private List<string> _collectedStories = [];
    /// <summary>
    /// The id of the route last known as current, kept so that a change can be told from an
    /// ordinary concert update.
    /// </summary>
    private string? _currentRoute;
    private bool _isReminderShown;
    private bool _isNewPlayer;

    public Observable<Unit> CurrentRouteUpdated => _currentRouteUpdated;

    /// <summary>Emits once a route's or story's reward is on record as collected.</summary>
    public Observable<Unit> RewardCollected => _rewardCollected;

    /// <summary>The number of concerts up to which the player has seen the car drive.</summary>
    public ReadOnlyReactiveProperty<int> LastCarPosition => _lastCarPosition;

    public void Initialize()
    {
        // Sets the starting point without emitting, so that beginning a game does not count as a
        // change of route.
        signals.Subscribe<GameSignals.GameOnSignal>(() => _currentRoute = GetCurrentRouteSetting()?.Id);
        signals.Subscribe<ConcertSignals.ConcertUpdated>(() =>
        {
            // The var pattern also matches null, so it merely names the value; the comparison
            // decides whether to emit.
            if (GetCurrentRouteSetting()?.Id is var route && route != _currentRoute)
            {
                _currentRoute = route;
                _currentRouteUpdated.OnNext(Unit.Default);
            }
        });
    }

    /// <summary>Beyond the end of the road the last route stays current.</summary>
    public RoadToGloryRouteSettings? GetCurrentRouteSetting() => Array.Find(routes.GetItems(), IsCurrent) ?? routes.GetItems().LastOrDefault();

    /// <summary>
    /// Returns the registry's whole list of routes, not just the current one.
    /// </summary>
    public RoadToGloryRouteSettings[] GetCurrentRouteSettings() => routes.GetItems();

    public RoadToGloryCitySettings[] GetCitySettings() => cities.GetItems();

    public RoadToGloryRouteSettings? GetRouteSetting(string? id) => routes.GetById(id);

    public RoadToGloryCitySettings? GetCitySetting(string? id) => cities.GetById(id);

    /// <summary>
    /// Counted from 1; an unknown id gives 0, because FindIndex returns -1.
    /// </summary>
    public int GetRouteNumber(string? routeId) => Array.FindIndex(routes.GetItems(), route => route.Id == routeId) + 1;

    public bool IsRouteRewardCollected(string? routeId) => routeId is not null && _collectedRoutes.Contains(routeId);

    public bool CanCollectRouteReward() => Array.Exists(routes.GetItems(), route => CanCollectRouteReward(route.Id));

    /// <summary>
    /// The end must lie below the completed number: for a route ending at 7, 7 completed is not
    /// enough and 8 is.
    /// </summary>
    public bool CanCollectRouteReward(string? routeId) =>
        GetRouteSetting(routeId) is { } route
        && GameExtensions.ParseConcertNumber(route.EndConcertId) < concerts.MaxCompletedConcertNumber
        && !IsRouteRewardCollected(routeId);

    /// <summary>
    /// Starts with the answer at the time of the call, then asks again after concert updates and
    /// collected rewards, the two things on which the answer depends.
    /// </summary>
    public ReadOnlyReactiveProperty<bool> CanCollectRouteRewardAsOservable() =>
        signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable().Merge(_rewardCollected)
            .Select(_ => CanCollectRouteReward())
            .ToReadOnlyReactiveProperty(CanCollectRouteReward());

    /// <summary>
    /// Puts the route on record but does not check whether the reward is due; that is for the
    /// caller to ask first.
    /// </summary>
    public void CollectRouteReward(string routeId) => Record(_collectedRoutes, routeId);

    public bool IsStoryRewardCollected(string? storyId) => storyId is not null && _collectedStories.Contains(storyId);

    public void CollectStoryReward(string storyId) => Record(_collectedStories, storyId);

    /// <summary>
    /// Call this once the car has been shown driving; it moves the remembered position up to the
    /// completed concerts.
    /// </summary>
    public void SetupNewCarPosition() => _lastCarPosition.Value = concerts.MaxCompletedConcertNumber;

    public bool GetReminderShown() => _isReminderShown;

    public void SetReminderShown(bool isShown) => _isReminderShown = isShown;

    /// <summary>Whether the player began when there was a map already.</summary>
    public bool IsNewPlayer() => _isNewPlayer;

    /// <summary>
    /// Leaves the road as it is, so collected rewards outlast a prestige.
    /// </summary>
    public void PrestigeReset()
    {
    }

    /// <summary>
    /// Clears the collected rewards without emitting RewardCollected. The car's position, the
    /// reminder and the mark of a new player stay.
    /// </summary>
    public void ResetProgress()
    {
        _collectedRoutes = [];
        _collectedStories = [];
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.RouteRewardedIds = [.. _collectedRoutes];
        playerData.StoriesRewardedIds = [.. _collectedStories];
        playerData.LastCarPosition = _lastCarPosition.Value;
        playerData.IsRoadToGloryReminderShown = _isReminderShown;
        playerData.IsNewPlayer = _isNewPlayer;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        // Once set, the mark stays: a save with 0 concerts passed makes the player new, and the
        // same save at 12 still is. A player whose first load here has 12 passed and no mark stays
        // an old one.
        playerData.IsNewPlayer |= playerData.ConcertsPassed <= 0;
        // Copied into new lists, so collecting later does not alter the loaded data before the
        // next save.
        _collectedRoutes = [.. playerData.RouteRewardedIds];
        _collectedStories = [.. playerData.StoriesRewardedIds];
        _lastCarPosition.Value = playerData.LastCarPosition;
        _isReminderShown = playerData.IsRoadToGloryReminderShown;
        _isNewPlayer = playerData.IsNewPlayer;
    }

    public void Dispose()
    {
        _currentRouteUpdated.Dispose();
        _rewardCollected.Dispose();
        _lastCarPosition.Dispose();
    }

    private bool IsCurrent(RoadToGloryRouteSettings route) => concerts.IsMaxCompletedConcertInRange(
        GameExtensions.ParseConcertNumber(route.StartConcertId), GameExtensions.ParseConcertNumber(route.EndConcertId));

    /// <summary>
    /// Adds the id before emitting, so that listeners who ask the service at once find the reward
    /// collected. A repeated id neither doubles the entry nor emits.
    /// </summary>
    private void Record(List<string> collected, string id)
    {
        if (!collected.Contains(id))
        {
            collected.Add(id);
            _rewardCollected.OnNext(Unit.Default);
        }
    }
}
