/*
 * Asks the view controller to hide the view found among the button's parents, looked up anew at
 * each activation.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Closes the view on which the button stands.</summary>
public sealed class HideViewButtonCommand : AbstractButtonCommand
{
    private readonly bool _ignoreLocking;
    private IViewController _viewController = null!;

    public HideViewButtonCommand(bool ignoreLocking = false) => _ignoreLocking = ignoreLocking;

    /// <summary>
    /// When true, the base class runs this command on a click even while it is locked.
    /// </summary>
    public override bool IgnoreLocking => _ignoreLocking;

    [Inject]
    public void Construct(IViewController viewController) => _viewController = viewController;

    public override void Activate()
    {
        // With no view above it the click does nothing.
        if (Node.GetInParents<IView>() is { } view)
        {
            _viewController.HideView(view);
        }
    }
}
