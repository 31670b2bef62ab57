using Korvalith.Engine.Scene;

namespace Korvalith.Game.Tutorial;

public static class TutorialSignals
{
    public abstract class ScenarioSignal(string scenarioId)
    {
        public string ScenarioId { get; } = scenarioId;
    }

    public sealed class TutorialStarted(string scenarioId) : ScenarioSignal(scenarioId);

    /// <summary>A run is over, however it went.</summary>
    public sealed class TutorialEnded(string scenarioId) : ScenarioSignal(scenarioId);

    public sealed class ScenarioComplete(string scenarioId) : ScenarioSignal(scenarioId);

    /// <summary>Other scenarios count as passed than before.</summary>
    public sealed class TutorialProgressUpdated;

    public sealed class TutorialStepStarted(int stepIndex, IReadOnlyDictionary<string, string> args)
    {
        public int StepIndex { get; } = stepIndex;

        public IReadOnlyDictionary<string, string> Args { get; } = args;
    }

    /// <summary>Replaces portrait and text; an empty one is taken away.</summary>
    public sealed class ShowPopup(string resourceId, string text, bool waitTapIndicator)
    {
        public string ResourceId { get; } = resourceId;

        public string Text { get; } = text;

        public bool WaitTapIndicator { get; } = waitTapIndicator;
    }

    /// <summary>Points at places of the screen and lets only some be touched. The places are followed wherever they move.</summary>
    public sealed class ShowHintArea(float arrowDuration, float fingerDelay, Node[] interactableAreas, Node[]? hints = null)
    {
        /// <summary>In seconds; a negative one is an arrow that stays.</summary>
        public float ArrowDuration { get; } = arrowDuration;

        public float FingerDelay { get; } = fingerDelay;

        public Node[] InteractableAreas { get; } = interactableAreas;

        /// <summary>What is pointed at: the touchable places unless others are named.</summary>
        public Node[] Hints { get; } = hints is { Length: > 0 } ? hints : interactableAreas;
    }

    public sealed class HideAll;

    public sealed class TapAnywhere;

    public sealed class SkipStep;

    public sealed class FailRequest;

    public sealed class CompleteCurrent;

    public sealed class CompleteAll;
}
