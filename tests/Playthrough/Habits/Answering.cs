using System.Reflection;
using Korvalith.Engine.Ui;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough.Habits;

/// <summary>Presses the buttons of whatever window is in the way, until it is gone.</summary>
internal sealed class Answering(Visit visit) : IHabit
{
    private readonly IViewController _views = visit.Services.Resolve<IViewController>();
    private readonly ConcertService _concerts = visit.Services.Resolve<ConcertService>();

    public bool Act()
    {
        if (_views.AllViewsAreClosed(ViewType.Window))
        {
            return false;
        }

        if (_views.IsViewShowing(typeof(ConcertResetAdWindowPresenter)))
        {
            TakeSecondChance();
        }
        else if (visit.Root.AllInChildren<BaseView>().LastOrDefault(IsWindow) is { } window)
        {
            ChooseButton(window)?.Press();
        }

        return true;
    }

    private static bool IsWindow(BaseView view) => view.IsShown && view.GetType().GetCustomAttribute<AttributeViewType>()?.ViewType == ViewType.Window;

    /// <summary>The one that closes the window, or else the main one, which stands lowest.</summary>
    private static Button? ChooseButton(BaseView window)
    {
        var buttons = window.Node.AllInChildren<Button>().Where(button => button.IsInteractable).ToArray();
        return Array.Find(buttons, button => button.Node.Get<HideViewButtonCommand>() is not null) ?? buttons.MinBy(button => button.Node.WorldPosition.Y);
    }

    // What the offer grants, without the ad in between.
    private void TakeSecondChance()
    {
        _concerts.ResetTimer();
        _views.HideView<ConcertResetAdWindowPresenter>();
    }
}
