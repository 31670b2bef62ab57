/*
 * Declares signal bus messages of analytics, one of them empty and one that carries an event to
 * send.
 */
using Korvalith.Game.Analytics.Events;

namespace Korvalith.Game.Analytics;

public static partial class AnalyticsSignals
{
    public sealed class ConnectRequest;

    /// <summary>Reports an event to whoever studies the game.</summary>
    public sealed class SendEventRequest(GameEvent? gameEvent, bool immediateSending = false)
    {
        /// <summary>
        /// May be null; the handlers drop such a request.
        /// </summary>
        public GameEvent? Event { get; } = gameEvent;

        public bool ImmediateSending { get; } = immediateSending;
    }
}
