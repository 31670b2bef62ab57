/*
 * Ties each replaceable list table to its member of GameData. A class here adds no behaviour: it
 * passes BalanceListRegistry a delegate that picks the table and a label for the log. The base
 * runs that delegate on the shipped document during installation and on each document that
 * GameDataUpdater hands over later, and replaces the rows as a whole. The classes also give each
 * table a type of its own, and no two of them share a row type, which keeps the arrays that
 * GameDataInstaller binds apart.
 */
namespace Korvalith.Game.Data.Registries;

/// <summary>
/// As an example of what the base accepts: from a null row, a row with an empty Id and a row with
/// the Id "a", only the last is kept. If just the first two came, the former rows would stay, a
/// warning would name ChestsItems, and the table would still count as carried.
/// </summary>
public sealed class ChestItemSettingsRegistry() : BalanceListRegistry<ChestItemSettings>(data => data.ChestsItems, "ChestsItems");

public sealed class ChestSettingsRegistry() : BalanceListRegistry<ChestSettings>(data => data.Chests, "Chests");

/// <summary>
/// The class speaks of groups, but both the row type and the table are called containers.
/// </summary>
public sealed class ChestGroupSettingRegistry() : BalanceListRegistry<ChestContainerSettings>(data => data.ChestContainers, "ChestContainers");

public sealed class ManagerSettingsRegistry() : BalanceListRegistry<ManagerSettings>(data => data.Managers, "Managers");

public sealed class PrestigeItemSettingsRegistry() : BalanceListRegistry<PrestigeItemSettings>(data => data.PrestigeItems, "PrestigeItems");

/// <summary>
/// Temporary effects are read from BonusEvents; no table bears the name of the class.
/// </summary>
public sealed class TemporaryEffectSettingsRegistry() : BalanceListRegistry<TemporaryEffectSettings>(data => data.BonusEvents, "BonusEvents");

public sealed class DailyRewardSettingsRegistry() : BalanceListRegistry<DailyRewardSettings>(data => data.DailyReward, "DailyReward");

public sealed class RarityUpgradeSettingsRegistry() : BalanceListRegistry<RarityUpgradeSettings>(data => data.Rarity, "Rarity");

public sealed class ManagerPackSettingsRegistry() : BalanceListRegistry<ManagerPackSettings>(data => data.ManagerPacks, "ManagerPacks");

public sealed class AchievementRewardSettingsRegistry() : BalanceListRegistry<AchievementRewardSettings>(data => data.AchievementRewards, "AchievementRewards");

public sealed class AchievementSettingsRegistry() : BalanceListRegistry<AchievementSettings>(data => data.Achievement, "Achievement");

/// <summary>
/// The label differs from the member Quest. That is harmless, since the label is only printed in
/// the warning and never used to find the table.
/// </summary>
public sealed class QuestSettingsRegistry() : BalanceListRegistry<QuestSettings>(data => data.Quest, "Quests");

public sealed class QuestRewardSettingsRegistry() : BalanceListRegistry<QuestRewardSettings>(data => data.QuestRewards, "Quest Rewards");

public sealed class QuestContainersRegistry() : BalanceListRegistry<QuestContainer>(data => data.QuestContainers, "Quests containers");

/// <summary>
/// The row type does not mention managers; only the delegate ties these bonuses to them. Instrument
/// bonuses have a row type and a table of their own.
/// </summary>
public sealed class ManagerBonusesSettingsRegistry() : BalanceListRegistry<BonusesData>(data => data.ManagerBonuses, "ManagerBonuses");

/// <summary>
/// A warning about this table speaks of ConcertLootboxes, though the rows come from Concerts.
/// Search the log for the label, not for the member.
/// </summary>
public sealed class ConcertSettingsRegistry() : BalanceListRegistry<ConcertSettings>(data => data.Concerts, "ConcertLootboxes");

public sealed class InstrumentSettingsRegistry() : BalanceListRegistry<InstrumentSettings>(data => data.Instruments, "Instruments");

public sealed class StudioSettingsRegistry() : BalanceListRegistry<StudioSettings>(data => data.Studios, "Studios");

public sealed class StoreItemSettingsRegistry() : BalanceListRegistry<StoreItemSettings>(data => data.StoreItems, "StoreItems");

public sealed class AbilitySettingsRegistry() : BalanceListRegistry<AbilitySettings>(data => data.Abilities, "Abilities");

/// <summary>
/// These rows are used beyond the registry: GameDataUpdater passes them to CurrencyExtensions after
/// each update. If a document brings no usable currency, the former rows are passed again.
/// </summary>
public sealed class CurrencySettingsRegistry() : BalanceListRegistry<CurrencySettings>(data => data.Currency, "Currency");

public sealed class InstrumentBonusesRegistry() : BalanceListRegistry<InstrumentBonuses>(data => data.InstrumentBonuses, "InstrumentBonuses");

public sealed class QuestSlotSettingsRegistry() : BalanceListRegistry<QuestSlotSettings>(data => data.QuestSlots, "QuestSlots");

