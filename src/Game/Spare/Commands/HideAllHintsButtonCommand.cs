/*
 * Has the view controller hide the open hints on each activation, picked by their view type and
 * not by a list kept here.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Commands;

public sealed class HideAllHintsButtonCommand : AbstractButtonCommand
{
    private IViewController _viewController = null!;

    [Inject]
    public void Construct(IViewController viewController) => _viewController = viewController;

    public override void Activate() => _viewController.HideAllByType(ViewType.Hint);
}
