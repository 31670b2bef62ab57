using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Registries;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>Gives newcomers the first free place of all studios, for a game in which managers have no place of their own. It works for whoever initialises it.</summary>
public sealed class AutoFillStudioSlotsRule(ManagerInventory managers, ManagerSlotService slots, StudioSettingsRegistry studios, GeneralSettings general)
    : IGameRule, IInitializable, IDisposable
{
    private IDisposable? _newcomers;

    public void Initialize() => _newcomers = managers.ModelAdded.Subscribe(manager => Place(manager.Id));

    public void Dispose() => _newcomers?.Dispose();

    private void Place(string managerId)
    {
        if (slots.GetSlotAndStudioByManager(managerId, out _) >= 0)
        {
            return;
        }

        foreach (var studio in studios)
        {
            var free = Enumerable.Range(0, general.MaxManagerSlotsCount).FirstOrDefault(slot => slots.GetManagerBySlot(studio.Id, slot).Length == 0, -1);
            if (free >= 0)
            {
                slots.SetManagerToSlot(studio.Id, free, managerId);
                return;
            }
        }
    }
}
