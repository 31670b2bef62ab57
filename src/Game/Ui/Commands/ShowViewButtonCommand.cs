using Korvalith.Engine.Composition;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Opens a view, by default in place of the open windows.</summary>
/// <param name="viewType">The view's class name.</param>
public sealed class ShowViewButtonCommand(string viewType) : AbstractButtonCommand
{
    private IViewController _viewController = null!;

    public bool SecondTapCloseWindow { get; init; }

    public bool HideAllPreviousWindows { get; init; } = true;

    /// <summary>Opens the view by itself as soon as the button exists.</summary>
    public bool ShowOnAwake { get; init; }

    [Inject]
    public void Construct(IViewController viewController)
    {
        _viewController = viewController;
        if (ShowOnAwake)
        {
            Activate();
        }
    }

    public override void Activate()
    {
        if (ViewTypes.Find(viewType) is not { } type)
        {
            return;
        }

        if (!_viewController.IsViewShowing(type))
        {
            if (HideAllPreviousWindows)
            {
                _viewController.HideAllByType(ViewType.Window);
            }

            _viewController.ShowView(type);
        }
        else if (SecondTapCloseWindow)
        {
            _viewController.HideView(type);
        }
    }
}
