using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Progression.Chests;

/// <summary>The chests that the player holds.</summary>
public sealed class ChestInventory(Func<ChestSettings, ChestModel> factory, ChestDataAdapter adapter)
    : AbstractInventory<ChestModel, ChestSettings, ChestData>(factory, adapter);
