namespace Korvalith.Game.Events.Live;

/// <param name="EventId">The event that a live event's window shows.</param>
public sealed record GameEventWindowData(string EventId);
