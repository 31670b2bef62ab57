/*
 * Spreads each event over the analytics handlers, either at once or as a timed journey with one
 * handler per second. Events arrive through the signal bus or a direct call to SendEvents. A
 * journey stays in _onTheirWay until its first tick, and when the game quits SaveEvents hands
 * those still there to the backend before all handlers save.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Analytics.Handlers;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using R3;

namespace Korvalith.Game.Analytics;

/// <summary>Hands every event to one handler a second, the backend first.</summary>
public sealed class NetworkEventController : IDisposable
{
    private static readonly TimeSpan _delay = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan _allowedTimeOffsetFromServer = TimeSpan.FromMinutes(5);

    private readonly IAnalyticsHandler[] _analyticsHandlers;
    private readonly TimeService _timeService;
    /// <summary>
    /// Holds only journeys whose first tick is still to come, so an entry here means that no
    /// handler has had the event from that journey.
    /// </summary>
    private readonly Dictionary<GameEvent, IDisposable> _onTheirWay = [];

    public NetworkEventController(
        SignalBus signals,
        BackendAnalyticsHandler backend,
        FlurryAnalyticsHandler flurry,
        FacebookAnalyticsHandler facebook,
        SingularAnalyticsHandler singular,
        VornicAnalyticsHandler vornic,
        AppMetricaHandler appMetrica,
        TimeService timeService)
    {
        // The backend must stay at index 0: journeys start there, and SaveEvents sends to that
        // index.
        _analyticsHandlers = [backend, flurry, facebook, singular, vornic, appMetrica];
        _timeService = timeService;
        new Log().Custom($"NetworkEventController construct with {_analyticsHandlers.Length} handlers").PrintLog();
        signals.Subscribe<AnalyticsSignals.SendEventRequest>(request => SendEvents(request.Event, request.ImmediateSending));
        signals.Subscribe<GameSignals.GameQuit>(SaveEvents);
    }

    public void SendEvents(GameEvent? eventData, bool immediateSending)
    {
        if (eventData is null)
        {
            return;
        }

        if (immediateSending)
        {
            CheckOrUpdateEventTimeIfCheating(eventData);
            Array.ForEach(_analyticsHandlers, handler => Send(handler, eventData));
            return;
        }

        var next = 0;
        var journey = new SingleAssignmentDisposable();
        // Entered before the subscription exists, so that the first tick finds the entry to
        // remove; the empty disposable is filled in on the next line.
        _onTheirWay[eventData] = journey;
        // The first tick comes after one second, not at once: the backend hears at second 1,
        // Flurry at 2 and AppMetrica at 6. Take ends the journey after as many ticks as there are
        // handlers, which keeps next within the array.
        journey.Disposable = Observable.Interval(_delay).Take(_analyticsHandlers.Length).Subscribe(_ =>
        {
            // Whoever quits now has been told to the backend already.
            _onTheirWay.Remove(eventData);
            CheckOrUpdateEventTimeIfCheating(eventData);
            Send(_analyticsHandlers[next++], eventData);
        });
    }

    /// <summary>An event from the future comes from a clock that was set ahead.</summary>
    public void CheckOrUpdateEventTimeIfCheating(GameEvent eventData)
    {
        // Only a lead of more than five minutes is corrected: an event six minutes ahead is set to
        // the present, while one four minutes ahead or in the past keeps its time.
        if (DateTime.FromFileTimeUtc(eventData.LocalUtcTime) - _timeService.RealNowDateTime > _allowedTimeOffsetFromServer)
        {
            eventData.LocalUtcTime = _timeService.RealNowDateTime.ToFileTimeUtc();
        }
    }

    /// <summary>What nobody has heard yet goes to the backend's handler, which keeps it.</summary>
    public void SaveEvents()
    {
        // Works on a copy, so the loop doesn't depend on the map staying unchanged while handlers
        // run.
        foreach (var (eventData, journey) in _onTheirWay.ToArray())
        {
            journey.Dispose();
            Send(_analyticsHandlers[0], eventData);
        }

        _onTheirWay.Clear();
        Array.ForEach(_analyticsHandlers, handler => handler.Save());
    }

    public void Dispose()
    {
        foreach (var journey in _onTheirWay.Values)
        {
            journey.Dispose();
        }
    }

    // One service that fails keeps the event from nobody else.
    private static void Send(IAnalyticsHandler handler, GameEvent eventData)
    {
        // Without the catch, an exception would leave Array.ForEach or the loop in SaveEvents, and
        // later handlers or events would be skipped.
        try
        {
            handler.SendEvent(eventData);
        }
        catch (Exception problem)
        {
            PlatformLog.Error($"{handler.GetType().Name} can't send {eventData.EventName}: {problem}");
        }
    }
}
