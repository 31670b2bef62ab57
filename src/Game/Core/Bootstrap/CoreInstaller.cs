using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Binds the services, inventories and models of every feature.</summary>
public static class CoreInstaller
{
    public static void InstallBindings(Roster game)
    {
        game.InstallService("TimeService");
        game.Composer.BindSignal<GameSignals.StartGameSignal, TimeService>((clock, _) => clock.StartGame());
        InstallGoals(game);
        InstallOffersAndShortEvents(game);
        InstallServices(game);
        MakeResettable(game);
        InstallInventories(game);
        DeclareSignals(game);
        InstallInstruments(game);
        InstallGameEvents(game);
        InstallContractsAndSlots(game);
        InstallDailyMission(game);
    }

    private static void InstallGoals(Roster game)
    {
        game.InstallConditions(
            (GoalTypes.Prestige, "PrestigeTimesCondition"),
            (GoalTypes.UpgradeBuildings, "SumBuildingsLevelsCondition"),
            (GoalTypes.Managers, "GetManagersCondition"),
            (GoalTypes.EarnCommonCards, "EarnCommonCardsCondition"),
            (GoalTypes.EarnRareCards, "EarnRareCardsCondition"),
            (GoalTypes.EarnLegendaryCards, "EarnLegendaryCardsCondition"),
            (GoalTypes.DailyRewards, "DailyRewardTimesCondition"),
            (GoalTypes.BuildBuilding, "BuyBuildingsCondition"),
            (GoalTypes.Studios, "BuyStudiosCondition"),
            (GoalTypes.UpgradeInstrumentsLevels, "InstrumentsGetLevelCondition"),
            (GoalTypes.GetCommonManager, "GetCommonManagersCondition"),
            (GoalTypes.GetRareManager, "GetRareManagersCondition"),
            (GoalTypes.GetLegendaryManager, "GetLegendaryManageresCondition"),
            (GoalTypes.UpgradeManagersLevels5, "ManagersGet5LevelCondition"),
            (GoalTypes.UpgradeManagersLevels15, "ManagersGet15LevelCondition"),
            (GoalTypes.UpgradeManagersLevels25, "ManagersGet25LevelCondition"),
            (GoalTypes.UpgradeManagersLevels40, "ManagersGet40LevelCondition"),
            (GoalTypes.ConcertFinish, "FinishConcertTimesCondition"),
            (GoalTypes.TapOnConcert, "TapOnConcertTimesCondition"),
            (GoalTypes.TapOnStudio, "TapOnStudioTimesCondition"),
            (GoalTypes.Spin, "WheelSpinTimesCondition"),
            (GoalTypes.Achievements, "GetAchievementRewardTimesCondition"),
            (GoalTypes.LootBoxes, "OpenAnyLootboxTimesCondition"),
            (GoalTypes.FreeLootBoxes, "OpenFreeLootboxTimesCondition"),
            (GoalTypes.HypePerSec, "MaxHypePerSecCondition"),
            (GoalTypes.SongFinish, "FinishSongTimesCondition"),
            (GoalTypes.UseAbilities, "UseAbilityTimesCondition"),
            (GoalTypes.AlbumFinish, "FinishAlbumTimesCondition"),
            (GoalTypes.BuySpecificInstrument, "BuyInstrumentsCondition"),
            (GoalTypes.BuySpecificInstrumentBonus, "BuyInstrumentsBonusesCondition"),
            (GoalTypes.UpgradeInstrumentLevelTimes, "SumInstrumentsLevelsCondition"),
            (GoalTypes.WinSpecificConcert, "WinSpecificConcertCondition"),
            (GoalTypes.BuyAnyInstrumentBonusTimes, "BuyAnyInstrumentBonusTimesCondition"),
            (GoalTypes.UpgradeAnyManagerTimes, "UpgradeAnyManagerTimesCondition"),
            (GoalTypes.EarnedCashByLastSongIncome, "EarnCashByLastSongCondition"),
            (GoalTypes.UsePhoneBonus, "CollectPhoneBonusCondition"),
            (GoalTypes.CompleteAnyQuest, "CompleteQuestCondition"),
            (GoalTypes.NewConcertFinish, "FinishNewConcertTimesCondition"),
            (GoalTypes.SpendCash, "SpendCashCondition"),
            (GoalTypes.SpendTalent, "SpendTalentCondition"),
            (GoalTypes.SpendPrestige, "SpendPrestigeCondition"),
            (GoalTypes.SpendGold, "SpendGoldCondition"),
            (GoalTypes.EarnCash, "EarnCashCondition"),
            (GoalTypes.EarnedTalent, "EarnTalentCondition"),
            (GoalTypes.EarnGold, "EarnGoldCondition"),
            (GoalTypes.EarnTickets, "EarnTicketsCondition"),
            (GoalTypes.EarnSTDisks, "EarnSTDisksCondition"),
            (GoalTypes.EarnPrestige, "EarnPrestigeCondition"),
            (GoalTypes.PlayDice, "PlayDiceTimesCondition"),
            (GoalTypes.PlaySlots, "PlaySlotsTimesCondition"),
            (GoalTypes.GetAvatarItem, "GetAvatarItemCondition"));
        game.InstallSingle("ConditionsFactory");
        game.InstallService("ConditionService");

        game.InstallModel("QuestDataAdapter");
        game.InstallService("QuestService", "QuestTimeoutService");
        game.InstallProduct("QuestModel");
        game.InstallModel("UniqueQuestInventory");
        game.InstallSingle("DailyMissionChest");
    }

