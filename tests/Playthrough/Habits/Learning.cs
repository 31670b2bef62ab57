using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Tutorial;

namespace Korvalith.Playthrough.Habits;

/// <summary>Listens to the lessons and touches what they point at.</summary>
internal sealed class Learning : IHabit
{
    private readonly Visit _visit;
    private readonly ITutorials _tutorials;
    private Node? _target;

    public Learning(Visit visit)
    {
        (_visit, _tutorials) = (visit, visit.Services.Resolve<ITutorials>());
        var signals = visit.Services.Resolve<SignalBus>();
        signals.Subscribe<TutorialSignals.ShowHintArea>(hint => _target = hint.InteractableAreas.FirstOrDefault());
        signals.Subscribe<TutorialSignals.HideAll>(() => _target = null);
    }

    public bool IsBusy => _tutorials.IsTutorialRunning.CurrentValue;

    public bool Act()
    {
        if (IsBusy)
        {
            _visit.Touch(_target);
        }

        return IsBusy;
    }
}
