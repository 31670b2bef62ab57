/*
 * Reads one loaded GameData and turns each broken rule into a sentence of text. FindProblems is
 * the way in: it first makes sure that no table is null, then runs the private checks in a fixed
 * order and joins their results into one list. The checks share the tables in data, which they
 * read without changing, and build their sentences with Tell. Those that follow ids from one table
 * to another go through Strangers and Lacks, and those that judge rewards go through Unpayable and
 * CanPay. Tables named by text are fetched by reflection in RowsOf, so the names must be those of
 * GameData's properties.
 */
using System.Globalization;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Events.Live;

namespace Korvalith.Game.Tests.Content;

/// <summary>Checks all balance tables against each other and against what the code asks them for. Every problem names file, row and remedy.</summary>
internal sealed class BalanceLint(GameData data)
{
    /// <summary>
    /// Days in one block of the daily reward calendar. Road demands that the number of DailyReward
    /// rows divides by it without remainder.
    /// </summary>
    private const int CalendarBlock = 7;
    /// <summary>
    /// Factor between an event's goal and the tickets its counted tasks must pay. Seasons
    /// multiplies GoalAmount by it, so a goal of 1000 needs tasks worth at least 1200 tickets.
    /// </summary>
    private const double FreeShareOfGoal = 1.2;
    /// <summary>
    /// Dates tests texts against this pattern and Seasons parses start times with it, so both must
    /// go on using the same one. The day comes before the month and hours run to 23: 24.12.2020
    /// 18:00 fits, 2020-12-24 does not.
    /// </summary>
    private const string EventDate = "dd.MM.yyyy HH:mm";

    /// <summary>Who bets on a boxer for the first time gets it without a table.</summary>
    private const string FirstBetItem = "baseballCap_Box";

    /// <summary>
    /// Names of the currencies that may be given to a player. CanPay compares reward ids with them
    /// and Gifts compares enum values turned into text, so spelling and case must match the
    /// CurrencyType members exactly. A currency left out here is reported wherever a table pays it
    /// out.
    /// </summary>
    private static readonly string[] Wallet = ["Cash", "Prestige", "Hard", "Talent", "Ticket", "STDisk"];

    /// <summary>Rows that the code asks for by name.</summary>
    private static readonly (string Table, string[] Ids)[] Wanted =
    [
        (nameof(GameData.Managers), ["m1"]),
        (nameof(GameData.Studios), ["st2"]),
        (nameof(GameData.Instruments), ["ins1st1", "ins6st1", "ins7st1"]),
        (nameof(GameData.PrestigeItems), ["b1"]),
        (nameof(GameData.BonusEvents), ["wheelTutorialBonus"]),
        (nameof(GameData.Chests), ["FreeChest", "NewPlayerGift", "patrickTreasure"]),
        (nameof(GameData.AccumulatingBonuses), ["InstrumentsIncomeMultiplier", "InstrumentsIncomeTapMultiplier"]),
        (nameof(GameData.AvatarItems), ["baseballCap_Black", "baseballCap_Box", "goldenQuibAmulet"]),
        (nameof(GameData.XMasSettings), ["xm20"]),
        (nameof(GameData.EasterSettings), ["easter21"]),
        (nameof(GameData.BoxingGameEventSettings), ["boxing1"]),
        (nameof(GameData.CurrencyOffer), ["cloversOffer"]),
        (nameof(GameData.SlotMachineItems), ["respin"]),
        (nameof(GameData.SlotMachineRewards), ["x_x_respin", "x_x_any"]),
        (nameof(GameData.RoadToGloryRoutes), ["westCoast"]),
        (nameof(GameData.RoadToGloryCities), ["longBeach"]),
        (nameof(GameData.STEventChallenge), ["upgradeInstrumentsChallenge"]),
    ];

    /// <summary>Tables whose rows are looked up by id in one place.</summary>
    private static readonly string[][] Together =
    [
        [nameof(GameData.Studios), nameof(GameData.Instruments)],
        [nameof(GameData.ManagerBonuses), nameof(GameData.Abilities)],
        [nameof(GameData.PrestigeItems), nameof(GameData.PrestigeCurrencyGenerators)],
    ];

    /// <summary>
    /// Brings the event tables under their common base type, which works because an array of a
    /// derived class can be read as an array of its base. Ids, References, Dates, Seasons and
    /// Unseen all walk this list, so an event table that is not entered here escapes their checks.
    /// The list is built anew at each access, and relies on FindProblems having ruled out null
    /// tables.
    /// </summary>
    private IEnumerable<(string Table, GameEventSettings[] Rows)> Events =>
    [
        (nameof(GameData.XMasSettings), data.XMasSettings!),
        (nameof(GameData.EasterSettings), data.EasterSettings!),
        (nameof(GameData.GameEventSequences), data.GameEventSequences!),
        (nameof(GameData.GameEventHalloweenSettings), data.GameEventHalloweenSettings!),
        (nameof(GameData.GameEventBonuses), data.GameEventBonuses!),
        (nameof(GameData.gameEventPatrickSettings), data.gameEventPatrickSettings!),
        (nameof(GameData.BoxingGameEventSettings), data.BoxingGameEventSettings!),
    ];

    /// <summary>
    /// Returns one sentence per problem, in the order of the checks below, and an empty list when
    /// all rules hold. The other checks count on the null test made here, so they must not be run
    /// ahead of it.
    /// </summary>
    public IReadOnlyList<string> FindProblems()
    {
        // Walks all public properties of GameData, so a newly added table is covered without a
        // change here. An empty array passes, since only null counts as missing.
        string[] missing = [.. typeof(GameData).GetProperties().Where(table => table.GetValue(data) is null)
            .Select(table => $"balance/{table.Name}.json is missing; a table without rows is []")];
        // With a table missing, the list ends at the missing ones: the checks below read the
        // tables without testing for null and would throw. Otherwise the spreads run all the lazy
        // queries at once, so the caller gets a finished list and any exception in a check
        // surfaces here.
        return missing.Length > 0 ? missing :
        [
            .. Ids(),
            .. References(),
            .. Rewards(),
            .. Clothes(),
            .. Prices(),
            .. Road(),
            .. Gifts(),
            .. Chances(),
            .. Casino(),
            .. Dates(),
            .. Seasons(),
            .. Reports(),
            .. Unseen(),
        ];
    }

