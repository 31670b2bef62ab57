/*
 * Lists for each kind of effect the view class that names its template and the pool size handed to
 * EffectsPool, which walks these rows once to build its pools. A new effect needs a row here, a
 * template under its class name and a Type property that returns the same FXType. Each kind may
 * stand here only once, since EffectsPool adds the rows to a dictionary that refuses duplicates.
 */
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Ui.Effects;

/// <summary>The effects that the game can show.</summary>
public sealed class EffectsRegistry() : RegistryListBase<FXSettings>(
    new(FXType.FXConfetti, typeof(FXConfettiView), 1),
    new(FXType.FXAutoCollect, typeof(FXAutoCollectView), 3),
    new(FXType.FXShowSparks, typeof(FXSparkView), 3),
    new(FXType.FXSpinWin, typeof(FXSpinWinView), 1),
    new(FXType.FXWhiteFlash, typeof(FXWhiteFlashView), 1),
    new(FXType.FXStarsButton, typeof(FXStarsButtonView), 3),
    new(FXType.FXConcertTap, typeof(FXConcertTapView), 10),
    new(FXType.FXCloud, typeof(FXCloudView), 1),
    new(FXType.FXConcertEnded, typeof(FXConcertEndedView), 1),
    new(FXType.FXConcertSuccess, typeof(FXConcertSuccessView), 1),
    new(FXType.FXFlyingBuilding, typeof(FXFlyingBuildingView), 1),
    new(FXType.FXMessage, typeof(FXMessageView), 20),
    new(FXType.FXCurrencyPopup, typeof(FXCurrencyPopup), 3),
    new(FXType.FXAbilitiBlueStar, typeof(FXAbilitiBlueStarView), 3),
    new(FXType.FXAbilitiSomeMoney, typeof(FXAbilitiSomeMoneyView), 3),
    new(FXType.FXAbilitiCircle, typeof(FXAbilitiCircleView), 3),
    new(FXType.FXIsNewStudio, typeof(FXIsNewStudioView), 0),
    new(FXType.FXWheelExpired, typeof(FXWheelExpiredView), 1),
    new(FXType.FXCollectRewardMove, typeof(FXCollectRewardView), 20),
    new(FXType.FXCollectRewardAppear, typeof(FXAppearIconView), 3),
    new(FXType.FXSingleReward, typeof(FXSingleRewardView), 0),
    new(FXType.FXCashRain, typeof(FXCashRainView), 1),
    new(FXType.FXPrestigeIcon, typeof(FXPrestigeIconView), 3),
    new(FXType.FXRollingDisk, typeof(FXRollingDiskView), 0))
{
    // Searches the rows from the top; EffectsPool asks only while creating a pool, so this isn't
    // repeated for each effect shown.
    public FXSettings? GetByType(FXType fxType) => Array.Find(RegistryItems, row => row.FXType == fxType);
}
