using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Notifications;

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
    private GeneralSettings _general = null!;

    [Inject]
    public void Construct(GeneralSettings general) => _general = general;

    /// <summary>Whether the player has come far enough to have what he would be called to.</summary>
    protected virtual bool IsUnlocked => true;

    /// <summary>The seconds to wait, or else the reminder's, before they are repeated and shifted.</summary>
    public long GetDelay(LocalPushNotificationSettings settings) =>
        !IsUnlocked ? 0
        : GetTimerDelay(settings) is > 0 and var delay ? delay
        : GetIdleDelay(settings);

    public int GetDelaySeconds(LocalPushNotificationSettings settings, int repeatedTimes)
    {
        var delay = GetDelay(settings);
        if (delay <= 0)
        {
            return Const.InvalidPushNotificationDelay;
        }

        delay += (long)repeatedTimes * Math.Max(settings.Interval, 0);
        delay += settings.DelayBefore > 0 ? -settings.DelayBefore : Math.Max(settings.DelayAfter, 0);
        return delay > 0 ? (int)Math.Min(delay, int.MaxValue) : Const.InvalidPushNotificationDelay;
    }

    /// <summary>Puts off what would come at night until the hours in which calls are welcome. The game's own calls come when they are due.</summary>
    public int ModifyDelayByRange(int delay)
    {
        var now = DateTime.Now;
        var scheduled = now.AddSeconds(delay);
        if (scheduled.Hour >= _general.PushAllowedStartHours && scheduled.Hour <= _general.PushAllowedEndHours)
        {
            return Math.Max(delay, Const.InvalidPushNotificationDelay);
        }

        var morning = GetMorningDateTime(scheduled, scheduled.Hour > _general.PushAllowedEndHours ? 1 : 0);
        return Math.Max((int)(morning - now).TotalSeconds, Const.InvalidPushNotificationDelay);
    }

    /// <returns>The seconds until the feature has something for the player; 0 or less when nothing is pending.</returns>
    protected abstract long GetTimerDelay(LocalPushNotificationSettings settings);

    /// <returns>When to remind the player although nothing is pending; 0 or less for never.</returns>
    protected virtual long GetIdleDelay(LocalPushNotificationSettings settings) => settings.IdleTime;

    private DateTime GetMorningDateTime(DateTime scheduled, int daysPass) =>
        scheduled.Date.AddDays(daysPass).AddHours(_general.PushAllowedStartHours).AddSeconds(1);
}
