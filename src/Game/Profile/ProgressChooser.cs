using Korvalith.Engine.Composition;
using Korvalith.Game.Backend;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile;

/// <summary>Asks the player, unless both copies are of this device: then the newer one is simply the progress.</summary>
public sealed class ProgressChooser(IViewController viewController, BackendConnection backend, SignalBus signals) : IProgressChooser
{
    public void Choose(PlayerData local, PlayerData remote)
    {
        if (backend.IsOnThisDevice)
        {
            signals.Fire(new ProgressSignals.ReplacePlayerData(remote.Version > local.Version ? remote : local, isLocal: true));
            return;
        }

        viewController.ShowView<ChooseProgressWindowPresenter, ChooseProgressWindowPresenter.Data>(
            new ChooseProgressWindowPresenter.Data(local, remote));
    }
}
