/*
 * Passes notifications on to the platform's handler and keeps a list of them, from which the
 * questions by channel id are answered. Clearing empties both.
 */
using System.Globalization;
using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Notifications;

/// <summary>Keeps account of the notifications that are on their way.</summary>
public sealed class LocalPushNotificationService(IPushNotificationHandler notificationHandler)
{
    /// <summary>
    /// Entries leave only through ClearNotifications. One whose delay has run out still counts as
    /// scheduled.
    /// </summary>
    private readonly List<NotificationData> _scheduledNotificationData = [];

    public void Schedule(NotificationData notificationData)
    {
        Tell(string.Create(CultureInfo.InvariantCulture, $"scheduled {notificationData.ChannelId} on {DateTime.Now.AddSeconds(notificationData.DelaySeconds)}"));
        _scheduledNotificationData.Add(notificationData);
        notificationHandler.Schedule(notificationData);
    }

    public void ClearNotifications()
    {
        // Told before the list is emptied, or the count would read 0.
        Tell($"Cleared {_scheduledNotificationData.Count} notifications");
        _scheduledNotificationData.Clear();
        notificationHandler.ClearNotifications();
    }

    /// <summary>
    /// Compares the channel id exactly, including upper and lower case.
    /// </summary>
    public int SchedulesCountByType(string id) => _scheduledNotificationData.Count(notification => notification.ChannelId == id);

    public bool IsNotificationDataScheduled(string channelId) => SchedulesCountByType(channelId) > 0;

    public bool IsNotificationDataScheduledMoreThanOnce(string channelId) => SchedulesCountByType(channelId) > 1;

    public bool IsAnyNotificationDataScheduled() => _scheduledNotificationData.Count > 0;

    private static void Tell(string message) => new Log().Custom("[LocalPushNotifications]").Custom(message).PrintLog();
}
