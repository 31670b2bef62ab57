using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Commands;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>Asks for a manager by the button itself and by the toggle on or below it.</summary>
public sealed class RequestManagerInSlotCommand(int slotIndex) : SignalStructButtonCommand<ManagerSignals.RequestManagerForSlot, int>(slotIndex)
{
    protected override void OnCreated()
    {
        base.OnCreated();
        if (Node.GetInChildren<Toggle>(inactive: true) is { } toggle)
        {
            Life.Add(Stage.Pointers.Click(toggle.Node).Subscribe(_ => Activate()));
        }
    }
}
