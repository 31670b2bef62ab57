using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Notifications;

/// <summary>Plans what will call the player back while he is away, and takes it back once he is here.</summary>
public sealed class ScheduleLocalPushNotificationsRule(
    SignalBus signals,
    LocalPushNotificationHandlerPool handlers,
    LocalPushNotificationService notifications,
    LocalPushNotificationSettingsRegistry table,
    LocalizationService localization)
    : IGameRule, IInitializable
{
    private const string LocalizationKeyPrefix = "push_";

    public void Initialize()
    {
        // The last run may have ended while the player was away and left some behind.
        notifications.ClearNotifications();
        signals.Subscribe<GameSignals.GamePause>(change =>
        {
            if (change.Pause)
            {
                ScheduleAll();
            }
            else
            {
                notifications.ClearNotifications();
            }
        });
    }

    private void ScheduleAll()
    {
        foreach (var settings in table.GetItems().Where(kind => kind.RepeatTimes > 0).OrderBy(kind => kind.Priority))
        {
            foreach (var handler in handlers.Resolve(settings.Type).OrderBy(handler => handler.GetDelaySeconds(settings, repeatedTimes: 0)))
            {
                Schedule(settings, handler);
            }
        }
    }

    // Several handlers of a kind share its number, and the one with the soonest news comes first.
    private void Schedule(LocalPushNotificationSettings settings, IPushNotificationDataHandler handler)
    {
        for (var repeatedTimes = 0; notifications.SchedulesCountByType(settings.Id) < settings.RepeatTimes; repeatedTimes++)
        {
            var delay = handler.GetDelaySeconds(settings, repeatedTimes);
            if (delay == Const.InvalidPushNotificationDelay)
            {
                return;
            }

            var key = LocalizationKeyPrefix + settings.Id;
            notifications.Schedule(new NotificationData(settings.Id, localization.GetText(key + "Name"), localization.GetText(key + "Description"), delay));
        }
    }
}
