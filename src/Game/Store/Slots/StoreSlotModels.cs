using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Profile.Avatar;

namespace Korvalith.Game.Store.Slots;

/// <summary>Offers one item of one of its groups, both drawn by weight. What the player has no use for comes only when there is nothing else.</summary>
public sealed class RandomItemStoreSlotModel(
    StoreSlotSettings settings,
    StoreSlotGroupSettingsRegistry groups,
    StoreSlotItemSettingsRegistry items,
    GameTimeTimer timer,
    ManagerSlotService studios,
    ManagerInventory managers,
    AvatarItemInventory wardrobe)
    : AbstractStoreSlotModel(settings, groups, items, timer)
{
    protected override string GetNextGroupId() => GetRandomGroupId();

    /// <summary>Never what is on offer while there is anything else.</summary>
    protected override string[] GetRewardIds()
    {
        var all = FindItems(Group?.ItemIds ?? []);
        var mostUseful = all.Select(UseOf).DefaultIfEmpty().Max();
        return Draw(Array.FindAll(all, item => UseOf(item) == mostUseful), item => RewardIds.Contains(item.Id), item => item.DropWeight, "item") is { } drawn ? [drawn.Id] : [];
    }

    protected override double GetPrice() => Rewards.Sum(item => item.DropPrice);

    /// <summary>A new label has to buy its studios again, so who still learns may have to wait for his.</summary>
    private int UseOf(StoreSlotItemSettings item) => item.RewardType switch
    {
        RewardTypes.Manager when managers.GetModelById(item.ItemId) is { LacksCards: false } => 0,
        RewardTypes.Manager when !studios.IsManagerUnlocked(item.ItemId) => 1,
        RewardTypes.AvatarItem when wardrobe.ContainsModel(item.ItemId) => 0,
        _ => 2,
    };
}

/// <summary>Offers everything in a group together. The groups take turns, and once one is bought the next has its turn.</summary>
public sealed class RandomGroupStoreSlotModel(
    StoreSlotSettings settings, StoreSlotGroupSettingsRegistry groups, StoreSlotItemSettingsRegistry items, GameTimeTimer timer)
    : AbstractStoreSlotModel(settings, groups, items, timer)
{
    public override void Purchase()
    {
        MakeDue();
        base.Purchase();
    }

    protected override string GetNextGroupId()
    {
        if (IsLastOfAllGroups)
        {
            return GetRandomGroupId();
        }

        var groups = Groups;
        return groups.Length == 0 ? "" : groups[(Array.FindIndex(groups, group => group.Id == GroupId) + 1) % groups.Length].Id;
    }

    protected override string[] GetRewardIds() => [.. FindItems(Group?.ItemIds ?? []).Select(item => item.Id)];

    protected override double GetPrice() => Group?.PurchasePrice ?? 0;
}
