/*
 * Defines the events that EventsService creates, stores and sends, and the store it needs for
 * those that wait. The base class fills in name, id and local time at construction; the rest is
 * left to whoever creates the event.
 */
namespace Korvalith.Game.Backend.Client;

/// <summary>An event of the client's own. The game's events go their own way, through the analytics handlers.</summary>
public abstract class StrovenixEvent
{
    /// <summary>
    /// GetType gives the concrete class, so a StartSessionEvent is named "StartSessionEvent".
    /// Renaming a class therefore changes the name that is sent.
    /// </summary>
    protected StrovenixEvent() => EventName = GetType().Name;

    /// <summary>
    /// Stays at DateTime.MinValue until it is set, unlike LocalUtcTime.
    /// </summary>
    public DateTime Created { get; set; }
    public Guid SessionId { get; set; }
    public Guid EventId { get; } = Guid.NewGuid();
    public string EventName { get; }
    /// <summary>
    /// Taken when the event is made, so a stored event keeps that moment however late it is sent.
    /// </summary>
    public DateTime LocalUtcTime { get; } = DateTime.UtcNow;
    public Guid EventSourceId { get; set; }
    public string? EventSourceName { get; set; }
    public string? GameDataVersion { get; set; }
}

public sealed class StartSessionEvent : StrovenixEvent
{
    public string? DeviceName { get; set; }
    public string? DeviceType { get; set; }
    public string? DeviceId { get; set; }
    public string? ServerName { get; set; }
    public string? IPAddress { get; set; }
}

/// <summary>
/// Adds no fields: only its name sets it apart.
/// </summary>
public sealed class EndSessionEvent : StrovenixEvent;

public sealed class InAppPurchaseEvent : StrovenixEvent
{
    public string? Id { get; set; }
    public string? IapId { get; set; }
    public string? ProductName { get; set; }
    public decimal Price { get; set; }
    public string? CurrencyName { get; set; }
    public string? TransactionId { get; set; }
    public string? Receipt { get; set; }
    public int Quantity { get; set; }
    public string? BundleId { get; set; }
}

/// <summary>Keeps events until they are sent.</summary>
public interface ILocalStorageEvent
{
    void Write<T>(T storedEvent)
        where T : notnull;

    /// <summary>
    /// EventsService copies the result into an array before sending and calls Clear separately, so
    /// reading shouldn't remove anything.
    /// </summary>
    IEnumerable<object> ReadAll();

    void Clear();
}
