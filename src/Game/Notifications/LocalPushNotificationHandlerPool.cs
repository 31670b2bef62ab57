/*
 * Asks the container for the handlers of a notification type on the first request and keeps the
 * list, so later requests for that type get the same list back.
 */
using Korvalith.Engine.Composition;

namespace Korvalith.Game.Notifications;

/// <summary>Finds who knows about a kind of notification.</summary>
public sealed class LocalPushNotificationHandlerPool(IContainer container)
{
    private readonly Dictionary<PushNotificationType, IReadOnlyList<IPushNotificationDataHandler>> _handlers = [];

    public IReadOnlyList<IPushNotificationDataHandler> Resolve(PushNotificationType type)
    {
        if (!_handlers.TryGetValue(type, out var handlers))
        {
            _handlers.Add(type, handlers = container.ResolveAll<IPushNotificationDataHandler>(type));
        }

        return handlers;
    }
}
