using System.Reflection;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough;

/// <summary>What a player sees before him and can press.</summary>
internal sealed class Hands(Visit visit)
{
    private readonly IViewController _views = visit.Services.Resolve<IViewController>();

    /// <summary>Whether no window is in the way.</summary>
    public bool AreFree => _views.AllViewsAreClosed(ViewType.Window);

    /// <summary>The window in front.</summary>
    public BaseView? Window => AreFree ? null : visit.Root.AllInChildren<BaseView>().LastOrDefault(view =>
        view.IsShown && view.GetType().GetCustomAttribute<AttributeViewType>()?.ViewType == ViewType.Window);

    /// <summary>All that can be pressed on something now.</summary>
    public static Button[] ButtonsOf(Node node) => [.. node.AllInChildren<Button>().Where(button => button is { IsRunning: true, IsInteractable: true })];

    /// <summary>Taps on something, or in the middle of the screen.</summary>
    public void Touch(Node? target) => visit.Touch(target);
}
