using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Analytics.Notifications;

/// <summary>Knows when one kind of notification is due.</summary>
public interface IPushNotificationDataHandler
{
    /// <returns>Seconds from now, or <see cref="Const.InvalidPushNotificationDelay"/> when there is nothing to tell.</returns>
    int GetDelaySeconds(LocalPushNotificationSettings settings, int repeatedTimes);
}

/// <summary>
/// Makes a delay out of what the feature says is left to wait: repeated, shifted, and with a reminder in its place when nothing is pending.
/// </summary>
public abstract class AbstractPushNotificationDataHandler : IPushNotificationDataHandler
{
    public int GetDelaySeconds(LocalPushNotificationSettings settings, int repeatedTimes)
    {
        var delay = GetTimerDelay(settings);
        if (delay <= 0)
        {
            delay = GetIdleDelay(settings);
        }

        if (delay <= 0)
        {
            return Const.InvalidPushNotificationDelay;
        }

        delay += (long)repeatedTimes * Math.Max(settings.Interval, 0);
        delay += settings.DelayBefore > 0 ? -settings.DelayBefore : Math.Max(settings.DelayAfter, 0);
        return delay > 0 ? (int)Math.Min(delay, int.MaxValue) : Const.InvalidPushNotificationDelay;
    }

    /// <returns>The seconds until the feature has something for the player; 0 or less when nothing is pending.</returns>
    protected abstract long GetTimerDelay(LocalPushNotificationSettings settings);

    /// <returns>When to remind the player although nothing is pending; 0 or less for never.</returns>
    protected virtual long GetIdleDelay(LocalPushNotificationSettings settings) => settings.IdleTime;
}
