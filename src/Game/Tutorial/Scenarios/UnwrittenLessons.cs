namespace Korvalith.Game.Tutorial.Scenarios;

/// <summary>A lesson that others already name. It never takes place, and so it keeps nobody waiting.</summary>
public abstract class UnwrittenLesson : ITutorialScenario
{
    public bool CanExecute => false;

    public bool CompleteSuccessfully => false;

    public void Initialize(IReadOnlySet<int> completedTutorials)
    {
    }

    public bool CheckPrerequisites() => false;

    public Task Start(CancellationToken token = default) => Task.CompletedTask;

    public void Stop()
    {
    }

    public void SkipStep()
    {
    }
}

public sealed class TutorialClaimQuestReward : UnwrittenLesson;

public sealed class TutorialWheelOfFortune : UnwrittenLesson;

public sealed class TutorialCasino : UnwrittenLesson;

