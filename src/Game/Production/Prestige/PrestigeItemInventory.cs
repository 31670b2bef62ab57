using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Production.Prestige;

/// <summary>The owned buildings that grant bonuses.</summary>
public sealed class PrestigeItemInventory(Func<PrestigeItemSettings, PrestigeItemModel> factory, PrestigeItemDataAdapter adapter)
    : AbstractInventory<PrestigeItemModel, PrestigeItemSettings, PrestigeItemData>(factory, adapter);
