/*
 * Runs the parts of a lesson in the order they were added, each awaited before the next begins.
 * Building comes first: Step opens a named sub-sequence, and Add fills the latest one. Fire then
 * walks the list until a part fails or the token is cancelled, while Skip reaches only the part
 * that is running.
 */
using Korvalith.Engine.Composition;

namespace Korvalith.Game.Tutorial.Steps;

/// <summary>Actions one after another. A lesson is a sequence of named steps.</summary>
public sealed class TutorialActionSequence(SignalBus signalBus, string tag = "") : ITutorialAction
{
    private static readonly Dictionary<string, string> _noArgs = [];

    private readonly List<ITutorialAction> _actions = [];
    private TutorialActionSequence? _subStep;
    private ITutorialAction? _activeAction;

    public string Tag => tag;

    public SignalBus SignalBus => signalBus;

    public IReadOnlyList<ITutorialAction> Actions => _actions;

    public bool IsFailed { get; private set; }

    public IReadOnlyDictionary<string, string> Args => _noArgs;

    /// <summary>What is added from now on belongs to this step.</summary>
    public TutorialActionSequence Step(string name)
    {
        // The outer sequence is returned, not the new step, so chained Step calls make siblings
        // instead of nesting.
        _actions.Add(_subStep = new TutorialActionSequence(signalBus, name));
        return this;
    }

    public TutorialActionSequence Add(ITutorialAction action)
    {
        (_subStep?._actions ?? _actions).Add(action);
        return this;
    }

    public bool Contains<TAction>()
        where TAction : ITutorialAction => _actions.Exists(action => action is TAction || (action is TutorialActionSequence step && step.Contains<TAction>()));

    public async Task Fire(CancellationToken token = default)
    {
        for (var i = 0; i < _actions.Count && !IsFailed; i++)
        {
            var action = _activeAction = _actions[i];
            signalBus.Fire(new TutorialSignals.TutorialStepStarted(i, action.Args));
            await action.Fire(token);
            // A TutorialAction returns normally when it is cancelled, so the token is asked too;
            // otherwise the lesson would go on and count as done.
            IsFailed = action.IsFailed || token.IsCancellationRequested;
        }

        _activeAction = null;
    }

    public void Skip() => _activeAction?.Skip();

    public void Dispose() => _actions.ForEach(action => action.Dispose());
}
