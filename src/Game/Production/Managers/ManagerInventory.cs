using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Production.Managers;

/// <summary>The managers whose first card the player has got.</summary>
public sealed class ManagerInventory(Func<ManagerSettings, ManagerModel> factory, ManagerDataAdapter adapter)
    : AbstractInventory<ManagerModel, ManagerSettings, ManagerData>(factory, adapter);
