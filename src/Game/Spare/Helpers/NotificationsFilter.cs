/*
 * Remembers the notifications handed to Add and refuses a delay that one of them already has.
 * PassDelay records nothing, so the caller has to Add what it schedules, and Clear before planning
 * anew.
 */
using Korvalith.Engine.Platform;

namespace Korvalith.Game.Notifications;

/// <summary>Tells whether another notification would come at the very same moment.</summary>
public sealed class NotificationsFilter
{
    private readonly List<NotificationData> _dataList = [];

    public bool PassDelay(float delay)
    {
        // The match is exact: after 60, a delay of 60.5 still passes.
        var isTaken = _dataList.Exists(data => data.DelaySeconds == delay);
        if (isTaken)
        {
            PlatformLog.Info($"didn't schedule push because had the same delay {delay}");
        }

        return !isTaken;
    }

    public void Add(NotificationData data) => _dataList.Add(data);

    public void Clear() => _dataList.Clear();
}
