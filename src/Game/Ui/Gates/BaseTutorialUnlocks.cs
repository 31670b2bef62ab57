/*
 * Turns lesson progress into one call of SetUnlocking, which subclasses apply to their target.
 * Construct sets the first state, and each later start or progress signal works it out again from
 * the lessons passed and the one that is active.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Tutorial;
using R3;

namespace Korvalith.Game.Ui.Gates;

/// <summary>Opens something from the moment in which one of its lessons begins.</summary>
public abstract class BaseTutorialUnlocks(Type[] lessons) : Component
{
    private readonly string[] _tutorialIds = Array.ConvertAll(lessons, TutorialIds.Of);
    private ITutorials _tutorials = null!;

    [Inject]
    public void Construct(SignalBus signalBus, ITutorials tutorials)
    {
        // Must be set before IsAnyTutorialPassed is asked below.
        _tutorials = tutorials;
        Life.Add(signalBus.GetStream<TutorialSignals.TutorialStarted>().AsUnitObservable()
            .Merge(signalBus.GetStream<TutorialSignals.TutorialProgressUpdated>().AsUnitObservable())
            .Subscribe(_ => OnTutorialStarted(tutorials.ActiveTutorialId)));
        SetUnlocking(IsAnyTutorialPassed());
    }

    /// <summary>
    /// With no active lesson the id is null, which matches none of the ids.
    /// </summary>
    public bool Contains(string? id) => _tutorialIds.Contains(id);

    public bool IsAnyTutorialPassed() => _tutorials.IsAnyTutorialPassed(_tutorialIds);

    public void OnTutorialStarted(string? activeTutorialId) => SetUnlocking(IsAnyTutorialPassed() || Contains(activeTutorialId));

    protected abstract void SetUnlocking(bool unlocked);
}
