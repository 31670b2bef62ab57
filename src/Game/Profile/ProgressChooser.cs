using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile;

public sealed class ProgressChooser(IViewController viewController) : IProgressChooser
{
    public void Choose(PlayerData local, PlayerData remote) =>
        viewController.ShowView<ChooseProgressWindowPresenter, ChooseProgressWindowPresenter.Data>(new ChooseProgressWindowPresenter.Data(local, remote));
}
