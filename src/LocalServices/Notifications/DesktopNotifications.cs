using Korvalith.Engine.Platform;
using Korvalith.Game.Notifications;
using Tmds.DBus.Protocol;

namespace Korvalith.LocalServices.Notifications;

/// <summary>
/// Waits in the running program until a notification is due and hands it to the desktop, where there is one that takes it. The game's own
/// clocks stand still while its window is minimised, so this one is the machine's.
/// </summary>
public sealed class DesktopNotifications : IPushNotificationHandler, IDisposable
{
    // A timer can't wait longer, and no program waits minimised for that long.
    private const double LongestDelay = 49 * 86_400;

    private readonly Lock _gate = new();
    private readonly List<ITimer> _pending = [];
    private readonly List<uint> _shown = [];
    private int _absence;

    public void Schedule(NotificationData notificationData)
    {
        if (notificationData.DelaySeconds > LongestDelay)
        {
            return;
        }

        lock (_gate)
        {
            var absence = _absence;
            _pending.Add(TimeProvider.System.CreateTimer(
                _ => _ = Show(notificationData, absence), null, TimeSpan.FromSeconds(notificationData.DelaySeconds), Timeout.InfiniteTimeSpan));
        }
    }

    public void ClearNotifications()
    {
        uint[] shown;
        lock (_gate)
        {
            _absence++;
            _pending.ForEach(timer => timer.Dispose());
            _pending.Clear();
            shown = [.. _shown];
            _shown.Clear();
        }

        foreach (var id in shown)
        {
            _ = Try(() => DesktopBubbles.Close(id));
        }
    }

    public void Dispose() => ClearNotifications();

    private async Task Show(NotificationData notification, int absence)
    {
        PlatformLog.Info($"[LocalPushNotifications] {notification.TitleText}: {notification.BodyText}");
        await Try(async () =>
        {
            if (await DesktopBubbles.Show(notification.TitleText, notification.BodyText) is { } id && !Keep(id, absence))
            {
                await DesktopBubbles.Close(id);
            }
        });
    }

    /// <returns>False when the player has come back meanwhile.</returns>
    private bool Keep(uint id, int absence)
    {
        lock (_gate)
        {
            if (absence == _absence)
            {
                _shown.Add(id);
            }

            return absence == _absence;
        }
    }

    private static async Task Try(Func<Task> tell)
    {
        try
        {
            await tell();
        }
        catch (DBusExceptionBase problem)
        {
            PlatformLog.Info($"[LocalPushNotifications] the desktop shows none: {problem.Message}");
        }
    }
}
