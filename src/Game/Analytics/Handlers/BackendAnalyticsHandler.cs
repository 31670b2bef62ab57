/*
 * Sends events to the game's backend with at most one batch under way. SendEvent filters an event,
 * remembers its id, fills in device and source data, turns it into JSON and passes it to
 * SendEvents, which sends it or, while _pendingEvents is occupied, adds it to _eventsBuffer. A
 * success sends the buffer as the next batch; a failure puts the batch into the buffer and may
 * start a timer. Save writes both lists to the preferences, and the constructor loads them at the
 * next start.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Settings;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Analytics.Platforms;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Storage;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.Game.Analytics.Handlers;

/// <summary>
/// Delivers events to the game's own backend, one batch at a time. What fails is tried again, goes along with the next success, or
/// waits for the next start.
/// </summary>
public sealed class BackendAnalyticsHandler : IAnalyticsHandler, IInitIndicatable, IDisposable
{
    private const int MaxAttemptsRepeatSend = 5;
    private const int LastSentEventsBuffer = 50;
    private const int MostKept = 500;

    private static readonly TimeSpan _repeatTimeout = TimeSpan.FromSeconds(1);

    private readonly GameDataService _gameDataService;
    private readonly INetworkDataService _networkDataService;
    private readonly AuthHelper _device;
    private readonly IPreferences _preferences;
    private readonly IReadOnlyList<string> _allowedEvents;
    private readonly bool _showDebug;
    private readonly List<(string Name, Guid Id)> _lastSentEvents = [];
    private readonly SerialDisposable _timeoutStream = new();
    private readonly ReactiveProperty<bool> _initStatus = new();
    private List<JsonElement> _eventsBuffer;
    /// <summary>
    /// Not empty while a batch is under way; that is what holds back the next one.
    /// </summary>
    private List<JsonElement> _pendingEvents = [];
    private int _sendAttempts;

    public BackendAnalyticsHandler(
        GameDataService gameDataService, INetworkDataService networkDataService, AnalyticsRegistry registry, AuthHelper device, IPreferences preferences)
    {
        (_gameDataService, _networkDataService, _device, _preferences) = (gameDataService, networkDataService, device, preferences);
        _allowedEvents = registry.AllowedEvents(AnalyticsPlatform.Backend);
        _showDebug = registry.IsVerboseAnalytics;

        // They go along with the first batch that arrives.
        _eventsBuffer = preferences.LoadObjects<JsonElement>(PathContainer.EVENTS_PREFS_KEY);
        // Cleared once loaded: from here on the events live in memory until Save.
        preferences.ClearData(PathContainer.EVENTS_PREFS_KEY);
    }

    public string Id => "Backend";

    public IndicationSource IndicationSource => IndicationSource.Analytics;

    /// <summary>Whether the last batch arrived.</summary>
    public ReadOnlyReactiveProperty<bool> InitStatus => _initStatus;

    public void SendEvent(GameEvent? eventItem)
    {
        if (eventItem is null || (_allowedEvents.Count > 0 && !_allowedEvents.Contains(eventItem.EventName)))
        {
            return;
        }

        LogInfo($" SendEvent {eventItem.EventName}");
        Remember(eventItem);
        Decorate(eventItem);
        _sendAttempts = 0;
        // A waiting retry is dropped, since the result of the batch now sent or under way either
        // sends the buffer or starts a new timer.
        _timeoutStream.Disposable = null;

        // Written down now: other handlers see the same object later.
        SendEvents([EventJson.Write(eventItem)]);
    }

    public void Save()
    {
        // The batch under way counts as unsent, as its result isn't known yet. Beyond 500 the
        // front is cut: with 3 pending and 499 buffered events, the first 2 pending ones are
        // dropped.
        var left = _pendingEvents.Concat(_eventsBuffer).TakeLast(MostKept).Select(WithoutSecrets).ToArray();
        if (left.Length > 0)
        {
            _preferences.SaveObjects(left, PathContainer.EVENTS_PREFS_KEY);
        }
    }

    public void Dispose()
    {
        _timeoutStream.Dispose();
        _initStatus.Dispose();
    }

    private static JsonNode WithoutSecrets(JsonElement written)
    {
        var kept = JsonObject.Create(written)!;
        foreach (var secret in InAppPurchaseEvent.Secrets.Where(kept.ContainsKey))
        {
            // Set to null and not removed, so that the member stays in the JSON.
            kept[secret] = null;
        }

        return kept;
    }

    private void Remember(GameEvent eventItem)
    {
        // Checked before adding, so the list grows to 51 entries and then stays there.
        if (_lastSentEvents.Count > LastSentEventsBuffer)
        {
            _lastSentEvents.RemoveAt(0);
        }

        _lastSentEvents.Add((eventItem.EventName, eventItem.EventId));
    }

    private void Decorate(GameEvent eventItem)
    {
        eventItem.GameDataVersion = _gameDataService.CurrentGameDataVersion.ToString();
        eventItem.DeviceId = _device.DeviceId;
        eventItem.DeviceName = _device.DeviceName;
        eventItem.DeviceType = AuthHelper.DeviceType;
        if (!string.IsNullOrEmpty(eventItem.EventSourceName) && eventItem.EventSourceId == Guid.Empty)
        {
            // The match is on EventName, among the events remembered in this run. If none fits,
            // FindLast gives a default tuple and the id stays Guid.Empty.
            eventItem.EventSourceId = _lastSentEvents.FindLast(sent => sent.Name == eventItem.EventSourceName).Id;
        }
    }

    private void SendEvents(List<JsonElement> events)
    {
        // An empty buffer ends the chain of batches that follow a success.
        if (events.Count == 0)
        {
            return;
        }

        if (_pendingEvents.Count > 0)
        {
            _eventsBuffer.AddRange(events);
            return;
        }

        // Set before the call, so it holds even if the callback runs at once.
        _pendingEvents = events;
        _networkDataService.SendEvents(NetworkDataBuilder.CreateSaveEventsData(events.Cast<object>()), succeeded =>
        {
            // Emptied first, or SendUnSentEvents would find a batch under way and just put the
            // events back.
            _pendingEvents = [];
            if (succeeded)
            {
                SendUnSentEvents();
            }
            else
            {
                _eventsBuffer.AddRange(events);
                RetryLater();
            }

            _initStatus.Value = succeeded;
            LogInfo($"SendEvent {events.Count} result is {succeeded}");
        });
    }

    private void RetryLater()
    {
        // A backend that is out of reach all day must not fill the memory.
        _eventsBuffer.RemoveRange(0, Math.Max(0, _eventsBuffer.Count - MostKept));
        // After a first failure and five failed retries, each a second after the last failure, no
        // timer is started; the events wait in the buffer until a new event resets the count.
        if (_sendAttempts < MaxAttemptsRepeatSend)
        {
            _sendAttempts++;
            _timeoutStream.Disposable = Observable.Timer(_repeatTimeout).Subscribe(_ => SendUnSentEvents());
        }
    }

    private void SendUnSentEvents()
    {
        // Swapped for a new list first, because SendEvents keeps this one as the pending batch
        // while _eventsBuffer goes on filling; one shared list would mix the two.
        var events = _eventsBuffer;
        _eventsBuffer = [];
        SendEvents(events);
    }

    private void LogInfo(string message)
    {
        if (_showDebug)
        {
            PlatformLog.Info($"[BackendAnalyticsHandler] {message}");
        }
    }
}
