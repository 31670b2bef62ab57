/*
 * Measures a goal by the number of avatar items, whenever the inventory changes.
 */
using Korvalith.Game.Profile.Avatar;

namespace Korvalith.Game.Progression.Conditions;

public sealed class GetAvatarItemCondition(AvatarItemInventory items)
    : AbstractCondition(GoalTypes.GetAvatarItem, _ => new Currency(items.Models.Length), items.InventoryChanged);