    /// <summary>
    /// Gives all row problems the same shape. The table part goes into the path as it stands, so
    /// callers may also pass a pattern or two joined names when a problem belongs to several
    /// tables.
    /// </summary>
    private static string Tell(string table, string row, string problem) => $"balance/{table}.json: {row} {problem}";

    /// <summary>
    /// Looks at ids alone, in five ways: within one table, against the names in Wanted, and across
    /// tables whose ids must not collide. Whether ids used as references lead anywhere is left to
    /// References.
    /// </summary>
    private IEnumerable<string> Ids()
    {
        // Picks the properties that hold arrays of IRegistryData, which leaves out single-object
        // settings such as General or Store; the localization tables are skipped by name. Rows are
        // grouped by id, so three rows with one id give a single problem, and an empty id is
        // reported even if just one row has it.
        var twins = from table in typeof(GameData).GetProperties()
                    where table.PropertyType.IsAssignableTo(typeof(IRegistryData[])) && table.PropertyType != typeof(LocalizationSettings[])
                    from rows in RowsOf(table.Name).GroupBy(row => row.Id)
                    where rows.Key.Length == 0 || rows.Count() > 1
                    select Tell(table.Name, $"'{rows.Key}'", "must be an id, and belong to one row only");
        // Takes the wanted ids and removes those that the table has; what remains is asked for but
        // absent. Renaming such a row in the balance data therefore shows up here until Wanted is
        // changed too.
        var wanted = from table in Wanted
                     from id in table.Ids.Except(RowsOf(table.Table).Select(row => row.Id))
                     select Tell(table.Table, id, "is asked for by the game; add it");
        // Counts quest and city ids in one pool, so a quest and a city that share an id reach a
        // count of 2 and are reported once. An underscore is refused even in a unique id, because
        // it would blur where one joined id ends and the next begins. Cities are reported under
        // Quest as well.
        var ambiguous = from id in data.Quest!.Select(row => row.Id).Concat(data.RoadToGloryCities!.Select(row => row.Id)).CountBy(id => id)
                        where id.Value > 1 || id.Key.Contains('_')
                        select Tell(nameof(GameData.Quest), id.Key, "is joined with other ids; take one without underscores that no city or quest has");
        // Counts across all event tables together, which the check for twins can't do, as it sees
        // one table at a time. Since the two rows may stand in different files, the problem names
        // a pattern in place of a table.
        var events = from id in Events.SelectMany(kind => kind.Rows).CountBy(row => row.Id)
                     where id.Value > 1
                     select Tell("*Settings", id.Key, "is the id of two events; rename one");
        // Pools the rows of each group in Together and counts ids in the pool, so a studio and an
        // instrument with the same id are caught though each is unique in its own table.
        var shared = from tables in Together
                     from id in tables.SelectMany(RowsOf).CountBy(row => row.Id)
                     where id.Value > 1
                     select Tell(string.Join(" and ", tables), id.Key, "stands in both, which the game keeps together; rename one");
        // The queries above are lazy; they run when they are spread here.
        return [.. twins, .. wanted, .. ambiguous, .. events, .. shared];
    }

