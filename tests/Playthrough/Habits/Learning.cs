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
    private readonly Hands _hands;
    private readonly ITutorials _tutorials;
    private readonly IViewController _views;
    private Node? _target;
    private bool _isSecondTry;

    public Learning(Visit visit, Hands hands)
    {
        (_hands, _tutorials, _views) = (hands, visit.Services.Resolve<ITutorials>(), visit.Services.Resolve<IViewController>());
        var signals = visit.Services.Resolve<SignalBus>();
        signals.Subscribe<TutorialSignals.ShowHintArea>(hint => _target = hint.InteractableAreas.FirstOrDefault());
        signals.Subscribe<TutorialSignals.HideAll>(() => _target = null);
    }

    /// <summary>The lesson that runs, if one does.</summary>
    public string? Lesson => IsBusy ? _tutorials.ActiveTutorialId : null;

    private bool IsBusy => _tutorials.IsTutorialRunning.CurrentValue;

    /// <summary>The button of a window that the lesson only waits for.</summary>
    private Node? WayOn => _hands.Window?.Node.AllInChildren<HideViewButtonCommand>().FirstOrDefault()?.Node;

    public bool Act()
    {
        if (_views.GetActiveView<AvatarChooseWindowPresenter>() is { } mirror)
        {
            mirror.Node.Find("Confirm")!.Need<Button>().Press();
        }
        else if (IsBusy)
        {
            // What is pointed at may be the whole screen.
            _isSecondTry = !_isSecondTry;
            _hands.Touch((_isSecondTry ? null : WayOn) ?? _target);
        }

        return IsBusy;
    }
}
