/*
 * Fills the container with one placeholder for each manager in the settings table who is not in
 * the inventory. Construct fills it once and again on each inventory change, and Fill rebuilds the
 * whole list instead of working out the difference.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui.Pools;
using R3;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>Shows who is still missing, and nothing once everybody is there.</summary>
/// <param name="container">Takes the placeholders.</param>
public sealed class AllManagersPresenter(Node container) : Component
{
    private readonly List<UnknownManagerView> _placeholders = [];
    private ManagerSettingsRegistry _table = null!;
    private ManagerInventory _managers = null!;
    private GeneralPool _pool = null!;

    [Inject]
    public void Construct(ManagerSettingsRegistry table, ManagerInventory managers, GeneralPool pool)
    {
        (_table, _managers, _pool) = (table, managers, pool);

        // Managers also leave: with the progress that they belong to.
        Life.Add(managers.InventoryChanged.Subscribe(_ => Fill()));
        // The subscription covers later changes, and this call shows the state at the start.
        Fill();
    }

    private void Fill()
    {
        // The list must be empty from here on, because the loop adds to it and its count decides
        // at the end whether the node is shown. With 10 managers in the table and 10 owned,
        // nothing is added and the node goes to sleep.
        _pool.DespawnAll(_placeholders);
        foreach (var manager in _table.GetItems().Where(manager => !_managers.ContainsModel(manager.Id)))
        {
            var placeholder = _pool.Spawn<UnknownManagerView>(container);
            placeholder.Initialize(manager.Id);
            _placeholders.Add(placeholder);
        }

        Node.SetActive(_placeholders.Count > 0);
    }
}
