namespace Korvalith.Game.Core.Bootstrap;

/// <summary>
/// Binds the rules of the game. On every tick and every second they run in this order, so what is counted first stands first.
/// </summary>
public static partial class GameInstaller
{
    public static void InstallBindings(Roster game)
    {
        DeclareSignals(game);
        InstallRules(game);
        game.BindServiceToInterface("IPointerHandler", "MobilePointerHandler");
        game.InstallSingle("EffectsPool", "TapFrequencySettingsRegistry", "ApplyTapFrequencyRule", "AutoFillStudioSlotsRule", "CollectInstrumentIncomeRule");
        game.InstallSingle("LoadPlayerStateTestRule", "ResetServicesProgressTestRule", "PrestigeResetServicesTestRule", "UpdateGameTickTestRule");
        InstallGameOffers(game);
    }

    private static void InstallRules(Roster game)
    {
        game.InstallRule(
            "LoadPurchasesRule", "RunWheelEffectEndRule", "UpdateInstrumentTapPowerRule", "UpdateInstrumentIncomeRule", "UpdateTotalHypeRule",
            "ApplyTapPowerRule", "ApplyCurrencyBufferRule", "UpdateInstrumentUpgradePriceRule", "UpdateSongIncomeRule", "PurchaseCurrencyOfferRule",
            "SetUpgradeTypeRule", "TemporaryEffectRule", "CheckTemporaryEffectTimerEndRule", "ApplyPhoneMarketingEventRewardRule",
            "ApplyManagerMarketingEventRewardRule", "ProcessOffersTimeRule", "DebugConsoleInfoRule", "DevKitRule", "ResetProgressRule", "PurchasePrestigeItemRule",
            "UpgradePrestigeItemRule", "PrestigeResetRule", "UseAbilityRule", "UpgradeManagerRule", "AssignManagerRule", "PurchaseManagerRule",
            "ManagerExperienceRule", "SkipAbilityTimeRule", "UpdateManagerGeneratingAmountRule", "GenerateCurrencyByManagerRule",
            "ShowUnlockedManagersRule", "ApplyInstrumentMilestoneRewardRule", "ApplyRewardRule", "CollectDailyRewardRule",
            "RestoreCasinoAttemptsRule", "SpendDailyCasinoAttemptRule", "CollectAchievementRewardRule", "CheckLootboxCollectionRule",
            "UpdateConcertRewardRule", "UpgradeInstrumentRule", "PurchaseInstrumentRule", "UnlockInstrumentBonusRule", "CreateSongRule",
            "CheckSongCreationRule", "UpdateSongDurationRule", "CollectMapGiftRewardRule", "CheckContractTimeRule", "CollectContractRewardRule",
            "RoadToGloryReminderRule", "ApplyOfflineSongIncomeRule", "UpdateOfflineSecondsRule", "ConcertProcessRule", "SkipConcertTimerRule",
            "ConcertTimerRule", "SkipAlbumsTimerRule", "AchievementsNotificationRule", "ManagerUpgradeNotificationRule",
            "DailyRewardNotificationRule", "MapGiftNotificationRule", "ContractsNotificationRule", "RoadToGloryNotificationRule",
            "AvatarItemsNotificationRule", "SequenceGameEventNotificationRule", "BonusGameEventNotificationRule", "UpdateStudiosBonusesRule",
            "PurchaseStudioRule", "SwitchStudioRule", "WelcomeBackGiftRule", "NewPlayerGiftRule");

        game.InstallRule(
            "CheckBonusGameEventTimeRule", "CollectBonusGameEventRewardRule", "CollectBonusGameEventTaskRewardRule",
            "PurchaseBonusGameEventSkipRule", "AutoCollectBonusGameEventTaskRewardRule");

        game.InstallRule("CheckSequenceGameEventTimeRule", "CollectSequenceGameEventRewardRule", "CollectSequenceGameEventTaskRewardRule");

        game.InstallRule(
            "PurchaseHalloweenPassRule", "CheckHalloweenGameEventTimeRule", "CollectHalloweenGameEventTaskRewardRule",
            "CollectHalloweenWeekRewardRule", "CollectHalloweenGameEventRewardRule", "HalloweenGameEventNotificationRule");

        game.InstallRule("CheckXMasTimeRule", "CollectXMasTaskRewardRule", "CollectXMasEventRewardRule", "XMasNotificationRule");

        game.InstallRule("CheckEasterTimeRule", "CollectEasterTaskRewardRule", "CollectEasterEventRewardRule", "EasterNotificationRule");

        game.InstallRule(
            "STEventRecordSongsDiscSourceRule", "STEventUpgradeInstrumentsDiscSourceRule", "STEventUpgradeManagersDiscSourceRule", "STEventRule");

        game.InstallRule("CheckGameEventPatrickTimeRule", "PurchasePatrickRewardRule");

        game.InstallRule("CheckBoxingGameEventTimeRule", "MakeBetRule", "CollectBetPayoutRule", "FirstMadeBetRewardRule", "IncreaseBetAmountRule");

        game.InstallSingle("ShopCounter", "ProductRewards");
        game.InstallRule(
            "PurchaseItemRule", "PurchaseIGECurrencyRule", "GenerateLootboxRule", "PurchaseShopChestRule", "PurchaseShopHardCoinsRule", "PurchaseShopManagerRule",
            "PurchaseShopClothRule", "PurchaseShopSpecialCoinsRule", "PurchaseShopContractRule", "PurchaseShopSpecialOfferRule",
            "PurchaseShopNoAdsOfferRule", "PreloaderRule", "DisplayChooseAvatarWindowRule", "ApplyAvatarItemRule", "ProcessAvatarItemEquipmentRule",
            "UseGoldenQuibAvatarItemBonusRule", "ApplyDoubleRewardForAdsRule", "ApplyCurrencyNoAdsBonusRule", "AudioPlayRule");

        game.InstallRule(
            "CollectQuestRewardRule", "CreateQuestRule", "CompleteQuestRule", "QuestsNotificationRule", "CallToQuestsRule",
            "PurchaseQuestCompletionRule", "PurchaseSkipContainerTimeoutRule");

        game.InstallRule(
            "RateUsRule", "FeedbackRule", "CollectPrestigeGeneratorsIncomeRule", "UpdatePrestigeCollectTimeRule", "ApplyPrestigeResetBonusRule",
            "RemovePrestigeResetBonusRule", "UpdateMarketingEventDisplayTimeRule", "UpdateManagerAbilityStateRule", "ActivatePromoCodeRule",
            "UpdateManagerIncomeRule", "CollectManagerIncomeRule", "AutoassignManagerRule", "InteractionEffectsRule", "SavePlayerDataRule",
            "CollectStoryRewardRule", "CollectRoadToGloryRouteRewardRule", "AccuralProductsRule", "DeliverPurchasesRule", "SlotMachineSpinRule", "SlotMachineOpenChestRule",
            "SlotMachineMultiplierRule", "ChangeDiceShooterMultiplierRule", "DiceShooterRollRule", "ApplyDiceShooterRewardRule", "ApplyNicknameRule",
            "ChangeNicknameRequestRule", "ShowDailyRewardWindowRule", "CheckEmptyNicknameRule", "AnalyticsRule", "WheelOfFortuneRule",
            "ProcessNetworkErrorRule");
    }

    private static void InstallGameOffers(Roster game)
    {
        game.DeclareSignals("GameOfferSignals", "PurchaseRequest", "Purchased");
        game.InstallSingle("GameOfferChooser");
        game.InstallRule("RunGameOfferSequenceRule", "PurchaseGameOfferRule", "CheckGameOfferTimeRule");
    }
}
