using R3;

namespace Korvalith.Game.Analytics.Events;

/// <summary>
/// Something that the player did or that happened. The names and the order of its members are the backend's; the earlier event that
/// caused it is its source.
/// </summary>
public abstract class GameEvent
{
    protected GameEvent(string? sourceName = null)
    {
        EventName = GetType().Name;
        EventSourceName = sourceName;
    }

    protected GameEvent(string sourceName, Guid sourceId)
        : this(sourceName) => EventSourceId = sourceId;

    /// <summary>Without a readable id the event has no source.</summary>
    protected GameEvent(string sourceName, string? sourceId)
        : this()
    {
        if (Guid.TryParse(sourceId, out var id))
        {
            EventSourceId = id;
            EventSourceName = sourceName;
        }
    }

    public bool SourcePoint { get; set; }

    public bool NeedSource { get; set; }

    public Guid EventId { get; set; } = Guid.NewGuid();

    public string EventName { get; set; }

    /// <summary>As a Windows file time.</summary>
    public long LocalUtcTime { get; set; } = Now;

    public Guid EventSourceId { get; set; }

    public string? EventSourceName { get; set; }

    public string? GameDataVersion { get; set; }

    public string? DeviceId { get; set; } = "";

    public string? DeviceName { get; set; }

    public string? DeviceType { get; set; }

    public Guid SessionId { get; set; }

    public string? ProfileId { get; set; }

    public string? ServerName { get; set; }

    public string? IPAddress { get; set; }

    public DateTime Created { get; set; }

    public uint ProfileVersion { get; set; }

    protected static long Now => ObservableSystem.DefaultTimeProvider.GetUtcNow().ToFileTime();
}
