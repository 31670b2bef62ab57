using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Profile.Avatar.Choice;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough.Habits;

/// <summary>Listens to the lessons and touches what they point at.</summary>
internal sealed class Learning : IHabit
{
    private readonly Visit _visit;
    private readonly ITutorials _tutorials;
    private readonly IViewController _views;
    private Node? _target;

    public Learning(Visit visit)
    {
        (_visit, _tutorials, _views) = (visit, visit.Services.Resolve<ITutorials>(), visit.Services.Resolve<IViewController>());
        var signals = visit.Services.Resolve<SignalBus>();
        signals.Subscribe<TutorialSignals.ShowHintArea>(hint => _target = hint.InteractableAreas.FirstOrDefault());
        signals.Subscribe<TutorialSignals.HideAll>(() => _target = null);
    }

    public bool IsBusy => _tutorials.IsTutorialRunning.CurrentValue;

    /// <summary>The button of a window that the lesson only waits for.</summary>
    private Node? WayOn => _views.AllViewsAreClosed(ViewType.Window) ? null : _visit.Root.AllInChildren<HideViewButtonCommand>().LastOrDefault(button => button.Node.ActiveInHierarchy)?.Node;

    public bool Act()
    {
        if (_views.GetActiveView<AvatarChooseWindowPresenter>() is { } mirror)
        {
            mirror.Node.Find("Confirm")!.Need<Button>().Press();
        }
        else if (IsBusy)
        {
            _visit.Touch(_target ?? WayOn);
        }

        return IsBusy;
    }
}