    /// <summary>
    /// Follows the ids that tables hold to the rows they mean. Tables with many rows go through
    /// Strangers, single settings objects through Lacks with the name of the field as the row. The
    /// prestige sequence has a query of its own because its ids may stand in either of two tables.
    /// If NoAdsOffer has no bonus for MobileVideoLevel3, the text 'no event' takes the place of the
    /// id, so that the gap is reported as an unknown reference.
    /// </summary>
    private IEnumerable<string> References() =>
    [
        .. Strangers(nameof(GameData.Achievement), data.Achievement!, row => row.RewardsIds, nameof(GameData.AchievementRewards)),
        .. Strangers(nameof(GameData.RoadToGloryRoutes), data.RoadToGloryRoutes!, row => row.CityIds, nameof(GameData.RoadToGloryCities)),
        .. Strangers(nameof(GameData.RoadToGloryRoutes), data.RoadToGloryRoutes!, row => row.StoryIds, nameof(GameData.Story)),
        .. Strangers(nameof(GameData.RoadToGloryRoutes), data.RoadToGloryRoutes!, row => [row.StartConcertId, row.EndConcertId], nameof(GameData.Concerts)),
        .. Strangers(nameof(GameData.RoadToGloryCities), data.RoadToGloryCities!, row => [row.ConcertId], nameof(GameData.Concerts)),
        .. Strangers(nameof(GameData.Story), data.Story!, row => [row.ConcertId], nameof(GameData.Concerts)),
        .. Strangers(nameof(GameData.QuestContainers), data.QuestContainers!, row => row.TargetId, nameof(GameData.Quest)),
        .. Strangers(nameof(GameData.StoreSlots), data.StoreSlots!, row => row.GroupIds, nameof(GameData.StoreSlotGroups)),
        .. Strangers(nameof(GameData.StoreSlotGroups), data.StoreSlotGroups!, row => row.ItemIds, nameof(GameData.StoreSlotItems)),
        .. Strangers(nameof(GameData.StoreItems), Selling(StoreTypes.Chests), row => [row.ItemId], nameof(GameData.Chests)),
        .. Strangers(nameof(GameData.StoreItems), Selling(StoreTypes.Managers, StoreTypes.Clothes, StoreTypes.SpecialOffer), row => [row.ItemId], nameof(GameData.StoreSlots)),
        .. Strangers(nameof(GameData.StoreItems), Selling(StoreTypes.Contract), row => [row.ItemId], nameof(GameData.Contracts)),
        .. Strangers(nameof(GameData.GameOffers), data.GameOffers!, row => [row.ChestId], nameof(GameData.Chests)),
        .. Strangers(nameof(GameData.DisposableGameOffers), data.DisposableGameOffers!, row => row.GameOfferIds, nameof(GameData.GameOffers)),
        .. Strangers(nameof(GameData.SerialGameOffers), data.SerialGameOffers!, row => [row.AdOfferId, .. row.MainOfferIds], nameof(GameData.GameOffers)),
        .. Strangers(nameof(GameData.ByDateGameOffers), data.ByDateGameOffers!, row => [row.GameOfferId], nameof(GameData.GameOffers)),
        .. Strangers(nameof(GameData.WelcomeBackOffers), data.WelcomeBackOffers!, row => row.OfferIds, nameof(GameData.GameOffers)),
        .. Strangers(nameof(GameData.CurrencyOfferLogic), data.CurrencyOfferLogic!, row => row.OfferNode.Select(step => step.OfferId), nameof(GameData.CurrencyOffer)),
        .. Strangers(nameof(GameData.Promo), data.Promo!, row => [row.LootboxId], nameof(GameData.Chests)),
        .. Strangers(nameof(GameData.MarketingEventContainers), data.MarketingEventContainers!, row => row.EventIds, nameof(GameData.MarketingEvents)),
        .. Strangers(nameof(GameData.ManagerMarketingEventContainers), data.ManagerMarketingEventContainers!, row => row.EventIds, nameof(GameData.MarketingEvents)),
        .. Strangers(nameof(GameData.Studios), data.Studios!, row => row.InstrumentIds, nameof(GameData.Instruments)),
        .. Strangers(nameof(GameData.Studios), data.Studios!, row => row.ManagerIds, nameof(GameData.Managers)),
        .. Strangers(nameof(GameData.Instruments), data.Instruments!, row => row.LevelBonus.Select(bonus => bonus.BonusId), nameof(GameData.InstrumentBonuses)),
        .. Strangers(nameof(GameData.InstrumentBonuses), data.InstrumentBonuses!, row => row.TargetIds!, nameof(GameData.Instruments)),
        .. Strangers(nameof(GameData.Managers), data.Managers!, row => row.BonusesIds, nameof(GameData.ManagerBonuses)),
        .. Strangers(nameof(GameData.Managers), data.Managers!, row => [row.AbilityId], nameof(GameData.Abilities)),
        .. Strangers(nameof(GameData.Managers), data.Managers!, row => row.ItemIdForBonusTarget, nameof(GameData.Instruments)),
        .. Strangers(nameof(GameData.Concerts), data.Concerts!, row => [row.ChestId], nameof(GameData.Chests)),
        .. Strangers(nameof(GameData.Chests), data.Chests!, row => row.Groups, nameof(GameData.ChestContainers)),
        .. Strangers(nameof(GameData.ChestContainers), data.ChestContainers!, row => row.ItemIds, nameof(GameData.ChestsItems)),
        .. Strangers(nameof(GameData.AvatarItems), data.AvatarItems!, row => row.BonusIds, nameof(GameData.AvatarItemBonuses)),
        .. from id in data.Prestige!.PrestigeItemsSequence
           where !Has(data.PrestigeItems!, id) && !Has(data.PrestigeCurrencyGenerators!, id)
           select Tell(nameof(GameData.Prestige), id, "is no building; add it to PrestigeItems or PrestigeCurrencyGenerators"),
        .. Lacks(nameof(GameData.GeneralConcert), "ConcertIdsWithQuonto", data.GeneralConcert!.ConcertIdsWithQuonto, nameof(GameData.Concerts)),
        .. Lacks(nameof(GameData.General), "AdMarketingEventsIds", data.General!.AdMarketingEventsIds, nameof(GameData.MarketingEvents)),
        .. Lacks(
            nameof(GameData.NoAdsOffer),
            nameof(AdType.MobileVideoLevel3),
            [data.NoAdsOffer!.NoAdsBonuses.FirstOrDefault(bonus => bonus.AdType == AdType.MobileVideoLevel3)?.BonusId ?? "no event"],
            nameof(GameData.MarketingEvents)),
        .. Strangers(nameof(GameData.GameEventHalloweenSettings), data.GameEventHalloweenSettings!, row => row.WeekIds, nameof(GameData.GameEventHalloweenWeekSettings)),
        .. Strangers(nameof(GameData.GameEventHalloweenWeekSettings), data.GameEventHalloweenWeekSettings!, row => [.. row.TaskIds, .. row.AdditionalTaskIds], nameof(GameData.GameEventTasks)),
        .. Strangers(nameof(GameData.GameEventHalloweenWeekSettings), data.GameEventHalloweenWeekSettings!, row => row.RewardIds, nameof(GameData.GameEventRewards)),
        .. Strangers(nameof(GameData.GameEventTasks), data.GameEventTasks!, row => row.RewardIds, nameof(GameData.GameEventRewards)),
        .. Strangers(nameof(GameData.GameEventTasks), data.GameEventTasks!, row => row.BonusRewardIds, nameof(GameData.GameEventBonusReward)),
        .. Events.SelectMany(kind => Strangers(kind.Table, kind.Rows, row => row.TaskIds, nameof(GameData.GameEventTasks))),
        .. Events.SelectMany(kind => Strangers(kind.Table, kind.Rows, row => row.RewardIds, nameof(GameData.GameEventRewards))),
        .. Strangers(nameof(GameData.STEventChallenge), data.STEventChallenge!, row => row.MilestoneIds, nameof(GameData.STEventMilestone)),
        .. Strangers(nameof(GameData.STEventMilestone), data.STEventMilestone!, row => row.RewardIds, nameof(GameData.STEventReward)),
        .. Strangers(nameof(GameData.STEventRanking), data.STEventRanking!, row => [row.RewardId], nameof(GameData.STEventReward)),
        .. Lacks(nameof(GameData.GeneralSTEvent), "STEventChallengeSequenceIds", data.GeneralSTEvent!.STEventChallengeSequenceIds, nameof(GameData.STEventChallenge)),
        .. Lacks(nameof(GameData.General), "WheelBonuses", data.General.WheelBonuses, nameof(GameData.BonusEvents)),
        .. Lacks(nameof(GameData.General), "PrestigeResetBonuses", data.General.PrestigeResetBonuses, nameof(GameData.BonusEvents)),
        .. Lacks(nameof(GameData.General), "AbilityIdsPausedOnConcert", data.General.AbilityIdsPausedOnConcert, nameof(GameData.Abilities)),
        .. Lacks(nameof(GameData.General), "AbilityIdsPausedOnStudio", data.General.AbilityIdsPausedOnStudio, nameof(GameData.Abilities)),
        .. Lacks(
            nameof(GameData.General),
            "the shop or the slot machine",
            [data.General.ShopFreeChestId, data.General.ShopFreeChestForAdId, .. data.General.SlotMachineChestIds],
            nameof(GameData.Chests)),
        .. Lacks(nameof(GameData.Startup), "StartStudios", data.Startup!.StartStudios, nameof(GameData.Studios)),
        .. Lacks(nameof(GameData.Startup), "StartAvatarItems", data.Startup.StartAvatarItems, nameof(GameData.AvatarItems)),
        .. Lacks(nameof(GameData.Startup), "StartChests", data.Startup.StartChests, nameof(GameData.Chests)),
        .. Lacks(nameof(GameData.WelcomeBack), "GiftChestIds", data.WelcomeBack!.GiftChestIds, nameof(GameData.Chests)),
        .. Lacks(nameof(GameData.QuestGeneral), "DailyMissionChestId", [data.QuestGeneral!.DailyMissionChestId], nameof(GameData.Chests)),
        .. Lacks(nameof(GameData.Store), "StoreItemIds", data.Store!.StoreItemIds, nameof(GameData.StoreItems)),
        .. Lacks(nameof(GameData.Store), "GameOfferIds", data.Store.GameOfferIds, nameof(GameData.GameOffers)),
        .. Lacks(nameof(GameData.Store), "CurrencyOfferIds", data.Store.CurrencyOfferIds, nameof(GameData.CurrencyOffer)),
        .. Lacks(nameof(GameData.WheelOfFortune), "WheelSectors", data.WheelOfFortune!.WheelSectors.Select(sector => sector.EffectId), nameof(GameData.BonusEvents)),
    ];

