/*
 * Holds one timer for each waiting city and looks up the prices for finishing a quest or skipping
 * a wait. SetContainerTimeout starts or replaces a timer, which calls FinishContainerTimeout
 * itself when no time is left; calling that method earlier cuts the wait short. Every timer leaves
 * through Drop, which also disposes it. Saving stores the end times, and loading builds the timers
 * anew from them.
 */
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Progression.Road;
using R3;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Lets a city without quests wait for new ones, and knows what impatience costs there.</summary>
public sealed class QuestTimeoutService(
    QuestService quests, RoadToGloryService road, TimeService time, GeneralQuestSettings general, Func<GameTimeTimer> createTimer)
    : IGameService, IPlayerStateInitializer, IDisposable
{
    private readonly Dictionary<string, GameTimeTimer> _timers = [];
    private readonly Subject<string> _containerTimeoutUpdated = new();

    /// <summary>Tells cities whose wait began or ended.</summary>
    public Observable<string> ContainerTimeoutUpdated => _containerTimeoutUpdated;

    public CurrencyType GetCurrencyType() => general.SkipTimeoutsCurrencyType;

    public Currency? GetQuestCompletionPrice(string questId) => PriceIn(quests.GetContainerIdByQuestId(questId), prices => prices.FinishNowPrice);

    public Currency? GetSkipContainerTimeoutPrice(string? containerId) => PriceIn(containerId, prices => prices.SkipNewQuestsTimerPrice);

    /// <summary>
    /// False both for a city without a timer and for one whose timer has ended but is still in the
    /// dictionary.
    /// </summary>
    public bool ContainerHasActiveTimeout(string? containerId) => GetContainerTimeoutTimer(containerId) is { IsTimeEnded: false };

    /// <summary>
    /// A dictionary throws on a null key, so a null id is looked up as an empty one.
    /// </summary>
    public GameTimeTimer? GetContainerTimeoutTimer(string? containerId) => _timers.GetValueOrDefault(containerId ?? "");

    /// <summary>
    /// The end is a point in game time, not a duration: at second 1000 with a timeout of 600 it is
    /// 1600.
    /// </summary>
    public void SetContainerTimeout(string containerId) => SetContainerTimeout(containerId, time.GameNowTotalSeconds + general.NewQuestsTimeoutSeconds);

    public void SetContainerTimeout(string containerId, long endTime)
    {
        // The old timer has to go first, because Add throws on a key that is present and the old
        // timer would go on running.
        Drop(containerId);
        var timer = createTimer();
        timer.Initialize(endTime);
        timer.TimeChanged += left =>
        {
            if (left <= 0)
            {
                FinishContainerTimeout(containerId);
            }
        };
        _timers.Add(containerId, timer);
        _containerTimeoutUpdated.OnNext(containerId);
    }

    public void FinishContainerTimeout(string containerId)
    {
        // Dropped before the stream fires, so listeners already find no timer for the city. They
        // are told even if there was none.
        Drop(containerId);
        _containerTimeoutUpdated.OnNext(containerId);
    }

    public void PrestigeReset()
    {
    }

    public void ResetProgress()
    {
        // The keys are copied because Drop removes entries during the loop. Unlike
        // FinishContainerTimeout, this tells no listener.
        foreach (var id in _timers.Keys.ToArray())
        {
            Drop(id);
        }
    }

    public void SaveToPlayerState(PlayerData playerData) =>
        playerData.QuestContainerTimers = _timers.ToDictionary(timer => timer.Key, timer => timer.Value.TimerEndSeconds);

    public void LoadFromPlayerState(PlayerData playerData)
    {
        // Clears first, so that a city missing from the saved data doesn't keep its former timer.
        ResetProgress();
        foreach (var (id, endTime) in playerData.QuestContainerTimers)
        {
            SetContainerTimeout(id, endTime);
        }
    }

    public void Dispose()
    {
        ResetProgress();
        _containerTimeoutUpdated.Dispose();
    }

    private void Drop(string containerId)
    {
        if (_timers.Remove(containerId, out var timer))
        {
            timer.Dispose();
        }
    }

    /// <summary>
    /// Uses the first price row whose route contains the city, and the callback picks the price
    /// from it. A city that no row covers is logged and gets null, which callers must tell apart
    /// from a price of zero.
    /// </summary>
    private Currency? PriceIn(string? cityId, Func<QuestPricesSettings, double> price)
    {
        if (Array.Find(general.QuestPricesSettings, row => road.GetRouteSetting(row.RouteId)?.CityIds.Contains(cityId) == true) is { } prices)
        {
            return new Currency(price(prices));
        }

        new Log().Quest(cityId).Custom("ContainerId is null or empty or wasn't found by dictionary!").PrintError();
        return null;
    }
}
