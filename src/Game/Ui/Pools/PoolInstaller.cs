using Korvalith.Game.Core.Bootstrap;

namespace Korvalith.Game.Ui.Pools;

/// <summary>Lists every pooled view.</summary>
public static class PoolInstaller
{
    private static readonly (string View, int InitialSize)[] Views =
    [
        ("ManagerChestCardView", 0), ("CurrencyView", 0), ("AchievementView", 0), ("UnknownManagerView", 40), ("LockedSlotView", 8),
        ("ManagerView", 0), ("SlotView", 8), ("BonusView", 0), ("DailyRewardView", 0), ("RewardView", 5), ("RewardInfoView", 5),
        ("InstrumentView", 0), ("InstrumentUpgradeView", 40), ("StarView", 0), ("NoteView", 0), ("PrestigeView", 0), ("StudioSlotsView", 0),
        ("ConcertLevelView", 0), ("DaysGiftView", 0), ("EmptyInstrumentView", 0), ("AbilityView", 0), ("BulbView", 0),
        ("InstrumentMilestoneView", 0), ("QuestItemView", 0), ("CharacterView", 0), ("ManagerBonusView", 0), ("DummySlotView", 4),
        ("ChestShopItemView", 0), ("HardCoinsShopItemView", 0), ("ContractShopItemView", 0), ("SpecialOfferShopItemView", 0),
        ("SpecialCoinsShopItemView", 0), ("ManagerShopItemView", 0), ("ButtonWithTextView", 0), ("LanguageView", 0), ("MapGiftView", 0),
        ("RoadToGloryElementView", 0), ("LeaderBoardElementView", 20), ("SequenceGameEventTaskView", 0), ("HalloweenGameEventTaskView", 0),
        ("HalloweenWeekView", 0), ("BonusGameEventTaskView", 0), ("XMasTaskView", 0), ("XMasMilestoneView", 0), ("EasterTaskView", 0),
        ("EasterMilestoneView", 0), ("STELeaderboardElementView", 20), ("STEventMilestoneView", 0), ("STEventRankingRewardView", 0),
        ("SimpleConcertView", 1), ("ClubConcertView", 1), ("OpenAirConcertView", 1), ("GoldenConcertView", 1), ("AvatarTypeDotView", 0),
        ("GhettoConcertView", 0), ("AvatarItemSlotView", 0), ("AvatarItemView", 0), ("ChestView", 0), ("AvatarItemRewardView", 3),
        ("RoadToGloryRouteView", 0), ("RoadToGloryStoryView", 0), ("BigCityView", 0), ("SmallCityView", 0), ("BetItemView", 0),
    ];

    private static readonly (object Id, string View)[] ViewsById =
    [
        (AvatarType.MaleWhite, "MaleAvatarView"), (AvatarType.MaleBlack, "MaleAvatarView"),
        (AvatarType.FemaleWhite, "FemaleAvatarView"), (AvatarType.FemaleBlack, "FemaleAvatarView"),
        (StoreTypes.HardCoins, "HardCoinsShopItemView"), (StoreTypes.SpecialCoins, "SpecialCoinsShopItemView"),
        (StoreTypes.SpecialOffer, "SpecialOfferShopItemView"), (StoreTypes.Chests, "ChestShopItemView"),
        (StoreTypes.Contract, "ContractShopItemView"), (StoreTypes.Managers, "ManagerShopItemView"), (StoreTypes.Clothes, "ClothShopItemView"),
        (StoreTypes.InGameEventCurrency, "TicketsItemView"), (StoreTypes.NoAdsOffer, "NoAdsOfferItemView"),
        (ConcertType.Club, "ClubConcertView"), (ConcertType.Ghetto, "GhettoConcertView"), (ConcertType.Golden, "GoldenConcertView"),
        (ConcertType.OpenAir, "OpenAirConcertView"), (ConcertType.Simple, "SimpleConcertView"),
    ];

    public static void InstallBindings(Roster game)
    {
        var pools = new List<PoolSettings>();
        foreach (var (name, size) in Views)
        {
            game.Place(name, view => pools.Add(new PoolSettings(view, view, size)));
        }

        pools.AddRange(ViewsById.Where(row => game.Find(row.View) is not null).Select(row => new PoolSettings(row.Id, game.Find(row.View)!)));
        game.Composer.InstanceAs(pools.ToArray());
        game.InstallEagerSingle("GeneralPool");
    }
}
