using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Profile.Avatar;

/// <summary>The clothes and jewellery that the player owns.</summary>
public sealed class AvatarItemInventory(Func<AvatarItemSettings, AvatarItemModel> factory, AvatarDataAdapter adapter)
    : AbstractInventory<AvatarItemModel, AvatarItemSettings, AvatarItemData>(factory, adapter);
