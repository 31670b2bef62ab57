using Korvalith.Engine.Composition;
using Korvalith.Game.Tutorial.Steps;

namespace Korvalith.Game.Tutorial;

/// <summary>A lesson says whether it can take place, when it is due and what happens in it.</summary>
public abstract class TutorialScenarioBase(SignalBus signalBus) : ITutorialScenario
{
    private TutorialActionSequence? _action;
    private IReadOnlySet<int> _completedTutorials = new HashSet<int>();

    protected SignalBus SignalBus => signalBus;

    public virtual bool CanExecute => true;

    public virtual bool IsExpected => false;

    public virtual bool IsAboutConcert => false;

    public bool CompleteSuccessfully => _action is { IsFailed: false };

    /// <summary>The lesson as it is written down.</summary>
    public TutorialActionSequence? Script => _action;

    public void Initialize(IReadOnlySet<int> completedTutorials)
    {
        _completedTutorials = completedTutorials;
        _action = new TutorialActionSequence(signalBus);
        Describe(_action);
    }

    public abstract bool CheckPrerequisites();

    public Task Start(CancellationToken token = default) => _action!.Fire(token);

    public void Stop() => _action?.Dispose();

    public void SkipStep() => _action?.Skip();

    /// <summary>Writes the lesson down. The places and values that it names are looked up when the lesson reaches them.</summary>
    protected abstract void Describe(TutorialActionSequence lesson);

    protected bool IsScenarioCompleted<T>()
        where T : ITutorialScenario => _completedTutorials.Contains(TutorialIds.KeyOf(TutorialIds.Of<T>()));
}
