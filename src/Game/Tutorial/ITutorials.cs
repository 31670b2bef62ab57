using R3;

namespace Korvalith.Game.Tutorial;

/// <summary>How far the lessons have come, for whatever waits for one of them. Lessons are named by their class.</summary>
public interface ITutorials
{
    ReadOnlyReactiveProperty<bool> IsTutorialRunning { get; }

    /// <summary>The lesson that runs, if one does.</summary>
    string? ActiveTutorialId { get; }

    /// <summary>Whether the lesson keeps nobody waiting: it is completed, or can't take place in this run of the game.</summary>
    /// <param name="scenarioId">See <see cref="TutorialIds"/>.</param>
    bool IsTutorialPassed(string scenarioId);
}

public static class TutorialQuestions
{
    public static bool IsTutorialActive<T>(this ITutorials tutorials)
        where T : ITutorialScenario => tutorials.ActiveTutorialId == TutorialIds.Of<T>();

    public static bool IsTutorialPassed<T>(this ITutorials tutorials)
        where T : ITutorialScenario => tutorials.IsTutorialPassed(TutorialIds.Of<T>());

    public static bool IsAnyTutorialPassed(this ITutorials tutorials, params string[] scenarioIds) =>
        Array.Exists(scenarioIds, tutorials.IsTutorialPassed);
}
