/*
 * Declares which pools exist from the start and registers GeneralPool, which turns each entry into
 * a Pool. An entry made by Of is keyed by the view's class, while the entries at the end are keyed
 * by an enum value, so that a caller holding only a store, concert or avatar type can spawn the
 * right view. InstallBindings passes the table to the composer, and GeneralPool's constructor
 * receives it as its pools parameter.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Events.Boxing;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Events.ShortTerm;
using Korvalith.Game.Events.Wheel;
using Korvalith.Game.Production.Bonuses.List;
using Korvalith.Game.Production.Concerts.Levels;
using Korvalith.Game.Production.Concerts.Venue;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Production.Managers.Abilities;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Prestige.City;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Avatar.Figure;
using Korvalith.Game.Profile.Avatar.Wardrobe;
using Korvalith.Game.Profile.Leaderboard;
using Korvalith.Game.Profile.Options;
using Korvalith.Game.Progression.Achievements;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Progression.Road.Map;
using Korvalith.Game.Progression.WelcomeBack;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Contracts;
using Korvalith.Game.Store.Shop;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Stars;
using Korvalith.Game.Ui.Toggles;

namespace Korvalith.Game.Ui.Pools;

/// <summary>Lists every pooled view, and how many wait ready.</summary>
public static class PoolInstaller
{
    /// <summary>
    /// Ids must be unique, because GeneralPool adds them to a dictionary. Enum members of different
    /// types never clash, even with equal numbers, as boxed values compare by type too. One view
    /// under two ids has two separate pools: ClubConcertView has one item ready under its class,
    /// but none under ConcertType.Club. A size of 0 means that the first item is made when it is
    /// asked for. A class missing here can still get a pool on first use if its template exists,
    /// but a missing enum value makes Spawn throw.
    /// </summary>
    private static readonly PoolSettings[] Pools =
    [
        Of<ManagerChestCardView>(),
        Of<CurrencyView>(),
        Of<AchievementView>(),
        Of<UnknownManagerView>(40),
        Of<LockedSlotView>(8),
        Of<ManagerView>(),
        Of<SlotView>(8),
        Of<BonusView>(),
        Of<DailyRewardView>(),
        Of<RewardView>(5),
        Of<RewardInfoView>(5),
        Of<InstrumentView>(),
        Of<InstrumentUpgradeView>(40),
        Of<StarView>(),
        Of<NoteView>(),
        Of<PrestigeView>(),
        Of<StudioSlotsView>(),
        Of<ConcertLevelView>(),
        Of<DaysGiftView>(),
        Of<EmptyInstrumentView>(),
        Of<AbilityView>(),
        Of<BulbView>(),
        Of<InstrumentMilestoneView>(),
        Of<QuestItemView>(),
        Of<CharacterView>(),
        Of<ManagerBonusView>(),
        Of<DummySlotView>(4),
        Of<ChestShopItemView>(),
        Of<HardCoinsShopItemView>(),
        Of<ContractShopItemView>(),
        Of<SpecialOfferShopItemView>(),
        Of<SpecialCoinsShopItemView>(),
        Of<ManagerShopItemView>(),
        Of<ButtonWithTextView>(),
        Of<LanguageView>(),
        Of<MapGiftView>(),
        Of<RoadToGloryElementView>(),
        Of<LeaderBoardElementView>(20),
        Of<SequenceGameEventTaskView>(),
        Of<HalloweenGameEventTaskView>(),
        Of<HalloweenWeekView>(),
        Of<BonusGameEventTaskView>(),
        Of<XMasTaskView>(),
        Of<XMasMilestoneView>(),
        Of<EasterTaskView>(),
        Of<EasterMilestoneView>(),
        Of<STELeaderboardElementView>(20),
        Of<STEventMilestoneView>(),
        Of<STEventRankingRewardView>(),
        Of<SimpleConcertView>(1),
        Of<ClubConcertView>(1),
        Of<OpenAirConcertView>(1),
        Of<GoldenConcertView>(1),
        Of<AvatarTypeDotView>(),
        Of<GhettoConcertView>(),
        Of<AvatarItemSlotView>(),
        Of<AvatarItemView>(),
        Of<ChestView>(),
        Of<AvatarItemRewardView>(3),
        Of<RoadToGloryRouteView>(),
        Of<BigCityView>(),
        Of<SmallCityView>(),
        Of<BetItemView>(),
        new(AvatarType.MaleWhite, typeof(MaleAvatarView)),
        new(AvatarType.MaleBlack, typeof(MaleAvatarView)),
        new(AvatarType.FemaleWhite, typeof(FemaleAvatarView)),
        new(AvatarType.FemaleBlack, typeof(FemaleAvatarView)),
        new(StoreTypes.HardCoins, typeof(HardCoinsShopItemView)),
        new(StoreTypes.SpecialCoins, typeof(SpecialCoinsShopItemView)),
        new(StoreTypes.SpecialOffer, typeof(SpecialOfferShopItemView)),
        new(StoreTypes.Chests, typeof(ChestShopItemView)),
        new(StoreTypes.Contract, typeof(ContractShopItemView)),
        new(StoreTypes.Managers, typeof(ManagerShopItemView)),
        new(StoreTypes.Clothes, typeof(ClothShopItemView)),
        new(StoreTypes.InGameEventCurrency, typeof(TicketsItemView)),
        new(StoreTypes.NoAdsOffer, typeof(NoAdsOfferItemView)),
        new(ConcertType.Club, typeof(ClubConcertView)),
        new(ConcertType.Ghetto, typeof(GhettoConcertView)),
        new(ConcertType.Golden, typeof(GoldenConcertView)),
        new(ConcertType.OpenAir, typeof(OpenAirConcertView)),
        new(ConcertType.Simple, typeof(SimpleConcertView)),
    ];

    /// <summary>
    /// Binds the table and its reader together; GeneralPool can't be constructed without the
    /// PoolSettings array.
    /// </summary>
    public static void InstallBindings(Composer composer)
    {
        composer.InstanceAs(Pools);
        // Eager, so that the pools and their initial items are made up front and not when the
        // first list opens.
        composer.SingleSelfOnly<GeneralPool>(eager: true);
    }

    /// <summary>
    /// Uses the class as both id and view, which is what Spawn looks for when it is called without
    /// an id. The constraint lets the compiler reject a view that isn't a BasePoolable; entries
    /// written with new have no such check.
    /// </summary>
    private static PoolSettings Of<TView>(int initialSize = 0)
        where TView : BasePoolable => new(typeof(TView), typeof(TView), initialSize);
}
