/*
 * Turns requests from the signal bus into writes to ManagerSlotService, and asks for a forced save
 * after them. Nothing happens before Initialize has subscribed the handlers. Assigning goes
 * through Assign, which also moves whoever held the slot. StudioOf gives the place a manager has
 * now.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;

namespace Korvalith.Game.Production.Managers;

/// <summary>Moves managers between the slots.</summary>
public sealed class AssignManagerRule(SignalBus signals, ManagerSlotService slots) : IGameRule, IInitializable
{
    public void Initialize()
    {
        signals.Subscribe<ManagerSignals.AssignManagerSlotRequest>(request => Assign(request.ManagerId, request.StudioId, request.SlotIndex));
        signals.Subscribe<ManagerSignals.ClearSlotRequest>(request =>
        {
            slots.SetManagerToSlot(request.StudioId, request.SlotIndex, managerId: null);
            Save();
        });
        signals.Subscribe<ManagerSignals.RemoveManagerFromStudioRequest>(request =>
        {
            // A manager without a slot gives a negative number here, and then nothing is written,
            // saved or fired.
            if (slots.GetSlotAndStudioByManager(request.ManagerId, out var studio) is >= 0 and var slot)
            {
                slots.SetManagerToSlot(studio, slot, managerId: null);
                Save();
                signals.Fire(new ManagerSignals.ManagerSlotChanged(request.ManagerId, studio, slot));
            }
        });
        signals.Subscribe<ManagerSignals.SwapManagersRequest>(request =>
        {
            // Arguments are evaluated from left to right, so StudioOf has filled slot before it is
            // passed on as the second one.
            slots.SetManagerToSlot(studioId: StudioOf(request.ManagerIdOld, out var slot), slot, request.ManagerIdNew);
            Save();
        });
    }

    /// <summary>Who sat there takes the newcomer's old slot, if there was one.</summary>
    private void Assign(string? managerId, string studioId, int slotIndex)
    {
        // Read before either write, since line order decides who is still found in the slot.
        var previous = slots.GetManagerBySlot(studioId, slotIndex);
        // The newcomer's old slot is written first and the target last. When a manager is assigned
        // to the slot he already holds, previous equals managerId, so his slot is emptied here and
        // the next write seats him again.
        slots.SetManagerToSlot(StudioOf(managerId, out var oldSlot), oldSlot, previous == managerId ? null : previous);
        slots.SetManagerToSlot(studioId, slotIndex, managerId);
        Save();
        signals.Fire(new ManagerSignals.ManagerSlotChanged(managerId, studioId, slotIndex));
    }

    private string StudioOf(string? managerId, out int slot)
    {
        slot = slots.GetSlotAndStudioByManager(managerId, out var studio);
        return studio;
    }

    private void Save() => signals.Fire<ProgressSignals.ForceSaveStateRequest>();
}
