using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Production.Studios;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>Every manager has a place of his own in his studio, whether the studio is owned yet or not.</summary>
public sealed class AutoassignManagerRule(SignalBus signals, ManagerInventory managers, StudioService studios) : IGameRule, IInitializable
{
    public void Initialize()
    {
        managers.ModelAdded.Subscribe(manager => SetSlotOf(manager.Id, manager.Id));
        managers.ModelRemoved.Subscribe(manager => SetSlotOf(manager.Id, assigned: null));
    }

    private void SetSlotOf(string managerId, string? assigned)
    {
        if (studios.GetStudioSettingsByManagerId(managerId) is { } studio)
        {
            var slot = Array.IndexOf(Array.FindAll(studio.ManagerIds, id => !string.IsNullOrEmpty(id)), managerId);
            signals.Fire(new ManagerSignals.AssignManagerSlotRequest(assigned, studio.Id, slot));
        }
    }
}
