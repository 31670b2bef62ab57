using Korvalith.Game.Analytics.Events;

namespace Korvalith.Game.Analytics.Handlers;

/// <summary>Passes events on to one of those who study the game.</summary>
public interface IAnalyticsHandler
{
    /// <summary>Offers an event. The handler decides whether it sends it.</summary>
    void SendEvent(GameEvent? eventItem);

    /// <summary>Keeps what is left for the next start.</summary>
    void Save();
}
