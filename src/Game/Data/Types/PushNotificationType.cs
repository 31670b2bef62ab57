namespace Korvalith.Game.Data.Types;

/// <summary>The kinds of notification; channels and texts are named after them, spelling included.</summary>
public enum PushNotificationType
{
    OfflineCash,
    DailyRewardReady,
    FreeChestReady,
    FreeAdsChestReady,
    CityBoxReady,
    WheelOfFortuneEnds,
    GameEventStarted,
    GameEventEnds,
    GameOfferEnds,
    QuestReady,
    AbillityReady,
    BuildingRewardReady,
    FreeCasinoGames,
}
