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

public sealed class TutorialStartGame1 : UnwrittenLesson;

public sealed class TutorialStartGame2 : UnwrittenLesson;

public sealed class TutorialStartConcert1 : UnwrittenLesson;

public sealed class TutorialManagerAssign : UnwrittenLesson;

public sealed class TutorialManagerLevelUp : UnwrittenLesson;

public sealed class TutorialQuests : UnwrittenLesson;

public sealed class TutorialClaimQuestReward : UnwrittenLesson;

public sealed class TutorialShop : UnwrittenLesson;

public sealed class TutorialWheelOfFortune : UnwrittenLesson;

public sealed class TutorialStartNewLabel : UnwrittenLesson;

public sealed class TutorialPurchaseBuilding : UnwrittenLesson;

public sealed class TutorialPurchaseStudio : UnwrittenLesson;

public sealed class TutorialRemindStartNewLabel : UnwrittenLesson;

public sealed class TutorialAvatarCloth : UnwrittenLesson;

public sealed class TutorialCasino : UnwrittenLesson;

public sealed class TutorialRoadToGlory2 : UnwrittenLesson;
