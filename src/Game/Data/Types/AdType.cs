namespace Korvalith.Game.Data.Types;

/// <summary>The places that offer something for a watched ad. Saved under these names.</summary>
public enum AdType
{
    MainMenu,
    VideoOffers,
    OfferWall,
    Interstitial,
    WheelOfFortuneVideo,
    ExtendWheelOfFortuneVideo,
    DoubleOfflineRewardVideo,
    DoubleMapGiftVideo,
    ExtendConcertTimeVideo,
    AdGameOfferVideo,
    AdFreeChestVideo,
    RespinWheelOfFortuneVideo,
    MobileVideoLevel0,
    MobileVideoLevel1,
    MobileVideoLevel2,
    MobileVideoLevel3,
    ManagerBonusVideo,
}