    /// <summary>
    /// The tables keep the id of a reward in RewardId or in ItemId, so each line hands over a
    /// selector that brings both into one pair of type and id. A new table with rewards has to be
    /// added here to be checked.
    /// </summary>
    private IEnumerable<string> Rewards() =>
    [
        .. Unpayable(nameof(GameData.ChestsItems), data.ChestsItems!, row => (row.RewardType, row.RewardId)),
        .. Unpayable(nameof(GameData.DailyReward), data.DailyReward!, row => (row.RewardType, row.ItemId)),
        .. Unpayable(nameof(GameData.AchievementRewards), data.AchievementRewards!, row => (row.RewardType, row.RewardId)),
        .. Unpayable(nameof(GameData.QuestRewards), data.QuestRewards!, row => (row.RewardType, row.ItemId)),
        .. Unpayable(nameof(GameData.RoadToGloryRoutes), data.RoadToGloryRoutes!, row => (row.RewardType, row.RewardId)),
        .. Unpayable(nameof(GameData.RoadToGloryCities), data.RoadToGloryCities!, row => (row.RewardType, row.RewardId)),
        .. Unpayable(nameof(GameData.Story), data.Story!, row => (row.RewardType, row.ItemId)),
        .. Unpayable(nameof(GameData.StoreSlotItems), data.StoreSlotItems!, row => (row.RewardType, row.ItemId)),
        .. Unpayable(nameof(GameData.MarketingEvents), data.MarketingEvents!, row => (row.RewardType, row.RewardId)),
        .. Unpayable(nameof(GameData.SlotMachineRewards), data.SlotMachineRewards!, row => (row.RewardType, row.RewardId)),
        .. Unpayable(nameof(GameData.GameEventRewards), data.GameEventRewards!, row => (row.RewardType, row.RewardId)),
        .. Unpayable(nameof(GameData.STEventReward), data.STEventReward!, row => (row.RewardType, row.RewardId)),
    ];

    /// <summary>Whatever can be worn can be got.</summary>
    private IEnumerable<string> Clothes() =>
        from item in data.AvatarItems!.Select(item => item.Id)
            .Except(data.Startup!.StartAvatarItems)
            .Except(data.ChestsItems!.Select(row => row.RewardId))
            .Except(data.StoreSlotItems!.Select(row => row.ItemId))
            .Except(data.GameEventRewards!.Select(row => row.RewardId))
            .Except([FirstBetItem])
        select Tell(nameof(GameData.AvatarItems), item, "is given by nothing; put it into a chest, the shop or an event");

