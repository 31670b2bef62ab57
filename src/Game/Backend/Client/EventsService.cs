/*
 * Sends analytics events at once through SendEvents, or stores them through AddEvent for a later
 * SendAllEvent. The store comes from outside, so InitStorageEvent has to run before anything that
 * touches it. Sending leaves the store as it is; emptying it is a separate call to
 * ClearEventStorage.
 */
namespace Korvalith.Game.Backend.Client;

/// <summary>The analytics channel, with a place for events that can wait.</summary>
public sealed class EventsService(HttpTransport transport) : BaseService(transport)
{
    private ILocalStorageEvent? _storageEvent;

    public Guid SessionId { get; set; } = Guid.NewGuid();

    private ILocalStorageEvent Storage => _storageEvent ?? throw new InvalidOperationException("Didn't initialized LocalStorageEvent");

    public Task<StrovenixResponse> SendEvents(IEnumerable<object> events) =>
        Transport.PostRequestAsync(Route("/api/SendEvents"), WireJson.Write(events.ToArray()), requestIsNeedAuth: true);

    public void InitStorageEvent(ILocalStorageEvent storageEvent) => _storageEvent = storageEvent;

    public void AddEvent<T>(T storedEvent)
        where T : notnull => Storage.Write(storedEvent);

    /// <summary>
    /// Stamps the current SessionId, so events made before that property is changed keep the old
    /// one.
    /// </summary>
    public T CreateEvent<T>()
        where T : StrovenixEvent, new() => new() { SessionId = SessionId };

    /// <summary>
    /// Without a store this throws at the call itself, not through the returned task.
    /// </summary>
    public Task<StrovenixResponse> SendAllEvent() => SendEvents(Storage.ReadAll());

    public void ClearEventStorage() => Storage.Clear();

    public EndSessionEvent EndSession() => CreateEvent<EndSessionEvent>();
}
