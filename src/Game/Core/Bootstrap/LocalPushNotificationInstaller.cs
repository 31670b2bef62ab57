/*
 * Binds the local push notifications: a pool, a service, a scheduling rule, and one data handler
 * for each kind of notice. The handlers share the interface IPushNotificationDataHandler and are
 * told apart by the PushNotificationType given with the binding. InitialInstaller calls this
 * between sign-in and its own services, so these objects stand ahead of the data services in the
 * game's order.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Notifications;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Store.Offers;

namespace Korvalith.Game.Core.Bootstrap;

public static class LocalPushNotificationInstaller
{
    public static void InstallBindings(Composer composer)
    {
        composer.SingleSelfOnly<LocalPushNotificationHandlerPool>();
        composer.InstallService<LocalPushNotificationService>();
        composer.InstallRule<ScheduleLocalPushNotificationsRule>();
        // The argument ties the handler to its notification type. A new kind of notice needs a
        // handler class, a type and a line like this one.
        composer.BindServiceToInterface<IPushNotificationDataHandler, AbilityReadyPushDataHandler>(PushNotificationType.AbillityReady);
        composer.BindServiceToInterface<IPushNotificationDataHandler, CityBoxReadyPushDataHandler>(PushNotificationType.CityBoxReady);
        composer.BindServiceToInterface<IPushNotificationDataHandler, WheelOfFortuneEndsPushDataHandler>(PushNotificationType.WheelOfFortuneEnds);
        composer.BindServiceToInterface<IPushNotificationDataHandler, OfflineCashPushDataHandler>(PushNotificationType.OfflineCash);
        composer.BindServiceToInterface<IPushNotificationDataHandler, DailyRewardReadyPushDataHandler>(PushNotificationType.DailyRewardReady);
        // Chests opened through ads and free chests are separate types, each with its own handler.
        composer.BindServiceToInterface<IPushNotificationDataHandler, FreeAdsChestReadyPushDataHandler>(PushNotificationType.FreeAdsChestReady);
        composer.BindServiceToInterface<IPushNotificationDataHandler, FreeChestReadyPushDataHandler>(PushNotificationType.FreeChestReady);
        composer.BindServiceToInterface<IPushNotificationDataHandler, QuestReadyPushDataHandler>(PushNotificationType.QuestReady);
        composer.BindServiceToInterface<IPushNotificationDataHandler, BuildingRewardReadyPushDataHandler>(PushNotificationType.BuildingRewardReady);
        composer.BindServiceToInterface<IPushNotificationDataHandler, GameOfferEndsPushDataHandler>(PushNotificationType.GameOfferEnds);
        composer.BindServiceToInterface<IPushNotificationDataHandler, FreeCasinoGamesPushDataHandler>(PushNotificationType.FreeCasinoGames);
        // Three handlers share GameEventEnds, one each for bonus, sequence and Halloween events,
        // so this type alone does not lead to a single handler. A new sort of event adds its
        // handler under the same type.
        composer.BindServiceToInterface<IPushNotificationDataHandler, BonusGameEventEndsPushDataHandler>(PushNotificationType.GameEventEnds);
        composer.BindServiceToInterface<IPushNotificationDataHandler, SequenceGameEventEndsPushDataHandler>(PushNotificationType.GameEventEnds);
        composer.BindServiceToInterface<IPushNotificationDataHandler, HalloweenGameEventEndsPushDataHandler>(PushNotificationType.GameEventEnds);
        // GameEventStarted is shared in the same way, which makes seventeen handlers for thirteen
        // types in all.
        composer.BindServiceToInterface<IPushNotificationDataHandler, BonusGameEventStartedPushDataHandler>(PushNotificationType.GameEventStarted);
        composer.BindServiceToInterface<IPushNotificationDataHandler, SequenceGameEventStartedPushDataHandler>(PushNotificationType.GameEventStarted);
        composer.BindServiceToInterface<IPushNotificationDataHandler, HalloweenGameEventStartedPushDataHandler>(PushNotificationType.GameEventStarted);
    }
}