    /// <summary>The routes follow each other without a gap, and each has its prices.</summary>
    private IEnumerable<string> Road()
    {
        // Number of the concert at which the coming route has to start; the first route must start
        // at concert0.
        var next = 0;
        // The order of the rows is the order of the road, so moving a row in the table can break
        // the chain.
        foreach (var route in data.RoadToGloryRoutes!)
        {
            if (route.StartConcertId != $"concert{next}")
            {
                yield return Tell(nameof(GameData.RoadToGloryRoutes), route.Id, $"must start at concert{next}, where the route before it ends");
            }

            // Takes the position of the route's last concert in Concerts and adds one. A route
            // that ends with the concert at index 4 makes the next one start at concert5, so the
            // order of Concerts must agree with the numbers in its ids. An unknown end gives -1 +
            // 1 = 0, and the next route is then measured against concert0; the unknown id itself
            // is reported by References.
            next = Array.FindIndex(data.Concerts!, concert => concert.Id == route.EndConcertId) + 1;
            // Both lists must have a row for the route. One problem covers either gap or both.
            if (!data.QuestGeneral!.QuestPricesSettings.Any(row => row.RouteId == route.Id) || !data.QuestGeneral.QuestMultiplierSettings.Any(row => row.RouteId == route.Id))
            {
                yield return Tell(nameof(GameData.QuestGeneral), route.Id, "needs its quest prices and multipliers");
            }
        }

        // Road is an iterator and can't spread a sequence, so it passes the problems of Quests on
        // one at a time.
        foreach (var problem in Quests())
        {
            yield return problem;
        }

        // 35 rows leave no remainder and pass, 30 leave 2 and are reported. An empty table passes
        // too, which keeps the access to the last row below from running on an empty array.
        if (data.DailyReward!.Length % CalendarBlock != 0)
        {
            yield return Tell(nameof(GameData.DailyReward), data.DailyReward[^1].Id, $"ends the calendar inside a week; fill it up to a multiple of {CalendarBlock} days");
        }
    }

    /// <summary>What the shop asks must make sense beside what else it asks and what it gives back.</summary>
    private IEnumerable<string> Prices() =>
    [
        .. SoldCards(),
        .. ShownAmounts(),
        .. from piece in data.StoreSlotItems!
           where piece!.RewardType == RewardTypes.AvatarItem
           let refund = data.AvatarItems!.Single(row => row!.Id == piece.ItemId)!.BuyPrice
           where piece.DropPrice <= refund
           select Tell(nameof(GameData.StoreSlotItems), piece.Id, $"costs {piece.DropPrice}, but whoever owns it gets {refund} back; ask for more"),
        .. from pack in data.StoreSlotGroups!
           where pack!.PurchasePrice > 0
           let chests = pack.ItemIds.Select(id => data.StoreSlotItems!.Single(row => row!.Id == id)!.ItemId)
               .Sum(id => Selling(StoreTypes.Chests).FirstOrDefault(row => row.ItemId == id)?.PurchasePrice ?? 0)
           where pack.PurchasePrice <= chests
           select Tell(nameof(GameData.StoreSlotGroups), pack.Id, $"costs no more than its chest alone, {chests}; ask for more"),
        .. from pack in data.StoreSlotGroups!
           where pack!.UpdateTime <= 0
           select Tell(nameof(GameData.StoreSlotGroups), pack.Id, "changes every second; give it an UpdateTime"),
        .. from offer in data.DisposableGameOffers!.SelectMany(row => row!.GameOfferIds).CountBy(id => id)
           where offer.Value > 1
           select Tell(nameof(GameData.DisposableGameOffers), offer.Key, "is started by two rows; leave it in one"),
        .. from row in data.SerialGameOffers!
           where row!.CompletedConcertStep <= 0
           select Tell(nameof(GameData.SerialGameOffers), row.Id, "needs a CompletedConcertStep above 0"),
        .. from challenge in data.STEventChallenge!
           where challenge!.Id.Contains('_')
           select Tell(nameof(GameData.STEventChallenge), challenge.Id, "is followed by _ and a number in the names of its boards; take one without underscores"),
    ];

    /// <summary>
    /// The pattern fails for null as well as for an empty array, so both lead to the problem.
    /// </summary>
    private IEnumerable<string> Reports() => data.General!.GameplayEventMinutes is { Length: > 0 }
        ? [] : [Tell(nameof(GameData.General), "GameplayEventMinutes", "is empty, so nobody learns how long players stay; name some minutes")];

    /// <summary>
    /// Each query looks for something that would leave a player with nothing. For map gifts the
    /// lowest possible roll counts: a base of 2 with a dispersion of 0.5 leaves 2 * 0.5 = 1 and
    /// passes, while 0.6 leaves 0.8 and is reported. Promo keys are compared exactly, so codes that
    /// differ in case count as different, and blanks at either end are refused.
    /// </summary>
    private IEnumerable<string> Gifts() =>
    [
        .. from row in data.AchievementRewards!
           where row.RewardType != RewardTypes.Currency || row.GoalValue <= 0
           select Tell(nameof(GameData.AchievementRewards), row.Id, "needs a goal above 0 and a currency for it, which its card shows"),
        .. from row in data.MapGift!
           where !Wallet.Contains(row.GiftCurrencyType.ToString()) || row.GiftBaseValuePrice * (1 - row.GiftDispersionValue) < 1
           select Tell(nameof(GameData.MapGift), row.Id, "may turn out empty; give it at least 1 of a currency of the wallet"),
        .. from row in data.Contracts!
           where !Wallet.Contains(row.CurrencyType.ToString()) || row.RewardCooldownSeconds <= 0 || row.RewardTimesTotal <= 0
           select Tell(nameof(GameData.Contracts), row.Id, "needs periods with a reward in a currency of the wallet"),
        .. from code in data.Promo!.CountBy(row => row.Key)
           where code.Value > 1 || code.Key != code.Key.Trim()
           select Tell(nameof(GameData.Promo), $"'{code.Key}'", "can't be told from another code, or be typed"),
    ];

