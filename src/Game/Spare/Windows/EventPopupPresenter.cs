/*
 * A popup with a fixed text whose one button calls Toggle. Opening and closing both go through the
 * view controller rather than through Show and Hide directly.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Shell;

/// <summary>A block of news that its own button puts away.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class EventPopupPresenter : BaseView
{
    private IViewController _viewController = null!;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(IViewController viewController) => _viewController = viewController;

    /// <summary>
    /// Works from the current state, so one handler serves both ways: called from elsewhere while
    /// hidden it opens the popup, and pressed on the popup's own button it closes it.
    /// </summary>
    public void Toggle()
    {
        if (IsShown)
        {
            _viewController.HideView(this);
        }
        else
        {
            _viewController.ShowView<EventPopupPresenter>();
        }
    }

    [Template]
    private static Node Template()
    {
        var view = new EventPopupPresenter();
        var block = Kit.Panel().Named("DynamicBlock").Sized(860, 470).Center().Holding(
            Kit.Icon("ui/gift", 150).Top(30),
            Kit.Text(TextLook.Body.Sized(42), "eventPopupText", wrap: true).AcrossTop(90, 190, 40),
            Kit.Button(ButtonLook.Gold, "ok").Sized(360, 120).Bottom(18).Out(out Button emit));
        // The button exists only after the block is built, so it is wired here and not in
        // Construct.
        emit.Click.Add(view.Toggle);
        return new Node("EventPopup").Fill().Holding(block).With(view);
    }
}
