namespace Korvalith.Game.Tutorial;

/// <summary>One lesson.</summary>
public interface ITutorialScenario
{
    /// <summary>Whether the lesson can take place at all with the loaded progress.</summary>
    bool CanExecute { get; }

    /// <summary>Whether it goes on with what the player is doing anyway, and needn't let him play first.</summary>
    bool IsExpected { get; }

    /// <summary>Whether it is about the concert that runs. All others wait until the stage is empty.</summary>
    bool IsAboutConcert => false;

    /// <summary>Whether the latest run reached its end.</summary>
    bool CompleteSuccessfully { get; }

    /// <summary>Makes the lesson ready for its next run.</summary>
    /// <param name="completedTutorials">The keys of all completed lessons, kept up to date.</param>
    void Initialize(IReadOnlySet<int> completedTutorials);

    /// <summary>Whether now is the moment to begin.</summary>
    bool CheckPrerequisites();

    Task Start(CancellationToken token = default);

    /// <summary>Lets go of everything after a run, or instead of one.</summary>
    void Stop();

    /// <summary>Ends what the lesson waits for.</summary>
    void SkipStep();
}

/// <summary>Finds the lessons; when several could begin, the first does.</summary>
public interface ITutorialProvider
{
    IEnumerable<ITutorialScenario> ResolveScenarios();
}