    /// <summary>A new player gets quests whose goals can be counted, and rewards that somebody can be hired for.</summary>
    private IEnumerable<string> Quests() =>
    [
        .. from quest in data.Quest!
           where quest.GoalType is GoalTypes.Generic or GoalTypes.HypePerSec or GoalTypes.BuyAnyInstrumentBonusTimes || quest.GoalAmount <= 0
           select Tell(nameof(GameData.Quest), quest.Id, "has a goal that nobody can reach; choose another kind, and an amount above 0"),
        .. from reward in data.QuestRewards!
           where reward.RewardType == RewardTypes.Manager
               && !data.Managers!.Any(manager => manager.RarityType.ToString() == reward.ItemId && data.Startup!.StartStudios.Contains(StudioOf(manager.Id)))
           select Tell(nameof(GameData.QuestRewards), reward.Id, $"gives cards of {reward.ItemId} managers, of which the first studio has none"),
        .. data.Quest!.All(quest => quest.UnlocksWithTutorial.Length > 0) || data.QuestRewards!.All(reward => reward.UnlocksWithTutorial.Length > 0)
            ? [Tell(nameof(GameData.Quest), "all of it", "waits for lessons; leave UnlocksWithTutorial empty in one row, and in one of QuestRewards")]
            : Array.Empty<string>(),
    ];

    /// <summary>Whoever pays for a chest gets all the cards that it shows, also with one studio.</summary>
    private IEnumerable<string> SoldCards()
    {
        // Gathers the ids of chests that can be had by three ways: chest rows of the shop, game
        // offers, and shop slots that give a lootbox. Ids may repeat; that does no harm, since
        // they are used for lookup alone.
        var sold = Selling(StoreTypes.Chests).Select(row => row.ItemId)
            .Concat(data.GameOffers!.Select(offer => offer.ChestId))
            .Concat(data.StoreSlotItems!.Where(item => item.RewardType == RewardTypes.Lootbox).Select(item => item.ItemId));
        // Goes from sold chests to their distinct groups and leaves out those exempt from the
        // filter by studio. Of the rest it judges groups made up wholly of managers: one that
        // draws 3 but has 2 managers from the starting studios is reported, since 2 < 3. An item
        // whose reward id stands in no studio isn't counted as available. Both uses of Single need
        // exactly one row for each id.
        return from id in data.Chests!.Where(chest => sold.Contains(chest.Id)).SelectMany(chest => chest.Groups).Distinct().Except(data.General!.ChestGroupIdsWhereManagersNotFiltered)
               let container = data.ChestContainers!.Single(row => row.Id == id)
               let items = container.ItemIds.Select(item => data.ChestsItems!.Single(row => row.Id == item)).ToArray()
               where Array.TrueForAll(items, item => item.RewardType == RewardTypes.Manager)
                   && items.Count(item => data.Startup!.StartStudios.Contains(StudioOf(item.RewardId))) < container.DropItemsAmount
               select Tell(nameof(GameData.ChestContainers), id, "is sold, but the first studio has fewer such managers than it draws; name it in ChestGroupIdsWhereManagersNotFiltered of General");
    }

    /// <summary>Windows show what chests hold as if it were sure; only the treasure keeps it to itself.</summary>
    private IEnumerable<string> ShownAmounts() =>
    [
        .. from item in data.ChestsItems!
           where item.ScatterWeigth > 0 && data.ChestContainers!.Any(container => container.Id != "patrickTreasure" && container.ItemIds.Contains(item.Id))
           select Tell(nameof(GameData.ChestsItems), item.Id, "scatters, so players may get less than is shown; make it 0"),
        .. from container in data.ChestContainers!
           where container.Chance < 1 && data.ChestsItems!.Any(item => container.ItemIds.Contains(item.Id) && item.RewardType == RewardTypes.Currency)
           select Tell(nameof(GameData.ChestContainers), container.Id, "holds a currency that may not come, though chests show it; give less of it with a Chance of 1"),
    ];

    /// <summary>
    /// Finds the first studio that lists the manager, or null if none does. Callers ask whether
    /// StartStudios contains the result, so a manager without a studio counts as not available at
    /// the start.
    /// </summary>
    private string? StudioOf(string managerId) => Array.Find(data.Studios!, studio => studio!.ManagerIds.Contains(managerId))?.Id;

    /// <summary>A draw may pick its first entry even without a chance.</summary>
    private IEnumerable<string> Chances() =>
        from draw in new (string Table, string Row, double Chance)[]
        {
            (nameof(GameData.Quest), data.Quest![0].Id, data.Quest[0].Weight),
            (nameof(GameData.QuestRewards), data.QuestRewards![0].Id, data.QuestRewards[0].Weight),
            (nameof(GameData.SlotMachineItems), data.SlotMachineItems![0].Id, data.SlotMachineItems[0].Chance),
            (nameof(GameData.WheelOfFortune), data.WheelOfFortune!.WheelSectors[0].EffectId, data.WheelOfFortune.WheelSectors[0].Weight),
        }
        where draw.Chance <= 0
        select Tell(draw.Table, draw.Row, "is the first of a draw and needs a weight above 0");

    /// <summary>The games must have a result for every draw, and pictures for every result.</summary>
    private IEnumerable<string> Casino()
    {
        // Parts that the id of a slot machine reward may be made of. The query below cuts ids at
        // underscores, so x_x_respin becomes x, x and respin, and respin must then be a row of
        // SlotMachineItems. Symbols with an underscore in their own id could not be matched this
        // way.
        string[] symbols = [.. data.SlotMachineItems!.Select(row => row.Id), "x", "any"];
        // Collects the effects that the wheel can give from three places: its sectors, the
        // tutorial spin and the bonuses that replace the wheel's video. All of them must meet the
        // same rule on values below.
        var boosts = data.WheelOfFortune!.WheelSectors.Select(sector => sector.EffectId).Append(data.WheelOfFortune.TutorialEffectId)
            .Concat(data.NoAdsOffer!.NoAdsBonuses.Where(bonus => bonus.AdType == AdType.WheelOfFortuneVideo).Select(bonus => bonus.BonusId ?? ""));
        // The last row of SlotMachineRewards is left out, so its id need not consist of symbols. A
        // boost without a row in BonusEvents yields null, which is none of 2, 3 or 4, and is
        // reported by the same condition as a wrong value. Dice need a row for each of 1, 2 and 3
        // matches.
        return
        [
            .. from row in data.SlotMachineRewards!.SkipLast(1)
               from symbol in row.Id.Split('_').Except(symbols)
               select Tell(nameof(GameData.SlotMachineRewards), row.Id, $"waits for {symbol}, which is no symbol; name rows of SlotMachineItems"),
            .. from id in boosts
               let boost = data.BonusEvents!.FirstOrDefault(row => row.Id == id)
               where boost?.Bonus.BonusValue is not (2 or 3 or 4) || !data.General!.WheelBonuses.Contains(id)
               select Tell(nameof(GameData.WheelOfFortune), id, "must be a row of BonusEvents with a value of 2, 3 or 4, as on the wheel, and stand in WheelBonuses of General"),
            .. from match in Enumerable.Range(1, 3)
               where !data.DiceShooter!.Matches.Any(row => row.MatchCount == match)
               select Tell(nameof(GameData.DiceShooter), $"{match} matches", "win nothing; add the row"),
        ];
    }

