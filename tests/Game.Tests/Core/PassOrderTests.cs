using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Tests.Core;

/// <summary>Who reads the progress or the balance may rely on what those before it have already read.</summary>
public sealed class PassOrderTests
{
    private const string ProgressOrder = """
        PlayerModel AudioService LocalizationService
        TimeService ConditionService QuestService QuestTimeoutService UniqueQuestInventory GameOfferInventory GameOfferService STEventService
        STEventInventory VornicIAPService StoreService CurrencyService ManagerSlotService AchievementService ConcertService SongService StudioService
        PhoneMarketingEventService ManagerMarketingEventService DailyRewardService DailyFreeCasinoAttemptsService MapGiftService PromoService
        PrestigeService RoadToGloryService AnalyticService CurrencyOfferService SlotMachineService DiceShooterService StatisticService WelcomeBackService NoAdsService
        ManagerInventory PrestigeItemInventory TemporaryEffectInventory AvatarItemInventory ChestInventory PrestigeCurrencyGeneratorInventory
        AvatarService InstrumentInventory InstrumentService GameEventSequenceInventory SequenceGameEventService GameEventBonusInventory
        GameEventBonusService GameEventHalloweenInventory GameEventHalloweenService GameEventPatrickInventory GameEventPatrickService XMasInventory
        XMasService EasterInventory EasterService BoxingGameEventInventory BoxingGameEventService ContractInventory RandomItemStoreSlotInventory
        RandomGroupStoreSlotInventory StoreSlotService DailyMissionService
        NewPlayerGiftRule TutorialService
        """;

    private const string BalanceOrder = """
        DataManager LocalizationService
        QuestDataAdapter QuestService QuestTimeoutService GameOfferAdapter GameOfferService STEventService STEventDataAdapter CurrencyService
        ManagerSlotService AchievementService ConcertService LootboxService SongService StudioService AccumulatingBonusesService
        PhoneMarketingEventService ManagerMarketingEventService OfflineService DailyRewardService DailyFreeCasinoAttemptsService MapGiftService
        PromoService PrestigeService RoadToGloryService SlotMachineService LeaderBoardService DiceShooterService WelcomeBackService NoAdsService
        ManagerDataAdapter PrestigeItemDataAdapter TemporaryEffectDataAdapter AvatarDataAdapter ChestDataAdapter
        PrestigeCurrencyGeneratorsDataAdapter AvatarService InstrumentDataAdapter GameEventSequenceDataAdapter SequenceGameEventService
        GameEventBonusDataAdapter GameEventBonusService GameEventHalloweenDataAdapter GameEventHalloweenService GameEventPatrickDataAdapter
        GameEventPatrickService XMasDataAdapter XMasService EasterDataAdapter EasterService BoxingGameEventDataAdapter BoxingGameEventService
        ContractDataAdapter RandomItemStoreSlotDataAdapter RandomGroupStoreSlotDataAdapter StoreSlotService DailyMissionService
        UpdateTotalHypeRule ApplyTapPowerRule UpdateStudiosBonusesRule STEventRecordSongsDiscSourceRule STEventUpgradeInstrumentsDiscSourceRule
        STEventUpgradeManagersDiscSourceRule UpdateManagerAbilityStateRule WheelOfFortuneRule
        """;

    [Fact]
    public void ProgressAndBalanceReachEverybodyInTheirOrder()
    {
        using var game = new GameHarness();
        AssertOrder<IPlayerStateInitializer>(game, ProgressOrder);
        AssertOrder<IGameDataInitialize>(game, BalanceOrder);
    }

    /// <summary>Whoever takes a ticking rule brings it to life early, and it then ticks out of turn.</summary>
    [Fact]
    public void NobodyTakesARuleThatTicks()
    {
        var early =
            from type in typeof(MainInstaller).Assembly.GetTypes()
            from constructor in type.GetConstructors()
            from parameter in constructor.GetParameters()
            where parameter.ParameterType.IsAssignableTo(typeof(IGameTickRule)) || parameter.ParameterType.IsAssignableTo(typeof(IOneSecondTickRule))
            select $"{type.Name} takes {parameter.ParameterType.Name}";
        Assert.Empty(early);
    }

    private static void AssertOrder<TRole>(GameHarness game, string order)
        where TRole : notnull
    {
        var found = game.Get<IContainer>().ResolveAll<TRole>().Select(keeper => keeper.GetType().Name).ToArray();
        var known = order.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(known.Where(found.Contains), found.Where(known.Contains));
    }
}
