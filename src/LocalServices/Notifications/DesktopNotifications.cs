using Korvalith.Engine.Platform;
using Korvalith.Game.Analytics.Notifications;

namespace Korvalith.LocalServices.Notifications;

/// <summary>
/// Waits in the running program until a notification is due and writes it into the log. The game's own clocks stand still while its window
/// is minimised, so this one is the machine's.
/// </summary>
public sealed class DesktopNotifications : IPushNotificationHandler, IDisposable
{
    private readonly List<ITimer> _pending = [];

    public void Schedule(NotificationData notificationData) => _pending.Add(TimeProvider.System.CreateTimer(
        Show, notificationData, TimeSpan.FromSeconds(notificationData.DelaySeconds), Timeout.InfiniteTimeSpan));

    public void ClearNotifications()
    {
        _pending.ForEach(timer => timer.Dispose());
        _pending.Clear();
    }

    public void Dispose() => ClearNotifications();

    private static void Show(object? notification)
    {
        var (_, title, body, _) = (NotificationData)notification!;
        PlatformLog.Info($"[LocalPushNotifications] {title}: {body}");
    }
}
