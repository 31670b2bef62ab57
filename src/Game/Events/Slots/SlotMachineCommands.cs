/*
 * Ties button presses to slot machine signals; two carry no data, while the spin button sends its
 * multiplier, 1 unless told otherwise.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Events.Slots;

public sealed class ChangeSlotMachineMultiplierButtonCommand : SignalWithoutParamsButtonCommand<SlotMachineSignals.ChangeMultiplier>;

public sealed class OpenSlotMachineChestRequestButtonCommand : SignalWithoutParamsButtonCommand<SlotMachineSignals.OpenRewardsChestRequest>;

public sealed class SpinSlotsButtonCommand(int multiplier = 1) : SignalStructButtonCommand<SlotMachineSignals.SpinRequest, int>(multiplier);
