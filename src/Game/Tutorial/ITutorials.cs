using R3;

namespace Korvalith.Game.Tutorial;

/// <summary>How far the lessons have come, for whatever waits for one of them.</summary>
public interface ITutorials
{
    ReadOnlyReactiveProperty<bool> IsTutorialRunning { get; }

    /// <summary>The scenario that runs, if one does.</summary>
    string? ActiveTutorialId { get; }

    bool IsAnyTutorialPassed(params string[] scenarioIds);
}
