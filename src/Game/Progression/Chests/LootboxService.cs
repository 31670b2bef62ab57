/*
 * Works out what a chest gives, from the settings tables and the player's current state.
 * GenerateRewardItems and GenerateConcertRewards follow the same path: each group of the chest
 * rolls against its chance, ItemsOf looks up its items, Draw picks some of them by weight, and
 * CreateReward or CreateConcertReward turns each pick into a RewardItem. Renew takes rewards that
 * were made earlier and brings their Cash and tickets up to date. The class changes no state of
 * its own, but bonuses, song income, concert level, manager slots and the ticket season all bear
 * on the result, so the same chest can give different rewards later.
 */
using Korvalith.Engine;
using Korvalith.Engine.Platform;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Songs;

namespace Korvalith.Game.Progression.Chests;

/// <summary>Draws the content of chests: from each group that drops, some of its items, none of them twice.</summary>
public sealed partial class LootboxService(
    ChestSettingsRegistry chests,
    ChestGroupSettingRegistry groups,
    ChestItemSettingsRegistry items,
    ConcertSettingsRegistry concertTable,
    ManagerSettingsRegistry managers,
    AvatarItemSettingsRegistry avatarItems,
    GeneralSettings general,
    GeneralConcertSettings concertSettings,
    CommonBonusesService bonuses,
    ManagerSlotService managerSlots,
    SongService songs,
    ConcertService concerts,
    ITicketSeason ticketSeason)
{
    /// <summary>
    /// Multiplies the weights in Draw before GetRandomIndexByInt picks by them: a weight of 3 goes
    /// in as 30. The ratio between the items stays the same.
    /// </summary>
    private const int WeightSteps = 10;

    /// <summary>The one chest with a fixed amount of Cash.</summary>
    private const string NewPlayerGift = nameof(SourceType.NewPlayerGift);

    /// <summary>
    /// A chest without settings gives an empty array. A group without settings is logged and
    /// skipped, and the other groups still drop.
    /// </summary>
    public RewardItem[] GenerateRewardItems(string chestId)
    {
        // The chest may be null here. The query then runs over no groups, which is why chest!
        // further down is never reached with a null.
        var chest = chests.GetById(chestId);
        return
        [
            .. from groupId in chest?.Groups ?? []
               let luck = SharedRandom.Range(0f, 1f)
               let container = Find(groups.GetById(groupId), $"Chest group settings <{groupId}> doesn't exist!")
               where container is not null && Drops(luck, container.Chance)
               let candidates = ItemsOf(container)
               from item in Draw(GetAvailable(groupId, candidates), container.DropItemsAmount)
               select CreateReward(chest!, item),
        ];
    }

    /// <summary>The same rewards, but more Cash if the songs have come to pay more, and tickets only as long as they buy something.</summary>
    public RewardItem[] Renew(string chestId, IReadOnlyList<RewardItem> rewards) => RenewTickets(chestId, RenewCash(chestId, rewards));

    /// <param name="firstUse">Whether the concert is won for the first time; later wins are less generous.</param>
    /// <param name="chestId">The chest of a milestone concert.</param>
    public RewardItem[] GenerateConcertRewards(bool firstUse, string chestId)
    {
        // The concert is found by its chest, as only the chest id is passed in. Both lookups run
        // before the check, so if both fail, both warnings are logged.
        var concert = Find(Array.Find(concertTable.GetItems(), concert => concert.ChestId == chestId), $"There is no concert settings for chest {chestId} (was removed)");
        var chest = Find(chests.GetById(chestId), $"There is no chest settings for {chestId}");
        if (concert is null || chest is null)
        {
            return [];
        }

        // The factor for later wins is multiplied into the group's chance: a chance of 0.5 with a
        // factor of 0.4 drops when the luck is below 0.2. A group with chance 1 is then no longer
        // certain either. Groups of managers only are filtered to the unlocked ones here, without
        // a look at ChestGroupIdsWhereManagersNotFiltered, which counts only in
        // GenerateRewardItems.
        return
        [
            .. from container in chest.Groups.Select(groups.GetById).OfType<ChestContainerSettings>()
               let candidates = ItemsOf(container)
               let chance = container.Chance * (firstUse ? 1 : GetRepeatFactor(candidates))
               where Drops(SharedRandom.Range(0f, 1f), chance)
               from item in Draw(CheckAllRewardsByType(candidates, RewardTypes.Manager) ? FilterUnlockedManagers(candidates) : candidates, container.DropItemsAmount)
               select CreateConcertReward(concert, chest, item),
        ];
    }

    /// <summary>
    /// Only Cash and Prestige have multipliers. Every other currency, and Nope for items that are
    /// no currency, gets an empty list, so callers needn't check the type first.
    /// </summary>
    public IReadOnlyList<double> GetCurrencyMultiplierBonuses(CurrencyType type) => type switch
    {
        CurrencyType.Cash => bonuses.GetBonuses(UpgradeCategories.Concert).FilterBonuses(BonusTypes.IncomeCashMultiplier),
        CurrencyType.Prestige => bonuses.GetBonuses(UpgradeCategories.Concert).FilterBonuses(BonusTypes.IncomePrestigeMultiplier),
        _ => [],
    };

    /// <summary>
    /// Hands the value through unchanged and logs the warning if it is null, so that a lookup can
    /// be checked inside a query. The caller still has to deal with the null.
    /// </summary>
    private static T? Find<T>(T? found, string warning)
        where T : class
    {
        if (found is null)
        {
            PlatformLog.Warning(warning);
        }

        return found;
    }

    /// <summary>
    /// A chance of 1 or more drops whatever the luck is, even at exactly 1. Below that the
    /// comparison is strict, so a chance of 0 never drops, not even with luck 0; with a chance of
    /// 0.25, luck 0.24 drops and 0.25 doesn't.
    /// </summary>
    private static bool Drops(float luck, float chance) => chance >= 1 || luck < chance;

    /// <summary>
    /// True for an empty array as well. Such a group passes as any type, but Draw gets nothing out
    /// of it, so no reward comes of that.
    /// </summary>
    private static bool CheckAllRewardsByType(ChestItemSettings[] candidates, RewardTypes type, string? rewardId = null) =>
        Array.TrueForAll(candidates, item => item.RewardType == type && (rewardId is null || item.RewardId == rewardId));

    /// <summary>
    /// Nope means that the item is no currency. The type is checked first because RewardId names a
    /// currency only for currency items; for a manager it is the manager's id.
    /// </summary>
    private static CurrencyType CurrencyOf(ChestItemSettings item) =>
        item.RewardType == RewardTypes.Currency ? item.RewardId.ToEnum(CurrencyType.Nope) : CurrencyType.Nope;

    /// <summary>Cards that nobody can use come only when there is nothing else.</summary>
    private IEnumerable<ChestItemSettings> Draw(ChestItemSettings[] candidates, int count)
    {
        // Works on a copy, because drawn items are removed and the caller's array must stay whole.
        // If count exceeds the number of candidates, the loop ends when the copy is empty: 5 out
        // of 3 gives 3.
        var left = candidates.ToList();
        for (; count > 0 && left.Count > 0; count--)
        {
            // Checked again for each draw. With one useful card out of three and a count of 2, the
            // useful one is certain to come first, and the second comes from the other two.
            var best = left.FindAll(IsOfUse) is { Count: > 0 } useful ? useful : left;
            var item = best[best.Select(item => item.DropWeigth * WeightSteps).ToArray().GetRandomIndexByInt()];
            yield return item;
            left.Remove(item);
        }
    }

    /// <summary>
    /// Anything but a manager card is always of use, so in a mixed group the unusable cards come
    /// after all the rest.
    /// </summary>
    private bool IsOfUse(ChestItemSettings item) => item.RewardType != RewardTypes.Manager || managerSlots.CanUseCards(item.RewardId);

    /// <summary>
    /// Ids without settings are logged and left out. Tickets are taken out while the season is
    /// closed, before any draw, so they use up none of the group's DropItemsAmount.
    /// </summary>
    private ChestItemSettings[] ItemsOf(ChestContainerSettings container) =>
    [
        .. container.ItemIds.Select(id => Find(items.GetById(id), $"There is no chest item settings for chest item {id}")).OfType<ChestItemSettings>()
            .Where(item => CurrencyOf(item) != CurrencyType.Ticket || ticketSeason.IsOpen),
    ];

    /// <summary>
    /// Works out today's Cash reward once, from the first Cash item in the chest's groups, and puts
    /// it in place of each Cash reward that is smaller. With 500 held, 800 now gives 800, while 300
    /// now leaves the 500.
    /// </summary>
    private RewardItem[] RenewCash(string chestId, IReadOnlyList<RewardItem> rewards)
    {
        if (GroupsOf(chestId).SelectMany(ItemsOf).FirstOrDefault(item => CurrencyOf(item) == CurrencyType.Cash) is not { } cash)
        {
            return [.. rewards];
        }

        var now = CreateReward(chests.GetById(chestId)!, cash);
        return [.. rewards.Select(reward => reward.RewardId == now.RewardId && now.RewardGain > reward.RewardGain ? now : reward)];
    }

    /// <summary>
    /// A closed season takes all tickets out. In an open one, rewards that already hold a ticket
    /// stay as they are; otherwise the groups that consist of tickets only roll their chance, and
    /// what they drop is added at the end.
    /// </summary>
    private RewardItem[] RenewTickets(string chestId, RewardItem[] rewards)
    {
        const string ticket = nameof(CurrencyType.Ticket);
        if (!ticketSeason.IsOpen)
        {
            return Array.FindAll(rewards, reward => reward.RewardId != ticket);
        }

        return Array.Exists(rewards, reward => reward.RewardId == ticket) ? rewards :
        [
            .. rewards,
            .. from container in GroupsOf(chestId)
               let candidates = ItemsOf(container)
               where CheckAllRewardsByType(candidates, RewardTypes.Currency, ticket) && Drops(SharedRandom.Range(0f, 1f), container.Chance)
               from item in Draw(candidates, container.DropItemsAmount)
               select CreateReward(chests.GetById(chestId)!, item),
        ];
    }

    private ChestItemSettings[] GetAvailable(string groupId, ChestItemSettings[] candidates) =>
        NeedToFilterUnlockedManagers(groupId, candidates) ? FilterUnlockedManagers(candidates) : candidates;

    /// <summary>
    /// Only a group made up wholly of managers is filtered; a mixed one keeps its locked managers.
    /// The comparison with true makes a missing exception list count as an empty one, so filtering
    /// is the rule.
    /// </summary>
    private bool NeedToFilterUnlockedManagers(string groupId, ChestItemSettings[] candidates) =>
        CheckAllRewardsByType(candidates, RewardTypes.Manager) && general.ChestGroupIdsWhereManagersNotFiltered?.Contains(groupId) != true;

    /// <summary>The managers whose studio the player owns.</summary>
    private ChestItemSettings[] FilterUnlockedManagers(ChestItemSettings[] candidates) => Array.FindAll(candidates, item => managerSlots.IsManagerUnlocked(item.RewardId));

    /// <summary>
    /// Applies to groups that hold nothing but managers or nothing but Talent. A mixed group keeps
    /// its full chance on later wins.
    /// </summary>
    private float GetRepeatFactor(ChestItemSettings[] candidates) =>
        CheckAllRewardsByType(candidates, RewardTypes.Manager) ? concertSettings.FinishedConcertManagerChanceMultiplier
        : CheckAllRewardsByType(candidates, RewardTypes.Currency, nameof(CurrencyType.Talent)) ? concertSettings.FinishedConcertTalentChanceMultiplier
        : 1;

    /// <summary>
    /// Cash doesn't go by the item alone: an ordinary chest passes on the income of the last song
    /// with the chest's modifier. For the new player's gift, LastSongMoneyModifier is itself the
    /// amount, so a modifier of 500 stands for 500 Cash.
    /// </summary>
    private RewardItem CreateReward(ChestSettings chest, ChestItemSettings item)
    {
        var currency = CurrencyOf(item);
        var multipliers = GetCurrencyMultiplierBonuses(currency);
        return currency != CurrencyType.Cash ? RewardItem.CreateChestRewards(item, multipliers)
            : chest.Id == NewPlayerGift
                ? RewardItem.CreateLootboxRewardsCustomCash(item, new Currency(chest.LastSongMoneyModifier), gainModifier: 1, multipliers)
                : RewardItem.CreateLootboxRewardsCustomCash(item, songs.LastSongIncome, chest.LastSongMoneyModifier, multipliers);
    }

    /// <summary>
    /// Managers and Talent depend on how far the player is through the concerts, by a ratio from
    /// the concert's settings. Everything else is made as in an ordinary chest.
    /// </summary>
    private RewardItem CreateConcertReward(ConcertSettings concert, ChestSettings chest, ChestItemSettings item) =>
        item.RewardType == RewardTypes.Manager ? CreateByRatio(item, GetManagerRatio(concert, item.RewardId), [])
        : CurrencyOf(item) == CurrencyType.Talent ? CreateByRatio(item, concert.TalentRatio, GetCurrencyMultiplierBonuses(CurrencyType.Talent))
        : CreateReward(chest, item);

    private RewardItem CreateByRatio(ChestItemSettings item, float ratio, IReadOnlyList<double> multipliers) =>
        RewardItem.CreateLootboxRewardsByRatio(item, concerts.ConcertLevel, concertTable.GetItems().Length, ratio, multipliers);

    /// <summary>
    /// A manager without settings, or with a rarity not listed here, gets the neutral ratio 1.
    /// </summary>
    private float GetManagerRatio(ConcertSettings concert, string managerId) => managers.GetById(managerId)?.RarityType switch
    {
        RarityTypes.Common => concert.CommonManagerRatio,
        RarityTypes.Rare => concert.RareManagerRatio,
        RarityTypes.Epic => concert.LegendaryManagerRatio,
        _ => 1,
    };
}
