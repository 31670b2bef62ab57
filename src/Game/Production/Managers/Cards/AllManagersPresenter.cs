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
    private GeneralPool _pool = null!;

    [Inject]
    public void Construct(ManagerSettingsRegistry table, ManagerInventory managers, GeneralPool pool)
    {
        _pool = pool;
        Life.Add(managers.ModelAdded.Subscribe(manager => Remove(manager.Id)));
        foreach (var manager in table.GetItems().Where(manager => !managers.ContainsModel(manager.Id)))
        {
            var placeholder = pool.Spawn<UnknownManagerView>(container);
            placeholder.Initialize(manager.Id);
            _placeholders.Add(placeholder);
        }

        Refresh();
    }

    private void Remove(string managerId)
    {
        if (_placeholders.Find(placeholder => placeholder.ManagerId == managerId) is { } known)
        {
            _placeholders.Remove(known);
            _pool.Despawn(known);
            Refresh();
        }
    }

    private void Refresh() => Node.SetActive(_placeholders.Count > 0);
}