public sealed class StoreSlotGroupSettingsRegistry() : BalanceListRegistry<StoreSlotGroupSettings>(data => data.StoreSlotGroups, "StoreSlotGroups");

public sealed class StoreSlotSettingsRegistry() : BalanceListRegistry<StoreSlotSettings>(data => data.StoreSlots, "StoreSlots");

public sealed class StoreSlotItemSettingsRegistry() : BalanceListRegistry<StoreSlotItemSettings>(data => data.StoreSlotItems, "StoreSlotItems");

public sealed class AccumulatingBonusSettingsRegistry() : BalanceListRegistry<AccumulatingBonusSettings>(data => data.AccumulatingBonuses, "AccumulatingBonuses");

public sealed class MarketingEventSettingsRegistry() : BalanceListRegistry<MarketingEventSettings>(data => data.MarketingEvents, "MarketingEvents");

public sealed class MarketingEventContainerSettingsRegistry() : BalanceListRegistry<MarketingEventContainerSettings>(data => data.MarketingEventContainers, "MarketingEventContainers");

public sealed class PromoSettingsRegistry() : BalanceListRegistry<PromoSettings>(data => data.Promo, "Promo");

/// <summary>
/// This and the next four offer tables are updated independently. A document with GameOffers alone
/// replaces these rows, while the other four report false and keep theirs.
/// </summary>
public sealed class GameOfferSettingsRegistry() : BalanceListRegistry<GameOfferSettings>(data => data.GameOffers, "GameOffers");

public sealed class DisposableGameOfferSettingsRegistry() : BalanceListRegistry<DisposableGameOfferSettings>(data => data.DisposableGameOffers, "DisposableGameOffers");

public sealed class SerialGameOfferSettingsRegistry() : BalanceListRegistry<SerialGameOfferSettings>(data => data.SerialGameOffers, "SerialGameOffers");

public sealed class ByDateGameOfferSettingsRegistry() : BalanceListRegistry<ByDateGameOfferSettings>(data => data.ByDateGameOffers, "ByDateGameOffers");

/// <summary>
/// Holds only the list of offers. WelcomeBackSettingsRegistry is a separate record registry that
/// the installer adds with AddRecord.
/// </summary>
public sealed class WelcomeBackOfferSettingsRegistry() : BalanceListRegistry<WelcomeBackOfferSettings>(data => data.WelcomeBackOffers, "WelcomeBackOffers");

public sealed class MapGiftSettingsRegistry() : BalanceListRegistry<MapGiftSettings>(data => data.MapGift, "MapGifts");

public sealed class AvatarItemSettingsRegistry() : BalanceListRegistry<AvatarItemSettings>(data => data.AvatarItems, "AvatarItems");

public sealed class PrestigeCurrencyGeneratorsSettingsRegistry() : BalanceListRegistry<PrestigeCurrencyGeneratorsSettings>(data => data.PrestigeCurrencyGenerators, "PrestigeCurrencyGenerators");

/// <summary>
/// The label is that of the settings, while the member is plainly Story.
/// </summary>
public sealed class StorySettingsRegistry() : BalanceListRegistry<StorySettings>(data => data.Story, "StorySettings");

public sealed class StudioBonusSettingsRegistry() : BalanceListRegistry<StudioBonusSettings>(data => data.StudioBonuses, "StudioBonuses");

/// <summary>
/// Sequences, tasks and rewards are three tables, each replaced on its own. A document that carries
/// one of them leaves the other two with their former rows, so new rows can stand beside old ones.
/// </summary>
public sealed class GameEventSequenceSettingsRegistry() : BalanceListRegistry<GameEventSequenceSettings>(data => data.GameEventSequences, "GameEventSequences");

public sealed class GameEventTasksSettingsRegistry() : BalanceListRegistry<GameEventTasksSettings>(data => data.GameEventTasks, "GameEventTasks");

public sealed class GameEventRewardSettingsRegistry() : BalanceListRegistry<GameEventRewardSettings>(data => data.GameEventRewards, "GameEventRewards");

/// <summary>
/// Easily confused with MarketingEventContainerSettingsRegistry. The member puts Manager first, and
/// the rows have another type.
/// </summary>
public sealed class MarketingEventManagerContainerSettingsRegistry() : BalanceListRegistry<MarketingEventManagerContainerSettings>(data => data.ManagerMarketingEventContainers, "ManagerMarketingEventContainers");

public sealed class ContractSettingsRegistry() : BalanceListRegistry<ContractSettings>(data => data.Contracts, "Contracts");

public sealed class CurrencyOfferSettingsRegistry() : BalanceListRegistry<CurrencyOfferSettings>(data => data.CurrencyOffer, "CurrencyOffer");

public sealed class CurrencyOfferLogicSettingsRegistry() : BalanceListRegistry<CurrencyOfferLogicSettings>(data => data.CurrencyOfferLogic, "CurrencyOfferLogic");

/// <summary>
/// The label ends in Settings, but the member does not; the same goes for the rewards below.
/// </summary>
public sealed class SlotMachineItemsSettingsRegistry() : BalanceListRegistry<SlotMachineItemsSettings>(data => data.SlotMachineItems, "SlotMachineItemsSettings");

