/*
 * Compares the rarest owned item of each slot with the one worn there, and asks for a change by
 * signal where it is rarer.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Profile.Avatar;

namespace Korvalith.Playthrough.Habits;

/// <summary>Wears the rarest thing there is for each part of the body.</summary>
internal sealed class Dressing(IContainer game) : IHabit
{
    private readonly SignalBus _signals = game.Resolve<SignalBus>();
    private readonly AvatarService _avatar = game.Resolve<AvatarService>();
    private readonly AvatarItemInventory _items = game.Resolve<AvatarItemInventory>();

    public bool Act()
    {
        foreach (var slot in Enum.GetValues<AvatarItemType>())
        {
            var best = _items.Models.Where(item => item.ItemType == slot).MaxBy(item => _avatar.GetRarityType(item.Id));
            // An empty slot counts as -1, since a comparison with null would be false and leave it
            // bare. Equal rarity changes nothing, so no request is repeated for it.
            if (best is not null && _avatar.GetRarityType(best.Id) > (_avatar.GetRarityType(_avatar.GetEquipedItemIdByType(slot)) ?? (RarityTypes)(-1)))
            {
                _signals.Fire(new AvatarSignal.EquipItemRequest { Param = best.Id });
            }
        }

        return false;
    }
}
