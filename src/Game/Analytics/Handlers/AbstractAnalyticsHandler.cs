/*
 * Forwards game events and confirmed purchases to one outside analytics service through the shared
 * sink. The constructor starts the service if the registry has a key for it, and sets the status
 * on which sending depends. SendEvent filters an event, asks the derived class for its name and
 * parameters, strips the purchase secrets and passes it on; purchases come separately over the
 * signal bus. Derived classes supply NameOf and ParametersOf, and AnalyticsServices bundles what
 * the handlers need.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Analytics.Platforms;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.DevTools;
using R3;

namespace Korvalith.Game.Analytics.Handlers;

/// <summary>What the handlers of outside services share. A service without a key hears nothing.</summary>
public abstract class AbstractAnalyticsHandler : IAnalyticsHandler, IInitIndicatable, IDisposable
{
    private readonly AnalyticsPlatform _platform;
    private readonly AnalyticsServices _services;
    /// <summary>
    /// Class names of the wanted events; an empty list lets all of them through.
    /// </summary>
    private readonly IReadOnlyList<string> _allowedEvents;
    private readonly ReactiveProperty<bool> _initStatus = new();

    protected AbstractAnalyticsHandler(AnalyticsPlatform platform, AnalyticsServices services)
    {
        (_platform, _services) = (platform, services);
        _allowedEvents = services.Registry.AllowedEvents(platform);
        // Without a key the status stays false, and CanSendAnyEvent blocks both events and
        // purchases.
        if (services.Registry.SDKKey(platform) is { } key)
        {
            services.Sink.Start(platform, key);
            _initStatus.Value = true;
        }

        services.Signals.Subscribe<AnalyticsSignals.IapPurchase>(ProcessPurchase);
    }

    public string Id => _platform.ToString();

    public IndicationSource IndicationSource => IndicationSource.Analytics;

    public ReadOnlyReactiveProperty<bool> InitStatus => _initStatus;

    /// <summary>Test users are reported only when a developer wants it.</summary>
    protected virtual bool CanSendAnyEvent =>
        _initStatus.Value && (!_services.Player.IsTestUser || _services.DebugSettings?.GetAllowSendEventsForTestUsers() == true);

    public void SendEvent(GameEvent? eventItem)
    {
        // The class name is compared, not EventName, so a custom event is allowed by its class
        // whatever name it carries.
        if (eventItem is null || !CanSendAnyEvent || (_allowedEvents.Count > 0 && !_allowedEvents.Contains(eventItem.GetEventName())))
        {
            return;
        }

        if (NameOf(eventItem) is { } name)
        {
            // Must be a dictionary that may be changed, since the secrets are removed from it in
            // place.
            var parameters = ParametersOf(eventItem);
            foreach (var secret in InAppPurchaseEvent.Secrets)
            {
                parameters.Remove(secret);
            }

            _services.Sink.SendEvent(_platform, name, parameters);
            LogInfo($"Log Event {name} with parameters {parameters.GetLog()} ");
        }
    }

    /// <summary>
    /// Nothing to keep here: events go to the sink at once.
    /// </summary>
    public void Save()
    {
    }

    public void Dispose() => _initStatus.Dispose();

    /// <summary>The name by which the service knows the event; none for an event that it doesn't want.</summary>
    protected abstract string? NameOf(GameEvent eventItem);

    protected abstract Dictionary<string, object?> ParametersOf(GameEvent eventItem);

    /// <summary>
    /// A key that occurs twice makes ToDictionary throw.
    /// </summary>
    protected static Dictionary<string, object?> OwnParameters(GameEvent eventItem) =>
        eventItem.GetChildEventParams().ToDictionary(parameter => parameter.Key, object? (parameter) => parameter.Value);

    private void ProcessPurchase(AnalyticsSignals.IapPurchase purchase)
    {
        // The price comes from the metadata, so a purchase without it isn't reported; a missing
        // store id or currency goes out as empty text. The allowed list doesn't apply here.
        if (CanSendAnyEvent && purchase.Metadata is { } price)
        {
            _services.Sink.SendPurchase(_platform, purchase.Definition?.StoreSpecificId ?? "", price.LocalizedPrice, price.IsoCurrencyCode ?? "");
            LogInfo($"send purchase event -----> {purchase.Definition?.Id}");
        }
    }

    private void LogInfo(string message)
    {
        if (_services.Registry.IsVerboseAnalytics)
        {
            PlatformLog.Info($"[{Id}AnalyticsHandler] {message}");
        }
    }
}

/// <summary>What every handler of an outside service works with.</summary>
public sealed class AnalyticsServices(SignalBus signals, AnalyticsRegistry registry, IAnalyticsSink sink, PlayerModel player, DebugSettings? debugSettings = null)
{
    public SignalBus Signals => signals;

    public AnalyticsRegistry Registry => registry;

    public IAnalyticsSink Sink => sink;

    public PlayerModel Player => player;

    /// <summary>
    /// Null counts as no permission, so test users aren't reported then.
    /// </summary>
    public DebugSettings? DebugSettings => debugSettings;
}