    private IEnumerable<string> Dates()
    {
        // Brings dates from differently named columns into one shape of table, id and text. Boxing
        // rows appear twice, once with their start and once with the end of betting, so one row
        // can give two problems.
        var dates = Events.SelectMany(kind => kind.Rows.Select(row => (kind.Table, row.Id, Date: row.StartTime)))
            .Concat(data.BoxingGameEventSettings!.Select(row => (Table: nameof(GameData.BoxingGameEventSettings), row.Id, Date: row.EndBetsTime)))
            .Concat(data.ByDateGameOffers!.Select(row => (Table: nameof(GameData.ByDateGameOffers), row.Id, Date: row.StartDate)));
        // The invariant culture keeps the outcome the same on machines with other regional
        // settings. The parsed value is dropped, as the text alone is judged here.
        return from date in dates
               where !DateTime.TryParseExact(date.Date, EventDate, CultureInfo.InvariantCulture, DateTimeStyles.None, out _)
               select Tell(date.Table, date.Id, $"holds the date '{date.Date}'; write it as {EventDate}");
    }

    /// <summary>An event that begins takes the tickets of all others, and every event must be within reach of players who buy nothing.</summary>
    private IEnumerable<string> Seasons()
    {
        // Keeps the events that collect tickets, without the boxing table, and sorts them by start
        // so that neighbours can be compared. A start that can't be parsed becomes the earliest
        // possible date and sorts first; Dates reports the text itself. The array is made once
        // because both loops below go through it.
        var seasons = Events.Where(kind => kind.Table != nameof(GameData.BoxingGameEventSettings)).SelectMany(kind => kind.Rows.Select(row => (kind.Table, Row: row)))
            .Where(season => season.Row.GoalCurrency == CurrencyType.Ticket)
            .Select(season => (season.Table, season.Row, Start: DateTime.TryParseExact(season.Row.StartTime, EventDate, CultureInfo.InvariantCulture, DateTimeStyles.None, out var start) ? start : default))
            .OrderBy(season => season.Start).ToArray();
        // Pairs each event with the one after it: three events give two pairs, one or none gives
        // no pair.
        foreach (var (first, second) in seasons.Zip(seasons.Skip(1)))
        {
            // An event that starts at the very moment the one before it ends is reported as well.
            // With a start on 01.12. at 00:00 and 20 days, the next may begin after 21.12. at
            // 00:00, not on it.
            if (first.Start.AddDays(first.Row.DurationDays) >= second.Start)
            {
                yield return Tell(second.Table, second.Row.Id, $"begins before {first.Row.Id} ends, and both collect tickets; move one");
            }
        }

        // Events without rewards are passed over, as there is no goal to be reached for a prize.
        foreach (var (table, row, _) in seasons.Where(season => season.Row.RewardIds.Length > 0))
        {
            // Halloween events keep their tasks in weeks, so those are gathered through WeekIds;
            // other events name theirs directly. AdditionalTaskIds are left out on purpose of the
            // sum: what they pay must not be needed to reach the goal.
            var tasks = row is GameEventHalloweenSettings halloween
                ? data.GameEventHalloweenWeekSettings!.Where(week => halloween.WeekIds.Contains(week.Id)).SelectMany(week => week.TaskIds)
                : row.TaskIds;

            // What is missing among them pays nothing here; it is named with the other strangers.
            var tickets = from id in tasks
                          join task in data.GameEventTasks! on id equals task.Id
                          from rewardId in task.RewardIds
                          join reward in data.GameEventRewards! on rewardId equals reward.Id
                          where reward.RewardId == nameof(CurrencyType.Ticket)
                          select double.Parse(reward.RewardAmount, CultureInfo.InvariantCulture);
            // Adds up the tickets from all counted tasks. A goal of 1000 asks for 1200: tasks that
            // pay 1150 are reported, though they would reach the goal itself, and 1250 passes.
            if (tickets.Sum() < row.GoalAmount * FreeShareOfGoal)
            {
                yield return Tell(table, row.Id, $"asks for {row.GoalAmount} tickets and pays {tickets.Sum()}; its free tasks must bring {FreeShareOfGoal} times the goal");
            }
        }

        // A pass belongs to its event by ItemId, which must equal the id of the Halloween row. The
        // problem is told under StoreItems, where the row has to be added, but carries the id of
        // the event.
        foreach (var row in data.GameEventHalloweenSettings!.Where(row => !Selling(StoreTypes.EventPass).Any(pass => pass.ItemId == row.Id)))
        {
            yield return Tell(nameof(GameData.StoreItems), row.Id, "needs a row that sells its pass");
        }
    }

