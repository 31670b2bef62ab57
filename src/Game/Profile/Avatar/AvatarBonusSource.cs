/*
 * Offers the bonuses of worn items as one pair per bonus: an item with two in one category and one
 * in another yields three.
 */
using Korvalith.Game.Production.Bonuses;
using R3;

namespace Korvalith.Game.Profile.Avatar;

/// <summary>What the avatar wears.</summary>
public sealed class AvatarBonusSource(AvatarService avatar, AvatarItemInventory items) : IBonusSource
{
    public BonusOrigin Origin => BonusOrigin.AvatarItems;

    public Observable<Unit> BonusesChanged => avatar.EquippedAvatarItemsChanged;

    /// <summary>
    /// An equipped id without an owned model is skipped.
    /// </summary>
    public IEnumerable<(UpgradeCategories Category, BonusSettings Bonus)> GetBonuses() =>
        from id in avatar.GetEquippedItemIds
        let item = items.GetModelById(id)
        where item is not null
        from category in item.ActiveBonuses
        from bonus in category.Value
        select (category.Key, bonus);
}