    private static void InstallOffersAndShortEvents(Roster game)
    {
        game.InstallModel("GameOfferAdapter");
        game.InstallProduct("GameOfferModel");
        game.InstallModel("GameOfferInventory");
        game.InstallService("GameOfferService");

        game.InstallSingle("STEventTables");
        game.InstallService("STEventService");
        game.InstallModel("STEventDataAdapter");
        game.InstallProduct("STEventModel");
        game.InstallModel("STEventInventory");
    }

    private static void InstallServices(Roster game)
    {
        game.InstallService("VornicIAPService");
        game.BindServiceToInterface("IPushNotificationHandler", "DesktopNotifications");
        game.InstallSingle("MarketingEventStage");
        game.InstallService(
            "StoreService", "DragAndDropService", "SpriteResourcesService", "CurrencyService", "IngameNotificationSystem", "CommonBonusesService",
            "GameScreenManager", "PlayerAttention", "EffectsManager", "NetworkEventController", "ManagerSlotService", "AchievementService", "ConcertService",
            "LootboxService", "SongService", "IndividualBonusesService", "StudioService", "CheatService", "AccumulatingBonusesService",
            "PhoneMarketingEventService", "ManagerMarketingEventService", "OfflineService", "DailyRewardService", "DailyFreeCasinoAttemptsService",
            "MapGiftService", "PromoService", "PrestigeService", "RoadToGloryService", "AnalyticService", "CurrencyOfferService",
            "SlotMachineService", "LeaderBoardService", "DiceShooterService", "StatisticService", "SwipeService", "WelcomeBackService",
            "NoAdsService");
        game.InstallSingle("AnalyticsServices", "ReportedGameEvents");
        game.InstallService(
            "BackendAnalyticsHandler", "FlurryAnalyticsHandler", "FacebookAnalyticsHandler", "SingularAnalyticsHandler", "VornicAnalyticsHandler",
            "AppMetricaHandler");
    }

    // The order of resetting, whatever the order of binding.
    private static void MakeResettable(Roster game)
    {
        game.MakeResettable(
            "ManagerSlotService", "AchievementService", "ConcertService", "QuestService", "SongService",
            "IndividualBonusesService", "StudioService", "StoreSlotService", "PhoneMarketingEventService", "CurrencyService", "DailyRewardService",
            "DailyFreeCasinoAttemptsService", "PromoService", "GameOfferService", "PrestigeService", "StatisticService", "AnalyticService",
            "AvatarService", "InstrumentService", "SequenceGameEventService", "GameEventBonusService",
            "GameEventHalloweenService", "GameEventPatrickService", "XMasService", "EasterService", "BoxingGameEventService", "IngameNotificationSystem",
            "CurrencyOfferService", "SlotMachineService");
    }

