/*
 * Works out, without drawing anything, what a chest can hold and how much it gives on average.
 * Everything starts from GroupsOf, which resolves the chest's groups, and ItemsOf, which lists a
 * group's items. GetAverageValue then splits by kind: managers and avatar items are counted by
 * rarity, currencies by amount.
 */
using Korvalith.Engine.Platform;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Progression.Chests;

/// <summary>What the player may expect of a chest, for the screens that offer it.</summary>
public sealed partial class LootboxService
{
    /// <summary>The ids of everything of a kind that the chest can hold.</summary>
    public string[] GetAllItemIdsOrDefault(RewardTypes rewardType, string chestId) =>
        [.. GroupsOf(chestId).SelectMany(ItemsOf).Where(item => item.RewardType == rewardType).Select(item => item.RewardId)];

    /// <returns>The items of the kind if the chest is sure to give them all, or else nothing.</returns>
    public ChestItemSettings[]? GetOnlySpecificChestItemSettingsOrEmpty(RewardTypes rewardType, string chestId)
    {
        var sure = new List<ChestItemSettings>();
        foreach (var container in GroupsOf(chestId))
        {
            var ofKind = Array.FindAll(ItemsOf(container), item => item.RewardType == rewardType);
            // A group passes if it has no items of the kind, or exactly as many as it drops. Two
            // managers with two drops are added; three with two drops make the whole answer null,
            // as the player can't be told which ones come.
            if (ofKind.Length > 0 && ofKind.Length != container.DropItemsAmount)
            {
                return null;
            }

            sure.AddRange(ofKind);
        }

        // Null also stands for a chest without any item of the kind, so callers never get an empty
        // array.
        return sure.Count > 0 ? [.. sure] : null;
    }

    /// <param name="rewardType">Managers, avatar items or currencies.</param>
    /// <param name="enumType">A rarity, or a currency.</param>
    /// <param name="chestId">The chest.</param>
    public double GetAverageValue(RewardTypes rewardType, string enumType, string chestId)
    {
        switch (rewardType)
        {
            case RewardTypes.Manager:
                return GetAverageCount(rewardType, id => managers.GetById(id)?.RarityType, enumType.ToEnum<RarityTypes>(), chestId);
            case RewardTypes.AvatarItem:
                return GetAverageCount(rewardType, id => avatarItems.GetById(id)?.RarityType, enumType.ToEnum<RarityTypes>(), chestId);
            case RewardTypes.Currency:
                return GetAverageAmount(enumType.ToEnum<CurrencyType>(), chestId);
            default:
                PlatformLog.Error($"There is no handler for type {rewardType}");
                return 0;
        }
    }

    /// <summary>
    /// An unknown chest yields no groups, and ids without group settings are dropped by OfType.
    /// </summary>
    private IEnumerable<ChestContainerSettings> GroupsOf(string chestId) =>
        (Find(chests.GetById(chestId), $"There is no chest settings for {chestId}")?.Groups ?? []).Select(groups.GetById).OfType<ChestContainerSettings>();

    /// <summary>
    /// Each group gives its expected draws times the mean AverageValue of its items of that rarity.
    /// With 3 drops, a chance of 0.5 and items averaging 2 and 4, that is 1.5 * 3 = 4.5. Chances
    /// above 1 count as 1, and a group without such items adds 0, because DefaultIfEmpty keeps
    /// Average from throwing.
    /// </summary>
    private double GetAverageCount(RewardTypes rewardType, Func<string, RarityTypes?> rarityOf, RarityTypes rarity, string chestId) =>
        GroupsOf(chestId)
            .Select(container => (container.Id, Draws: container.DropItemsAmount * Math.Min(container.Chance, 1), Items: ItemsOf(container)))
            .Where(container => CheckAllRewardsByType(container.Items, rewardType))
            .Sum(container => container.Draws
                * LeaveOutUseless(container.Id, Array.FindAll(container.Items, item => rarityOf(item.RewardId) == rarity))
                    .Select(item => item.AverageValue).DefaultIfEmpty().Average());

    /// <summary>
    /// Drops the rarity only if some of its items are available and none of them is of use.
    /// Otherwise the full list is kept, including the items that aren't available.
    /// </summary>
    private ChestItemSettings[] LeaveOutUseless(string groupId, ChestItemSettings[] ofOneRarity) =>
        GetAvailable(groupId, ofOneRarity) is { Length: > 0 } available && !Array.Exists(available, IsOfUse) ? [] : ofOneRarity;

    private double GetAverageAmount(CurrencyType currency, string chestId)
    {
        var found = GroupsOf(chestId).Select(ItemsOf).Where(candidates => CheckAllRewardsByType(candidates, RewardTypes.Currency))
            .SelectMany(candidates => candidates.Where(item => CurrencyOf(item) == currency));
        // Cash items carry no amount of their own here: each counts as one average cash sum, so
        // two of them give twice that. Prestige counts only in the new player's gift and is 0
        // elsewhere, like any currency not listed.
        return currency switch
        {
            CurrencyType.Cash => found.Count() * GetAverageCash(chests.GetById(chestId)!).ToDouble(),
            CurrencyType.Hard or CurrencyType.Talent or CurrencyType.Ticket => found.Sum(item => item.AverageValue),
            CurrencyType.Prestige when chestId == NewPlayerGift => found.Sum(item => item.AverageValue),
            _ => 0,
        };
    }

    /// <summary>
    /// The modifier is a factor on the last song's income, but in the new player's gift it is the
    /// amount itself. With a modifier of 3 and an income of 200, the base is 600, or 3 for the
    /// gift, before the Cash bonuses apply.
    /// </summary>
    private Currency GetAverageCash(ChestSettings chest) => GameDataHelper.CalculateLootboxIncomeMultiplier(
        chest.Id == NewPlayerGift ? new Currency(chest.LastSongMoneyModifier) : songs.LastSongIncome * chest.LastSongMoneyModifier,
        GetCurrencyMultiplierBonuses(CurrencyType.Cash));
}
