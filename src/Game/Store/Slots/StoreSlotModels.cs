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
        var useful = Array.FindAll(all, IsUseful);
        return Draw(useful.Length > 0 ? useful : all, item => RewardIds.Contains(item.Id), item => item.DropWeight, "item") is { } drawn ? [drawn.Id] : [];
    }

    protected override double GetPrice() => Rewards.Sum(item => item.DropPrice);

    private bool IsUseful(StoreSlotItemSettings item) => item.RewardType switch
    {
        RewardTypes.Manager => studios.IsManagerUnlocked(item.ItemId) && managers.GetModelById(item.ItemId) is not { IsUpgradeExist: false },
        RewardTypes.AvatarItem => !wardrobe.ContainsModel(item.ItemId),
        _ => true,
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
