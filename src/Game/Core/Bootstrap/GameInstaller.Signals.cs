/*
 * Registers the game's signals with a roster by name, one group after another. Each DeclareSignals
 * call passes the name of a group first and then the names that belong to it, while two names
 * without a group go through DeclareSignal at the end. Group and name together spell the signal as
 * other code writes it: "SignalsToView" with "SelectScreenRequest" is the signal that
 * GameDefaultInitializer fires to open the studio. Nothing is kept here, so whatever the calls
 * produce goes into the roster that is passed in.
 */
namespace Korvalith.Game.Core.Bootstrap;

public static partial class GameInstaller
{
    /// <summary>
    /// The names are plain strings, so the compiler does not notice when a signal type is renamed
    /// or a name is mistyped. Change the type and its string together, and keep a name in the call
    /// of its own group, since the first argument decides which group the rest belong to.
    /// </summary>
    private static void DeclareSignals(Roster game)
    {
        // A trailing "?", as in "ShopItemPurchased?", is handed to the roster inside the string.
        // It cannot be part of a C# type name, so search for the signal without it, but keep it
        // when the entry is moved.
        game.DeclareSignals("GameSignals", "TimeTick", "SecondPassed", "PurchaseItemRequest", "ApplyAdsRewardRequest", "ShopItemPurchased?");
        // "LevelUpgraded" stands here and under "InstrumentSignals", and "Purchased" here and
        // under "ContractSignals". Only the group tells such pairs apart, so look at both when
        // searching by the short name.
        game.DeclareSignals(
            "ManagerSignals", "UpgradeManagerRequest", "PurchaseManagerRequest", "RequestManagerForSlot", "ChangeManagerExperienceRequest",
            "AssignManagerSlotRequest", "BuyCurrencySlotRequest", "PurchaseManagerPackRequest", "ClearSlotRequest", "UseAbilityRequest",
            "SkipAbilityTimeRequest", "RemoveManagerFromStudioRequest", "SwapManagersRequest", "ManagerSlotChanged", "LevelUpgraded",
            "ExpirienceChanged?", "AbilityStateChanged", "Purchased", "ManagerSelected?", "AssignManagerRequest?");
        game.DeclareSignals(
            "ProgressSignals", "ResetPlayerData", "PurchaseInvestmentsUpgradeRequest", "SavePlayerData", "ForceSaveStateRequest",
            "ResetServicesProgressRequest", "PlayerDataSaved");
        game.DeclareSignals("TimeSignals", "SkipTimeRequest", "ForceUpdateRealTimeRequest", "PauseTimeRequest", "UnpauseTimeRequest");
        game.DeclareSignals("PlayerSignals", "ChangeNicknameRequest", "ApplyNicknameRequest");
        game.DeclareSignals("PromoSignals", "ActivatePromoRequest");
        game.DeclareSignals("TemporaryEffectSignals", "AddTemporaryEffect", "TemporaryEffectCompleted", "AddTemporaryEffectToTarget");
        game.DeclareSignals(
            "ChestSignals", "CollectChestRequest", "Collected?", "GenerateChestRequest", "ShowConcertChestRequest");
        game.DeclareSignals("AchievementSignals", "CollectAchievementRewardRequest");
        game.DeclareSignals("MonetizationSignals", "WatchVideoAdsRequest");
        game.DeclareSignals(
            "RewardSignals", "ApplyRewardRequest", "CollectDailyRewardRequest", "RestoreFreeCasinoAttemptsRequest", "SpendFreeCasinoAttemptRequest");
        game.DeclareSignals(
            "InstrumentSignals", "PurchaseInstrumentRequest", "BonusUnlocked", "PurchaseBonusRequest", "InstrumentPurchased", "UpgradeRequest",
            "LevelUpgraded", "UpgradeTypeChanged", "InstrumentsIncomeChanged");
        game.DeclareSignals("CurrencyOfferSignals", "PurchaseRequest");
        // "ScreenTapRequest" and "ScreenTapDone" are declared for the studio here and again for
        // the concert below, as separate signals.
        game.DeclareSignals(
            "StudioSignals", "ScreenTapRequest", "CreateSongRequest?", "SwitchStudio", "StudioSwitched", "ShowLevelUpStudio", "ChangeStudioRequest",
            "StudioUpdated", "TotalHypeChanged?", "SongIncomeChanged?", "SongCreated", "BonusesUpdated", "StudioPurchased", "ScreenTapDone",
            "PurchaseStudioRequest");
        game.DeclareSignals(
            "ConcertSignals", "EndConcertRequest?", "RestartConcertRequest", "ScreenTapRequest", "ConcertUpdated", "ConcertCompleted",
            "AnimateConcertState", "ExitConcert", "ShowLevelPanelRequest", "HideLevelPanelRequest", "SkipTimeToConcertRequest", "SkipAlbumsRequest",
            "ScreenTapDone", "StartConcertRequest", "ConcertHasNotPassed");
        // This group name is singular, unlike its neighbours, so copy it as it stands.
        game.DeclareSignals("AvatarSignal", "ApplyAvatarItemRequest", "EquipItemRequest", "UnequipItemRequest", "ItemSelected?");
        game.DeclareSignals("SignalsToView", "SelectScreenRequest", "ScrollShopTargetRequest", "ScrollMapToATarget");
        game.DeclareSignals(
            "PrestigeSignals", "SellPrestigeItemRequest?", "PrestigeResetRequest", "PrestigeResetServicesRequest", "ItemPurchased", "LevelUpdated", "UpgradePrestigeItemRequest",
            "PurchasePrestigeItemRequest", "CollectIncomeRequest", "ScrollMapRequest", "ApplyBonusRequest", "RemoveActiveBonusesRequest");
        // "StudioPurchased" also exists under "StudioSignals". The two are separate entries, and
        // declaring one does not cover the other.
        game.DeclareSignals(
            "FXSignals", "RunEffectRequest", "EffectDespawned?", "IconCurrency", "Message", "StudioPurchased", "BuildingPurchased",
            "IconCurrencyMove", "WheelButtonBlink", "ConcertTransition", "ChangeHighLightStatus?", "IconRewardMove", "IconRewardAppear",
            "SingleReward", "EnableGlowEffectOnComponent", "RollingDisk");
        game.DeclareSignals(
            "AdsSignals", "AdsConnectRequest", "AdRewardRequest", "AdStructParamWithActionRequest", "AdActionRewardRequest", "AdsFinished?",
            "AdsStarted");
        // The phone event and the manager event below share five names, from "ApplyRewardRequest"
        // to "HideView", so each needs its own group. The two cheat names are declared for the
        // phone event alone.
        game.DeclareSignals(
            "PhoneMarketingEventSignals", "ApplyRewardRequest", "StartNextEventCheat", "EndCurrentEventCheat", "Ended", "Started", "ShowView",
            "HideView");
        game.DeclareSignals("ManagerMarketingEventSignals", "ApplyRewardRequest", "Ended", "Started", "ShowView", "HideView");
        // A dot inside a name goes one level deeper than the group:
        // "Notifications.ShowQuestButtonRequest?" under "QuestSignals" stands for
        // QuestSignals.Notifications.ShowQuestButtonRequest.
        game.DeclareSignals(
            "QuestSignals", "CollectQuestRewardRequest", "PurchaseQuestCompletionRequest", "PurchaseSkipContainerTimeoutRequest", "NewQuestCreated?",
            "Notifications.ShowQuestButtonRequest?", "Notifications.HideQuestButtonRequest?", "Reset");
        game.DeclareSignals("RateUsSignals", "InternalRateSubmitted", "SendFeedback", "HandleHighRatingSubmit");
        game.DeclareSignals(
            "RoadToGlorySignals", "CollectStoryRewardRequest", "CollectCityRewardRequest", "CollectRouteRewardRequest", "ZoomInRequest",
            "ZoomOutRequest", "FindLocationRequest", "CitySelected", "CityDeselected");
        game.DeclareSignals("MapGiftSignals", "CollectMapGiftRequest", "OpenMapGiftPopupRequest?");
        // The three "Boxing." names use the same dotted form, so they belong to a Boxing level
        // inside this group and not to a group of their own.
        game.DeclareSignals(
            "GameEventsSignals", "CollectSequenceTaskRewardRequest", "CollectGameEventRewardRequest", "GameEventRewardCollected", "GameEventStarted",
            "TaskRewardCollected", "PurchaseBonusGameEventSkipRequest", "TaskProgressCompleted", "CollectWeekRewardRequest", "WeekRewardCollected",
            "PurchasePatrickRewardRequest", "Boxing.MakeBetRequest", "Boxing.IncreaseBetAmountRequest", "Boxing.CollectBetPayoutRequest");
        game.DeclareSignals("ContractSignals", "CollectRewardRequest", "RewardCollected", "Purchased");
        game.DeclareSignals(
            "SlotMachineSignals", "ReadySpinResults?", "SpinRequest", "ChangeMultiplier", "OpenRewardsChestRequest", "SpinRewardsGenerated?");
        game.DeclareSignals("DiceShooterSignals", "ChangeMultiplier", "ThrowDiceRequest", "DiceResult?", "DiceApplyRewardsRequest");
        game.DeclareSignals("WelcomeBackSignals", "ShowGiftChestRequest");
        game.DeclareSignals("STEventSignals", "CollectMilestoneReward", "CollectRankingReward");
        game.DeclareSignals("NoAdsSignals", "ApplyCurrencyNoAdsBonusRequest");
        game.DeclareSignals(
            "WheelOfFortuneSignals", "SpinStarted?", "SpinFinished?", "RunSpinRequest", "RunSpinAnimation?", "ExtendRequest", "WheelExtended?");
        // These last two names have no group, and they state that they are optional through a
        // named argument.
        game.DeclareSignal("OpenCheatPanel", optional: true);
        game.DeclareSignal("OpenDevInfoPanel", optional: true);
    }
}
