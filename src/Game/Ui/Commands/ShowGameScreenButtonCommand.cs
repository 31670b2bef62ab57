/*
 * Fires a request to select the screen given at construction. The container must have called
 * Construct before the first Activate, which uses the bus unchecked.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Opens a main screen from anywhere.</summary>
public sealed class ShowGameScreenButtonCommand(ScreenType screenType) : AbstractButtonCommand
{
    private SignalBus _signalBus = null!;

    [Inject]
    public void Construct(SignalBus signalBus) => _signalBus = signalBus;

    public override void Activate() => _signalBus.Fire(new SignalsToView.SelectScreenRequest(screenType));
}
