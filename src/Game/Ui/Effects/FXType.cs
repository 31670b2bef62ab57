/*
 * Gives each kind of pooled effect a fixed number, and each effect component names its own through
 * Type. FXSettings builds its Id from the member's name, so renaming a member changes that Id as
 * well.
 */
namespace Korvalith.Game.Ui.Effects;

/// <summary>Every kind of effect that is kept in a pool.</summary>
public enum FXType
{
    FXConfetti = 0,
    FXAutoCollect = 1,
    FXShowSparks = 2,
    FXSpinWin = 3,
    FXWhiteFlash = 4,
    FXStarsButton = 5,
    FXConcertTap = 6,
    FXCloud = 7,
    FXConcertEnded = 8,
    FXConcertSuccess = 9,
    FXFlyingBuilding = 10,
    FXMessage = 11,
    FXCurrencyPopup = 12,
    FXAbilitiBlueStar = 13,
    FXAbilitiSomeMoney = 14,
    FXAbilitiCircle = 15,
    FXGlow = 16,
    FXIsNewStudio = 17,
    FXWheelExpired = 18,
    FXCollectRewardMove = 19,
    FXCollectRewardAppear = 20,
    FXSingleReward = 21,
    FXCashRain = 22,
    FXPrestigeIcon = 23,
    FXRollingDisk = 24,
}
