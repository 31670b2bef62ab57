using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Shell;

/// <summary>Keeps the player's fingers from the whole screen while something else leads.</summary>
public sealed class BlockRaycastView : Component
{
    [Inject]
    public void Construct(SignalBus signalBus)
    {
        signalBus.Subscribe<SignalsToView.BlockScreenUI>(() => Block(true));
        signalBus.Subscribe<SignalsToView.UnblockScreenUI>(() => Block(false));
        Block(false);
    }

    private void Block(bool blocks) => Node.Need<TouchArea>().Raycast = blocks;
}
