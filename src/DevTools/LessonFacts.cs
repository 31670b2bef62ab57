/*
 * Registers one fact for each tutorial scenario, whose state is worked out when the console asks.
 * Two subscriptions keep the text of the current step up to date for the lesson that runs.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Tutorial;
using R3;

namespace Korvalith.DevTools;

/// <summary>Tells the console how far every lesson has come, and what the one that runs is about.</summary>
internal sealed class LessonFacts : Component
{
    private TutorialService _tutorials = null!;
    private string _step = "";

    [Inject]
    public void Construct(DebugConsole console, TutorialService tutorials, ITutorialProvider lessons, SignalBus signals)
    {
        _tutorials = tutorials;
        // Clears the step whenever a lesson starts or ends, so the next one doesn't show a stale
        // step.
        Life.Add(tutorials.IsTutorialRunning.Subscribe(_ => _step = ""));
        Life.Add(signals.GetStream<TutorialSignals.TutorialStepStarted>().Subscribe(step => _step = string.Create(
            CultureInfo.InvariantCulture, $"{step.StepIndex}: {string.Join(", ", step.Args.Select(arg => $"{arg.Key} -> {arg.Value}"))}")));
        foreach (var lesson in lessons.ResolveScenarios().Select(lesson => lesson.GetType()))
        {
            console.AddInfo("Lessons", lesson.Name, () => StateOf(TutorialIds.Of(lesson)));
        }
    }

    /// <summary>
    /// Running is checked first, so a passed lesson that is active again reads "runs".
    /// </summary>
    private string StateOf(string id) => _tutorials.ActiveTutorialId == id ? $"runs {_step}" : _tutorials.IsTutorialPassed(id) ? "passed" : "waits";
}