    private static void InstallInventories(Roster game)
    {
        game.InstallModel(
            "PlayerInventory", "ManagerInventory", "PrestigeItemInventory", "TemporaryEffectInventory", "AvatarItemInventory", "ChestInventory",
            "PrestigeCurrencyGeneratorInventory");
        game.InstallModel(
            "ManagerDataAdapter", "PrestigeItemDataAdapter", "TemporaryEffectDataAdapter", "AvatarDataAdapter", "ChestDataAdapter",
            "PrestigeCurrencyGeneratorsDataAdapter");

        // A progress is loaded in this order, and the avatar can only wear what the inventory holds.
        game.InstallService("AvatarService");
        game.InstallProduct("ManagerModel", "ChestModel", "PrestigeItemModel", "TemporaryEffectModel", "AvatarItemModel", "PrestigeCurrencyGeneratorModel");
        game.InstallSingle("ConcertHandlersFactory");
        game.InstallTransient(
            "ConcertRun", "ConcertAnimationHandler", "MilestoneConcertAnimationHandler", "ConcertHandler", "MilestoneConcertHandler",
            "PrestigeConcertHandler", "TutorialFirstConcertHandler");
        game.InstallModel(
            "ManagerBonusSource", "PrestigeBonusSource", "TemporaryEffectBonusSource", "InstrumentBonusSource", "AvatarBonusSource", "GameEventBonusSource");
    }

    private static void DeclareSignals(Roster game)
    {
        game.DeclareSignals("SignalsToView", "ShowPreloaderRequest", "HidePreloaderRequest", "EventsFadeSignal", "UpdateShopItemsView?");
        game.DeclareSignals("TapPowerSignals", "BonusCurrencyAdded");
        game.DeclareSignals("LoadingSignals", "LoadingStarted?", "LoadingCompleted?");
        game.DeclareSignals("InventorySignals", "ItemAdded", "ItemConsumed");
        game.DeclareSignals("StoreSignals", "TryPurchase");
    }

    private static void InstallInstruments(Roster game)
    {
        game.InstallProduct("InstrumentModel");
        game.InstallModel("InstrumentDataAdapter", "InstrumentInventory");
        game.InstallSingle("InstrumentIncome", "NextBuilding", "InstrumentPricing", "TapPower", "SkipPrices", "InstrumentBonusTable");
        game.InstallService("InstrumentService");
    }

    private static void InstallGameEvents(Roster game)
    {
        game.InstallSingle("GameEventStage", "GameEventPayout");
        game.InstallModel("TicketSeason");

        game.InstallModel("GameEventSequenceDataAdapter");
        game.InstallProduct("GameEventSequenceModel");
        game.InstallModel("GameEventSequenceInventory");
        game.InstallService("SequenceGameEventService");

        game.InstallModel("GameEventBonusDataAdapter");
        game.InstallProduct("GameEventBonusModel");
        game.InstallModel("GameEventBonusInventory");
        game.InstallService("GameEventBonusService");

        game.InstallModel("GameEventHalloweenDataAdapter");
        game.InstallProduct("GameEventHalloweenModel");
        game.InstallModel("GameEventHalloweenInventory");
        game.InstallService("GameEventHalloweenService");

        game.InstallModel("GameEventPatrickDataAdapter");
        game.InstallProduct("GameEventPatrickModel");
        game.InstallModel("GameEventPatrickInventory");
        game.InstallService("GameEventPatrickService");

        game.InstallModel("XMasDataAdapter");
        game.InstallProduct("XMasModel");
        game.InstallModel("XMasInventory");
        game.InstallService("XMasService");

        game.InstallModel("EasterDataAdapter");
        game.InstallProduct("EasterModel");
        game.InstallModel("EasterInventory");
        game.InstallService("EasterService");

        game.InstallModel("BoxingGameEventDataAdapter");
        game.InstallProduct("BoxingGameEventModel");
        game.InstallModel("BoxingGameEventInventory");
        game.InstallService("BoxingGameEventService");
    }

    private static void InstallContractsAndSlots(Roster game)
    {
        game.InstallModel("ContractDataAdapter");
        game.InstallProduct("ContractModel");
        game.InstallModel("ContractInventory");

        game.InstallModel("RandomItemStoreSlotDataAdapter", "RandomGroupStoreSlotDataAdapter");
        game.InstallProduct("RandomItemStoreSlotModel", "RandomGroupStoreSlotModel");
        game.InstallModel("RandomItemStoreSlotInventory", "RandomGroupStoreSlotInventory");
        game.InstallService("StoreSlotService");
    }

    private static void InstallDailyMission(Roster game)
    {
        game.InstallRule("DailyMissionRule");
        game.InstallService("DailyMissionService");
        game.DeclareSignals("RewardSignals", "CollectDailyMissionReward");
    }
}
