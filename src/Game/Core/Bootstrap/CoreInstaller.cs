/*
 * Tells the composer how the game's objects are made and which signals reach them. InstallBindings
 * is the way in; it calls the private methods in turn, and the composer they are given is all that
 * they share. The kind of binding decides an object's life: InstallService has one made at the
 * start, InstallModel waits for the first request, and InstallCondition gives a new one for each
 * request. Resetting is bound apart from installing, so a service whose state must go with a
 * prestige needs a line in MakeResettable besides the one that installs it.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Handlers;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Swipes;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Events.Boxing;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Events.Dice;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Events.ShortTerm;
using Korvalith.Game.Events.Slots;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Concerts.Animation;
using Korvalith.Game.Production.Concerts.Handlers;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Prestige.NewLabel;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Taps;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Leaderboard;
using Korvalith.Game.Progression.Achievements;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Conditions;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Progression.WelcomeBack;
using Korvalith.Game.Store;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Contracts;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Store.Products;
using Korvalith.Game.Store.Promo;
using Korvalith.Game.Store.Slots;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Dragging;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Binds the services, inventories and models of every feature.</summary>
public static class CoreInstaller
{
    /// <summary>
    /// The calls follow one another in an order that counts in places: a progress is loaded in the
    /// order of binding, and the reset follows the order inside MakeResettable. Moving a whole call
    /// shifts all of its bindings against the others, so check both before doing it.
    /// </summary>
    public static void InstallBindings(Composer composer)
    {
        composer.InstallService<TimeService>();
        // Being made at the start isn't the same as being started: the clock exists from the
        // beginning, but its StartGame runs when the signal is fired.
        composer.BindSignal<GameSignals.StartGameSignal, TimeService>((clock, _) => clock.StartGame());
        InstallGoals(composer);
        InstallOffersAndShortEvents(composer);
        InstallServices(composer);
        MakeResettable(composer);
        InstallInventories(composer);
        InstallInstruments(composer);
        InstallGameEvents(composer);
        InstallContractsAndSlots(composer);
        InstallDailyMission(composer);
    }

    /// <summary>
    /// Each goal is the id under which its condition is found, and each appears once in this list.
    /// A new goal needs its own value in GoalTypes and a line here; without the line, a request
    /// with that id has no condition bound by this class. As conditions are made anew for each
    /// request, two quests with the same goal don't share one object and its count.
    /// </summary>
    private static void InstallGoals(Composer composer)
    {
        composer.InstallCondition<PrestigeTimesCondition>(GoalTypes.Prestige);
        composer.InstallCondition<SumBuildingsLevelsCondition>(GoalTypes.UpgradeBuildings);
        composer.InstallCondition<GetManagersCondition>(GoalTypes.Managers);
        composer.InstallCondition<EarnCommonCardsCondition>(GoalTypes.EarnCommonCards);
        composer.InstallCondition<EarnRareCardsCondition>(GoalTypes.EarnRareCards);
        composer.InstallCondition<EarnLegendaryCardsCondition>(GoalTypes.EarnLegendaryCards);
        composer.InstallCondition<DailyRewardTimesCondition>(GoalTypes.DailyRewards);
        composer.InstallCondition<BuyBuildingsCondition>(GoalTypes.BuildBuilding);
        composer.InstallCondition<BuyStudiosCondition>(GoalTypes.Studios);
        // Easily confused with UpgradeInstrumentLevelTimes further down, which belongs to
        // SumInstrumentsLevelsCondition. The compiler wouldn't notice a swap, because the
        // constraint asks only for some ICondition.
        composer.InstallCondition<InstrumentsGetLevelCondition>(GoalTypes.UpgradeInstrumentsLevels);
        composer.InstallCondition<GetCommonManagersCondition>(GoalTypes.GetCommonManager);
        composer.InstallCondition<GetRareManagersCondition>(GoalTypes.GetRareManager);
        composer.InstallCondition<GetLegendaryManageresCondition>(GoalTypes.GetLegendaryManager);
        // The level is part of both the goal and the class, and nothing but the goal is handed
        // over here. Another level, say 60, would therefore take a goal, a class and a line of its
        // own rather than a parameter.
        composer.InstallCondition<ManagersGet5LevelCondition>(GoalTypes.UpgradeManagersLevels5);
        composer.InstallCondition<ManagersGet15LevelCondition>(GoalTypes.UpgradeManagersLevels15);
        composer.InstallCondition<ManagersGet25LevelCondition>(GoalTypes.UpgradeManagersLevels25);
        composer.InstallCondition<ManagersGet40LevelCondition>(GoalTypes.UpgradeManagersLevels40);
        composer.InstallCondition<FinishConcertTimesCondition>(GoalTypes.ConcertFinish);
        composer.InstallCondition<TapOnConcertTimesCondition>(GoalTypes.TapOnConcert);
        composer.InstallCondition<TapOnStudioTimesCondition>(GoalTypes.TapOnStudio);
        composer.InstallCondition<WheelSpinTimesCondition>(GoalTypes.Spin);
        composer.InstallCondition<GetAchievementRewardTimesCondition>(GoalTypes.Achievements);
        composer.InstallCondition<OpenAnyLootboxTimesCondition>(GoalTypes.LootBoxes);
        composer.InstallCondition<OpenFreeLootboxTimesCondition>(GoalTypes.FreeLootBoxes);
        composer.InstallCondition<MaxHypePerSecCondition>(GoalTypes.HypePerSec);
        composer.InstallCondition<FinishSongTimesCondition>(GoalTypes.SongFinish);
        composer.InstallCondition<UseAbilityTimesCondition>(GoalTypes.UseAbilities);
        composer.InstallCondition<FinishAlbumTimesCondition>(GoalTypes.AlbumFinish);
        composer.InstallCondition<BuyInstrumentsCondition>(GoalTypes.BuySpecificInstrument);
        composer.InstallCondition<BuyInstrumentsBonusesCondition>(GoalTypes.BuySpecificInstrumentBonus);
        composer.InstallCondition<SumInstrumentsLevelsCondition>(GoalTypes.UpgradeInstrumentLevelTimes);
        composer.InstallCondition<WinSpecificConcertCondition>(GoalTypes.WinSpecificConcert);
        composer.InstallCondition<BuyAnyInstrumentBonusTimesCondition>(GoalTypes.BuyAnyInstrumentBonusTimes);
        composer.InstallCondition<UpgradeAnyManagerTimesCondition>(GoalTypes.UpgradeAnyManagerTimes);
        composer.InstallCondition<EarnCashByLastSongCondition>(GoalTypes.EarnedCashByLastSongIncome);
        composer.InstallCondition<CollectPhoneBonusCondition>(GoalTypes.UsePhoneBonus);
        composer.InstallCondition<CompleteQuestCondition>(GoalTypes.CompleteAnyQuest);
        // A goal apart from ConcertFinish above, with a class of its own; a change to one of the
        // two doesn't reach the other.
        composer.InstallCondition<FinishNewConcertTimesCondition>(GoalTypes.NewConcertFinish);
        composer.InstallCondition<SpendCashCondition>(GoalTypes.SpendCash);
        composer.InstallCondition<SpendTalentCondition>(GoalTypes.SpendTalent);
        composer.InstallCondition<SpendPrestigeCondition>(GoalTypes.SpendPrestige);
        composer.InstallCondition<SpendGoldCondition>(GoalTypes.SpendGold);
        composer.InstallCondition<EarnCashCondition>(GoalTypes.EarnCash);
        composer.InstallCondition<EarnTalentCondition>(GoalTypes.EarnedTalent);
        composer.InstallCondition<EarnGoldCondition>(GoalTypes.EarnGold);
        composer.InstallCondition<EarnTicketsCondition>(GoalTypes.EarnTickets);
        composer.InstallCondition<EarnSTDisksCondition>(GoalTypes.EarnSTDisks);
        composer.InstallCondition<EarnPrestigeCondition>(GoalTypes.EarnPrestige);
        composer.InstallCondition<PlayDiceTimesCondition>(GoalTypes.PlayDice);
        composer.InstallCondition<PlaySlotsTimesCondition>(GoalTypes.PlaySlots);
        composer.InstallCondition<GetAvatarItemCondition>(GoalTypes.GetAvatarItem);
        // Bound under its own type alone, unlike the service after it, which is also found by its
        // interfaces. Who needs the factory has to ask for the class itself.
        composer.SingleSelfOnly<ConditionsFactory>();
        composer.InstallService<ConditionService>();

        composer.InstallModel<QuestDataAdapter>();
        composer.InstallService<QuestService>();
        composer.InstallService<QuestTimeoutService>();
        composer.Product<QuestModel>();
        composer.InstallModel<UniqueQuestInventory>();
        // Bound among the quests, while the rule and the service of the daily mission come in
        // InstallDailyMission at the end.
        composer.SingleSelfOnly<DailyMissionChest>();
    }

    /// <summary>
    /// Offers and short events are built alike: an adapter, a product, an inventory and a service.
    /// The order of lines differs between the two, which does no harm to the making of models, as
    /// these wait for their first request.
    /// </summary>
    private static void InstallOffersAndShortEvents(Composer composer)
    {
        composer.InstallModel<GameOfferAdapter>();
        composer.Product<GameOfferModel>();
        composer.InstallModel<GameOfferInventory>();
        composer.InstallService<GameOfferService>();

        composer.SingleSelfOnly<STEventTables>();
        composer.InstallService<STEventService>();
        composer.InstallModel<STEventDataAdapter>();
        composer.Product<STEventModel>();
        composer.InstallModel<STEventInventory>();
    }

    /// <summary>
    /// Everything bound with InstallService here is made at the start, whether or not anybody has
    /// asked for it, so the work of its constructor belongs to the start of the game. What should
    /// wait for its first use is bound with InstallModel instead. Being listed here doesn't bind a
    /// service to the reset requests.
    /// </summary>
    private static void InstallServices(Composer composer)
    {
        composer.InstallService<VornicIAPService>();
        composer.SingleSelfOnly<MarketingEventStage>();
        composer.InstallService<StoreService>();
        composer.InstallService<DragAndDropService>();
        composer.InstallService<SpriteResourcesService>();
        composer.InstallService<CurrencyService>();
        composer.InstallService<IngameNotificationSystem>();
        composer.InstallService<CommonBonusesService>();
        composer.InstallService<GameScreenManager>();
        composer.InstallService<PlayerAttention>();
        composer.InstallService<EffectsManager>();
        composer.InstallService<NetworkEventController>();
        composer.InstallService<ManagerSlotService>();
        composer.InstallService<AchievementService>();
        composer.InstallService<ConcertService>();
        composer.InstallService<LootboxService>();
        composer.InstallService<SongService>();
        composer.InstallService<IndividualBonusesService>();
        composer.InstallService<StudioService>();
        composer.InstallService<AccumulatingBonusesService>();
        composer.InstallService<PhoneMarketingEventService>();
        composer.InstallService<ManagerMarketingEventService>();
        composer.InstallService<OfflineService>();
        composer.InstallService<DailyRewardService>();
        composer.InstallService<DailyFreeCasinoAttemptsService>();
        composer.InstallService<MapGiftService>();
        composer.InstallService<PromoService>();
        composer.InstallService<PrestigeService>();
        composer.InstallService<RoadToGloryService>();
        composer.InstallService<AnalyticService>();
        composer.InstallService<CurrencyOfferService>();
        composer.InstallService<SlotMachineService>();
        composer.InstallService<LeaderBoardService>();
        composer.InstallService<DiceShooterService>();
        composer.InstallService<StatisticService>();
        composer.InstallService<SwipeService>();
        composer.InstallService<WelcomeBackService>();
        composer.InstallService<NoAdsService>();
        // These two are found by their own types only. The handlers below are services: each is
        // one object of its own, made at the start and also reachable through its interfaces.
        // Another handler is added as one more line of that kind.
        composer.SingleSelfOnly<AnalyticsServices>();
        composer.SingleSelfOnly<ReportedGameEvents>();
        composer.InstallService<BackendAnalyticsHandler>();
        composer.InstallService<FlurryAnalyticsHandler>();
        composer.InstallService<FacebookAnalyticsHandler>();
        composer.InstallService<SingularAnalyticsHandler>();
        composer.InstallService<VornicAnalyticsHandler>();
        composer.InstallService<AppMetricaHandler>();
    }

    // The order of resetting, whatever the order of binding.
    private static void MakeResettable(Composer composer)
    {
        // Each line makes two bindings, one that calls PrestigeReset and one that calls
        // ResetProgress. Both follow the same sequence, so moving a line changes the order for a
        // prestige and for the loss of the whole progress at once.
        composer.MakeResettable<ManagerSlotService>();
        composer.MakeResettable<AchievementService>();
        composer.MakeResettable<ConcertService>();
        composer.MakeResettable<QuestService>();
        composer.MakeResettable<SongService>();
        composer.MakeResettable<IndividualBonusesService>();
        composer.MakeResettable<StudioService>();
        // Not installed yet at this point, like the avatar, the instruments and the game events
        // below. That is possible because the binding names a type and the object is handed over
        // when the signal comes.
        composer.MakeResettable<StoreSlotService>();
        composer.MakeResettable<PhoneMarketingEventService>();
        // Tenth in the row: nine services have been reset before the wallet, and nineteen follow
        // it. Whatever a service does with currencies in its reset therefore meets the old wallet
        // above this line and the reset one below it.
        composer.MakeResettable<CurrencyService>();
        composer.MakeResettable<DailyRewardService>();
        composer.MakeResettable<DailyFreeCasinoAttemptsService>();
        composer.MakeResettable<PromoService>();
        composer.MakeResettable<GameOfferService>();
        // In the middle of the row, with fourteen services before it and fourteen after. A reset
        // that reads from PrestigeService gets a different answer depending on the side on which
        // it stands.
        composer.MakeResettable<PrestigeService>();
        composer.MakeResettable<StatisticService>();
        composer.MakeResettable<AnalyticService>();
        composer.MakeResettable<AvatarService>();
        composer.MakeResettable<InstrumentService>();
        // The seven game events are reset one after another, behind the instruments. A new event
        // needs its line here in addition to its block in InstallGameEvents.
        composer.MakeResettable<SequenceGameEventService>();
        composer.MakeResettable<GameEventBonusService>();
        composer.MakeResettable<GameEventHalloweenService>();
        composer.MakeResettable<GameEventPatrickService>();
        composer.MakeResettable<XMasService>();
        composer.MakeResettable<EasterService>();
        composer.MakeResettable<BoxingGameEventService>();
        composer.MakeResettable<IngameNotificationSystem>();
        composer.MakeResettable<CurrencyOfferService>();
        composer.MakeResettable<SlotMachineService>();
    }

    /// <summary>
    /// A kind of item takes three entries spread over this method: its inventory, its data adapter
    /// and its model as a product. Managers, for example, have ManagerInventory, ManagerDataAdapter
    /// and ManagerModel. PlayerInventory stands alone, without an adapter or a product here.
    /// </summary>
    private static void InstallInventories(Composer composer)
    {
        composer.InstallModel<PlayerInventory>();
        composer.InstallModel<ManagerInventory>();
        composer.InstallModel<PrestigeItemInventory>();
        composer.InstallModel<TemporaryEffectInventory>();
        // Has to stay above AvatarService, which is loaded after it and looks for the worn items
        // in it.
        composer.InstallModel<AvatarItemInventory>();
        composer.InstallModel<ChestInventory>();
        composer.InstallModel<PrestigeCurrencyGeneratorInventory>();
        composer.InstallModel<ManagerDataAdapter>();
        composer.InstallModel<PrestigeItemDataAdapter>();
        composer.InstallModel<TemporaryEffectDataAdapter>();
        composer.InstallModel<AvatarDataAdapter>();
        composer.InstallModel<ChestDataAdapter>();
        composer.InstallModel<PrestigeCurrencyGeneratorsDataAdapter>();

        // A progress is loaded in this order, and the avatar can only wear what the inventory holds.
        composer.InstallService<AvatarService>();
        composer.Product<ManagerModel>();
        composer.Product<ChestModel>();
        composer.Product<PrestigeItemModel>();
        composer.Product<TemporaryEffectModel>();
        composer.Product<AvatarItemModel>();
        composer.Product<PrestigeCurrencyGeneratorModel>();
        composer.SingleSelfOnly<ConcertHandlersFactory>();
        // Made anew for each request, as are the handlers below, so that one concert doesn't begin
        // with what the last one left in its fields. As a single object, a handler would be handed
        // out again with its old state. The factory above is the exception and is shared.
        composer.Transient<ConcertRun>();
        composer.Transient<ConcertAnimationHandler>();
        composer.Transient<MilestoneConcertAnimationHandler>();
        composer.Transient<ConcertHandler>();
        composer.Transient<MilestoneConcertHandler>();
        composer.Transient<PrestigeConcertHandler>();
        composer.Transient<TutorialFirstConcertHandler>();
        // Six sources of bonuses, each a single object that is made when first requested and is
        // known by its interfaces as well as by its own type. The one for instruments is bound
        // here with the others, not in InstallInstruments.
        composer.InstallModel<ManagerBonusSource>();
        composer.InstallModel<PrestigeBonusSource>();
        composer.InstallModel<TemporaryEffectBonusSource>();
        composer.InstallModel<InstrumentBonusSource>();
        composer.InstallModel<AvatarBonusSource>();
        composer.InstallModel<GameEventBonusSource>();
    }

    /// <summary>
    /// The service at the end is the only object here that is made at the start. The rest come into
    /// being when something asks for them, which may be that service while it is being made, so
    /// their lines may stand in any order among themselves.
    /// </summary>
    private static void InstallInstruments(Composer composer)
    {
        composer.Product<InstrumentModel>();
        composer.InstallModel<InstrumentDataAdapter>();
        composer.InstallModel<InstrumentInventory>();
        // From here to InstrumentBonusTable, seven single objects are bound under their own types
        // alone. Each is shared by all who ask, so a value kept in one of them is seen by every
        // user.
        composer.SingleSelfOnly<InstrumentIncome>();
        composer.SingleSelfOnly<NextBuilding>();
        composer.SingleSelfOnly<InstrumentPricing>();
        composer.SingleSelfOnly<TapPower>();
        composer.SingleSelfOnly<SkipPrices>();
        composer.SingleSelfOnly<ConcertPay>();
        composer.SingleSelfOnly<InstrumentBonusTable>();
        composer.InstallService<InstrumentService>();
    }

    /// <summary>
    /// Seven events follow one pattern of four lines: data adapter, product, inventory and service.
    /// To add an eighth, copy a block and replace all four types; a type left over from the copied
    /// block still compiles, since nothing here ties the four together.
    /// </summary>
    private static void InstallGameEvents(Composer composer)
    {
        // These three stand before the blocks and belong to none of them: one stage, one payout
        // and one season for all seven events. TicketSeason can also be asked for by its
        // interfaces, the other two can't.
        composer.SingleSelfOnly<GameEventStage>();
        composer.SingleSelfOnly<GameEventPayout>();
        composer.InstallModel<TicketSeason>();

        composer.InstallModel<GameEventSequenceDataAdapter>();
        composer.Product<GameEventSequenceModel>();
        composer.InstallModel<GameEventSequenceInventory>();
        composer.InstallService<SequenceGameEventService>();

        composer.InstallModel<GameEventBonusDataAdapter>();
        composer.Product<GameEventBonusModel>();
        composer.InstallModel<GameEventBonusInventory>();
        composer.InstallService<GameEventBonusService>();

        composer.InstallModel<GameEventHalloweenDataAdapter>();
        composer.Product<GameEventHalloweenModel>();
        composer.InstallModel<GameEventHalloweenInventory>();
        composer.InstallService<GameEventHalloweenService>();

        composer.InstallModel<GameEventPatrickDataAdapter>();
        composer.Product<GameEventPatrickModel>();
        composer.InstallModel<GameEventPatrickInventory>();
        composer.InstallService<GameEventPatrickService>();

        composer.InstallModel<XMasDataAdapter>();
        composer.Product<XMasModel>();
        composer.InstallModel<XMasInventory>();
        composer.InstallService<XMasService>();

        composer.InstallModel<EasterDataAdapter>();
        composer.Product<EasterModel>();
        composer.InstallModel<EasterInventory>();
        composer.InstallService<EasterService>();

        composer.InstallModel<BoxingGameEventDataAdapter>();
        composer.Product<BoxingGameEventModel>();
        composer.InstallModel<BoxingGameEventInventory>();
        composer.InstallService<BoxingGameEventService>();
    }

    /// <summary>
    /// Contracts have no service among these lines, just an adapter, a product and an inventory.
    /// Store slots come in two kinds, single items and groups, each with its own three entries, and
    /// one service is installed for both.
    /// </summary>
    private static void InstallContractsAndSlots(Composer composer)
    {
        composer.InstallModel<ContractDataAdapter>();
        composer.Product<ContractModel>();
        composer.InstallModel<ContractInventory>();

        composer.InstallModel<RandomItemStoreSlotDataAdapter>();
        composer.InstallModel<RandomGroupStoreSlotDataAdapter>();
        composer.Product<RandomItemStoreSlotModel>();
        composer.Product<RandomGroupStoreSlotModel>();
        composer.InstallModel<RandomItemStoreSlotInventory>();
        composer.InstallModel<RandomGroupStoreSlotInventory>();
        composer.InstallService<StoreSlotService>();
    }

    private static void InstallDailyMission(Composer composer)
    {
        // The one rule that this class binds. InstallRule makes it at the start as InstallService
        // would, but accepts only a type that implements IGameRule, so a wrong type is found at
        // compile time.
        composer.InstallRule<DailyMissionRule>();
        composer.InstallService<DailyMissionService>();
    }
}