    /// <summary>What players would see as a bare key, under another event's face or never, though no page of the gallery shows it.</summary>
    private IEnumerable<string> Unseen()
    {
        // Keys of the English texts, kept as a set because many lookups follow. Case counts.
        var texts = data.EnLocalizationSettings!.Select(text => text.Key).ToHashSet();
        // Additional tasks are included here, unlike in the ticket sum of Seasons, because they
        // need texts just as much.
        var weeks = data.GameEventHalloweenWeekSettings!.SelectMany(week => week.TaskIds.Concat(week.AdditionalTaskIds));
        // Tasks of GameEventBonuses are left out, since those events need a single text for the
        // whole row, which is checked apart.
        var tasks = Events.Where(kind => kind.Table != nameof(GameData.GameEventBonuses)).SelectMany(kind => kind.Rows).SelectMany(row => row.TaskIds);
        // A task t1 needs the texts t1Name and t1Description, and each missing one is its own
        // problem. A bonus task whose unlock offset equals the full length of its event is already
        // too late. The last three queries turn the question of References round: they look for
        // rows that exist but that no studio, shop list or challenge sequence names.
        return
        [
            .. from id in tasks.Concat(weeks).Distinct()
               from key in new[] { $"{id}Name", $"{id}Description" }
               where !texts.Contains(key)
               select Tell(nameof(GameData.GameEventTasks), id, $"is shown with the text {key}; write it"),
            .. from row in data.GameEventBonuses!
               where !texts.Contains($"{row.Id}Description")
               select Tell(nameof(GameData.GameEventBonuses), row.Id, $"explains itself with the text {row.Id}Description; write it"),
            .. from row in data.GameEventBonuses!
               where !BonusFaces.Names.Contains(row.DataId)
               select Tell(nameof(GameData.GameEventBonuses), row.Id, $"has the DataId '{row.DataId}'; choose one of {string.Join(", ", BonusFaces.Names)}"),
            .. from row in data.GameEventBonuses!
               from task in data.GameEventTasks!
               where row.TaskIds.Contains(task.Id) && task.UnlockTimeOffset >= row.DurationDays * Const.SecondsInDay
               select Tell(nameof(GameData.GameEventBonuses), row.Id, $"ends before {task.Id} opens; lower its UnlockTimeOffset"),
            .. from id in data.Instruments!.Select(row => row.Id).Except(data.Studios!.SelectMany(studio => studio!.InstrumentIds))
               select Tell(nameof(GameData.Instruments), id, "stands in no studio; name it in InstrumentIds of one"),
            .. from id in data.StoreItems!.Select(row => row.Id).Except(data.Store!.StoreItemIds)
               select Tell(nameof(GameData.StoreItems), id, "is sold nowhere; name it in StoreItemIds of balance/Store.json"),
            .. from id in data.STEventChallenge!.Select(row => row.Id).Except(data.GeneralSTEvent!.STEventChallengeSequenceIds)
               select Tell(nameof(GameData.STEventChallenge), id, "never runs; name it in STEventChallengeSequenceIds of balance/GeneralSTEvent.json"),
        ];
    }

    /// <summary>
    /// Rows of the shop with one of the given types, in table order; an empty array if there are
    /// none.
    /// </summary>
    private StoreItemSettings[] Selling(params StoreTypes[] types) => Array.FindAll(data.StoreItems!, row => types.Contains(row.StoreType));

    /// <summary>
    /// Fetches a table by the name of its property. The property must hold an array of
    /// IRegistryData rows: an unknown name, or a single-object setting such as General, makes this
    /// throw. Callers pass nameof, which keeps the names right when a property is renamed.
    /// </summary>
    private IRegistryData[] RowsOf(string table) => (IRegistryData[])typeof(GameData).GetProperty(table)!.GetValue(data)!;

    /// <summary>
    /// Runs Lacks once per row, with the ids that the selector takes from it, so each problem names
    /// the row that holds the reference.
    /// </summary>
    private IEnumerable<string> Strangers<T>(string table, T[] rows, Func<T, IEnumerable<string>> names, string target)
        where T : IRegistryData => rows.SelectMany(row => Lacks(table, row.Id, names(row), target));

    /// <summary>
    /// Except drops the known ids and also repeats, so an unknown id that a row names twice is
    /// reported once. An empty id counts as no reference and passes, which lets optional columns
    /// stay blank.
    /// </summary>
    private IEnumerable<string> Lacks(string table, string row, IEnumerable<string> ids, string target) =>
        from id in ids.Except(RowsOf(target).Select(known => known.Id))
        where id.Length > 0
        select Tell(table, row, $"names {id}, which balance/{target}.json lacks; add it there or take it out here");

    /// <summary>
    /// The selector supplies type and id, CanPay decides. The type is part of the question, since
    /// the same id may be good for one kind of reward and unknown for another.
    /// </summary>
    private IEnumerable<string> Unpayable<T>(string table, T[] rows, Func<T, (RewardTypes Type, string Id)> reward)
        where T : IRegistryData =>
        from row in rows
        let wanted = reward(row)
        where !CanPay(wanted.Type, wanted.Id)
        select Tell(table, row.Id, $"gives {wanted.Type} {wanted.Id}, which nobody can get; name a currency of the wallet or a row of its table");

    /// <summary>
    /// Each type decides where its id is looked up. A manager reward may name a rarity in place of
    /// one manager. None is accepted with the id Respin alone, and a type without an arm here is
    /// refused, so a new kind of reward must be added before tables may use it.
    /// </summary>
    private bool CanPay(RewardTypes type, string id) => type switch
    {
        RewardTypes.Currency => Wallet.Contains(id),
        RewardTypes.Manager => Enum.TryParse<RarityTypes>(id, out _) || Has(data.Managers!, id),
        RewardTypes.AvatarItem => Has(data.AvatarItems!, id),
        RewardTypes.Lootbox => Has(data.Chests!, id),
        RewardTypes.TempEffect => Has(data.BonusEvents!, id),
        RewardTypes.None => id == "Respin",
        _ => false,
    };

    /// <summary>
    /// Compares ids exactly, including case, and is false for an empty table.
    /// </summary>
    private static bool Has(IRegistryData[] rows, string id) => Array.Exists(rows, row => row.Id == id);
}