public sealed class SlotMachineRewardSettingsRegistry() : BalanceListRegistry<SlotMachineRewardSettings>(data => data.SlotMachineRewards, "SlotMachineRewardSettings");

public sealed class AvatarItemBonusSettingsRegistry() : BalanceListRegistry<AvatarItemBonusSettings>(data => data.AvatarItemBonuses, "AvatarItemBonuses");

/// <summary>
/// Reads the singular GameEventBonusReward, which is a different table from the GameEventRewards
/// used above.
/// </summary>
public sealed class GameEventBonusRewardSettingsRegistry() : BalanceListRegistry<GameEventBonusRewardSettings>(data => data.GameEventBonusReward, "GameEventBonusReward");

public sealed class GameEventBonusSettingsRegistry() : BalanceListRegistry<GameEventBonusSettings>(data => data.GameEventBonuses, "GameEventBonuses");

public sealed class GameEventHalloweenSettingsRegistry() : BalanceListRegistry<GameEventHalloweenSettings>(data => data.GameEventHalloweenSettings, "GameEventHalloweenSettings");

/// <summary>
/// The weeks are a table apart from GameEventHalloweenSettings, and the two member names differ
/// only by the word Week.
/// </summary>
public sealed class GameEventHalloweenWeekSettingsRegistry() : BalanceListRegistry<GameEventHalloweenWeekSettings>(data => data.GameEventHalloweenWeekSettings, "GameEventHalloweenWeekSettings");

public sealed class XMasSettingsRegistry() : BalanceListRegistry<XMasSettings>(data => data.XMasSettings, "XMasSettings");

public sealed class BoxingGameEventSettingsRegistry() : BalanceListRegistry<BoxingGameEventSettings>(data => data.BoxingGameEventSettings, "BoxingGameEventSettings");

public sealed class EasterSettingsRegistry() : BalanceListRegistry<EasterSettings>(data => data.EasterSettings, "EasterSettings");

/// <summary>
/// The member begins with a small letter, unlike its neighbours, and C# tells the two spellings
/// apart. The row type also turns the words of the class name around.
/// </summary>
public sealed class PatrickGameEventSettingsRegistry() : BalanceListRegistry<GameEventPatrickSettings>(data => data.gameEventPatrickSettings, "PatrickGameEventSettings");

/// <summary>
/// Cities, routes and stories are lists and stand here; the general settings of the same feature
/// are a single record, overwritten in place instead of replaced.
/// </summary>
public sealed class RoadToGloryCitySettingsRegistry() : BalanceListRegistry<RoadToGloryCitySettings>(data => data.RoadToGloryCities, "RoadToGloryCities");

public sealed class RoadToGloryRouteSettingsRegistry() : BalanceListRegistry<RoadToGloryRouteSettings>(data => data.RoadToGloryRoutes, "RoadToGloryRoutes");

public sealed class RoadToGloryStorySettingsRegistry() : BalanceListRegistry<RoadToGloryStorySettings>(data => data.RoadToGloryStories, "RoadToGloryStories");

public sealed class LocalPushNotificationSettingsRegistry() : BalanceListRegistry<LocalPushNotificationSettings>(data => data.LocalNotifications, "LocalNotifications");

public sealed class STEventChallengeSettingsRegistry() : BalanceListRegistry<STEventChallengeSettings>(data => data.STEventChallenge, "STEventChallenge");

public sealed class STEventMilestoneSettingsRegistry() : BalanceListRegistry<STEventMilestoneSettings>(data => data.STEventMilestone, "STEventMilestone");

/// <summary>
/// The three disc sources keep separate row types, so the container can tell their arrays apart.
/// Merging two of them into one type would bind that array type twice.
/// </summary>
public sealed class STEventUpgradeManagersDiscSourceSettingsRegistry() : BalanceListRegistry<STEventUpgradeManagersDiscSourceSettings>(data => data.STEventUpgradeManagersDiscSource, "STEventUpgradeManagersDiscSource");

public sealed class STEventUpgradeInstrumentsDiscSourceSettingsRegistry() : BalanceListRegistry<STEventUpgradeInstrumentsDiscSourceSettings>(data => data.STEventUpgradeInstrumentsDiscSource, "STEventUpgradeInstrumentsDiscSource");

public sealed class STEventRecordSongsDiscSourceSettingsRegistry() : BalanceListRegistry<STEventRecordSongsDiscSourceSettings>(data => data.STEventRecordSongsDiscSource, "STEventRecordSongsDiscSource");

public sealed class STEventRankingSettingsRegistry() : BalanceListRegistry<STEventRankingSettings>(data => data.STEventRanking, "STEventRanking");

/// <summary>
/// Adding a table takes a class like these and an AddList call in GameDataInstaller; without the
/// call the registry is neither filled nor bound there.
/// </summary>
public sealed class STEventRewardSettingsRegistry() : BalanceListRegistry<STEventRewardSettings>(data => data.STEventReward, "STEventReward");
