namespace Korvalith.Game.Core.Bootstrap;

public static class LocalPushNotificationInstaller
{
    public static void InstallBindings(Roster game)
    {
        game.InstallSingle("LocalPushNotificationHandlerPool");
        game.InstallService("LocalPushNotificationService");
        game.InstallRule("ScheduleLocalPushNotificationsRule");
        game.BindServiceToInterface("IPushNotificationDataHandler", "AbilityReadyPushDataHandler", PushNotificationType.AbillityReady);
        game.BindServiceToInterface("IPushNotificationDataHandler", "CityBoxReadyPushDataHandler", PushNotificationType.CityBoxReady);
        game.BindServiceToInterface("IPushNotificationDataHandler", "WheelOfFortuneEndsPushDataHandler", PushNotificationType.WheelOfFortuneEnds);
        game.BindServiceToInterface("IPushNotificationDataHandler", "OfflineCashPushDataHandler", PushNotificationType.OfflineCash);
        game.BindServiceToInterface("IPushNotificationDataHandler", "DailyRewardReadyPushDataHandler", PushNotificationType.DailyRewardReady);
        game.BindServiceToInterface("IPushNotificationDataHandler", "FreeAdsChestReadyPushDataHandler", PushNotificationType.FreeAdsChestReady);
        game.BindServiceToInterface("IPushNotificationDataHandler", "FreeChestReadyPushDataHandler", PushNotificationType.FreeChestReady);
        game.BindServiceToInterface("IPushNotificationDataHandler", "QuestReadyPushDataHandler", PushNotificationType.QuestReady);
        game.BindServiceToInterface("IPushNotificationDataHandler", "BuildingRewardReadyPushDataHandler", PushNotificationType.BuildingRewardReady);
        game.BindServiceToInterface("IPushNotificationDataHandler", "GameOfferEndsPushDataHandler", PushNotificationType.GameOfferEnds);
        game.BindServiceToInterface("IPushNotificationDataHandler", "FreeCasinoGamesPushDataHandler", PushNotificationType.FreeCasinoGames);
        game.BindServiceToInterface("IPushNotificationDataHandler", "BonusGameEventEndsPushDataHandler", PushNotificationType.GameEventEnds);
        game.BindServiceToInterface("IPushNotificationDataHandler", "SequenceGameEventEndsPushDataHandler", PushNotificationType.GameEventEnds);
        game.BindServiceToInterface("IPushNotificationDataHandler", "HalloweenGameEventEndsPushDataHandler", PushNotificationType.GameEventEnds);
        game.BindServiceToInterface("IPushNotificationDataHandler", "BonusGameEventStartedPushDataHandler", PushNotificationType.GameEventStarted);
        game.BindServiceToInterface("IPushNotificationDataHandler", "SequenceGameEventStartedPushDataHandler", PushNotificationType.GameEventStarted);
        game.BindServiceToInterface("IPushNotificationDataHandler", "HalloweenGameEventStartedPushDataHandler", PushNotificationType.GameEventStarted);
    }
}
